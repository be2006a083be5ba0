#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/event.h"
#include "engine/scene/component_type.h"
#include "game.h"
#include "ui/canvas/camera_model.h"

#include <optional>
#include <vector>

namespace velmora
{
// A part of the screen from which a shot goes where the lesson wants it: its object's rectangle.
class AimArea : public Component
{
public:
    SceneObject& Transform() const { return Object(); }
};

class IAimTutorialInput
{
public:
    virtual ~IAimTutorialInput() = default;

    Event<> AimingStarted;
    Event<> AimingInterrupted; // the finger has left the areas
    Event<> AimingFinished;    // it was lifted within one

    virtual Vec2 AimPosition() const = 0; // on the screen
    virtual void StartAiming(std::vector<Ref<AimArea>> areas) = 0;
    virtual void StopAiming() = 0;
};

// Watches the player's finger while a lesson lets it aim in some areas only.
class AimTutorialInput : public IAimTutorialInput, public ITickable
{
public:
    explicit AimTutorialInput(const CameraModel& camera)
        : _camera(camera)
    {
    }

    Vec2 AimPosition() const override;
    void StartAiming(std::vector<Ref<AimArea>> areas) override;
    void StopAiming() override;
    void Tick() override;

private:
    static constexpr double SecondsToMeanIt = 0.2; // shorter touches aim at nothing

    bool IsInArea() const;

    const CameraModel& _camera;
    bool _aimingEnabled = false;
    std::optional<double> _startAimingTime;
    bool _wasAimingBefore = false;
    std::vector<Ref<AimArea>> _aimAreas;
};
}
