#pragma once

#include "engine/base/disposable.h"
#include "engine/scene/scene_object.h"

namespace engine
{
// Destroys what was made for one show when that is over, however it ends. What has gone before needs nobody.
//
//     Ref<Butterfly> butterfly = _template.Create(&place);
//     auto gone = DestroyAtEnd(butterfly);
//     co_await butterfly->FlyAsync(token);
template <class T>
[[nodiscard]] Disposable DestroyAtEnd(Ref<T> shown)
{
    return Disposable(
        [shown]
        {
            if (!shown)
                return;
            if constexpr (std::is_same_v<T, SceneObject>)
                shown->Destroy();
            else
                shown->Object().Destroy();
        });
}
}
