#pragma once

#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"

namespace engine
{
class Scene;
}

namespace velmora
{
// Brings the shooter into a level, whose scene has one.
class BubbleShooterComponentInstaller : public IInstaller
{
public:
    BubbleShooterComponentInstaller(IFeaturesModel& features, Scene& scene)
        : _features(features)
        , _scene(scene)
    {
    }
    void InstallBindings(Container& container) override;

private:
    static void InstallShootBehaviours(Container& container);
    void InstallGridItemGenerators(Container& container) const;

    IFeaturesModel& _features;
    Scene& _scene;
};
}
