#pragma once

#include "engine/scene/component_type.h"
#include "engine/scene/scene_manager.h"
#include "engine/visuals/camera.h"
#include "game.h"

namespace velmora
{
// Says which camera a scene is seen by: "CameraInstaller": {"mainCamera": "."}.
class CameraInstaller : public Component, public IInstaller
{
public:
    static void Describe(Fields<CameraInstaller>& fields);
    void InstallBindings(Container& container) override;

private:
    Ref<Camera> _mainCamera;
};
}
