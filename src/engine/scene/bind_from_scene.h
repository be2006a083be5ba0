#pragma once

#include "engine/container/container.h"
#include "engine/scene/scene.h"

#include <functional>
#include <stdexcept>
#include <string>

namespace engine
{
// For installers: provides the component that the scene's file holds, as it stands there.
//
//     BindFromScene<BubbleShooterView>(container).As<IBubbleShooterView>();
template <class T>
Binding<T> BindFromScene(Container& container)
{
    auto& scene = container.Resolve<Scene>();
    T* component = scene.FindFirst<T>(true);
    if (!component)
        throw std::runtime_error("The scene has no " + std::string(TypeName<T>()));
    return container.BindInstance(std::ref(*component));
}
}
