#pragma once

#include "engine/container/container.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "foundation/input/platform_input.h"

namespace velmora
{
struct InputConfig : IInputConfig
{
    float maxDurationForTap = 0.3f;
    float maxDistanceForTap = 20;
    float sqrHoldThreshold = 25;

    static void Describe(Fields<InputConfig>& fields);
    float MaxDurationForTap() const override { return maxDurationForTap; }
    float MaxDistanceForTap() const override { return maxDistanceForTap; }
    float SqrHoldThreshold() const override { return sqrHoldThreshold; }
};

// Looks for gestures in every frame.
class InputController : public ITickable
{
public:
    explicit InputController(IPlatformInput& platformInput)
        : _platformInput(platformInput)
    {
    }
    void Tick() override { _platformInput.UpdateInput(); }

private:
    IPlatformInput& _platformInput;
};

// For scenes that care about gestures: a mouse's on a desktop, fingers' on a phone.
class InputInstaller : public Component, public IInstaller
{
public:
    static void Describe(Fields<InputInstaller>& fields);
    void InstallBindings(Container& container) override;

private:
    std::shared_ptr<InputConfig> _inputConfig = Make<InputConfig>();
};
}
