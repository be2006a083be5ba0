#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/event.h"
#include "engine/scene/template.h"
#include "level/session/i_bubble_level_controller.h"
#include "shooting/aim/aim_input.h"
#include "shooting/bubble_shooter_model.h"
#include "ui/canvas/camera_model.h"

#include <optional>

namespace velmora
{
// The part of the screen in which the finger aims: its object's rectangle.
class AimHelperView : public Component
{
};

// Where the aim panel comes from, and where it goes.
struct AimHelperSettings
{
    Template<AimHelperView> AimHelperViewTemplateReference{"AimPanel"};
};
struct AimHelperContainerModel
{
    Ref<SceneObject> AimContainer;
};

// Follows the finger that aims, frame by frame. Lifting it within the panel fires; leaving the panel calls the aim off.
class AimHelper : public ILevelInitializable, public ITickable
{
public:
    // The aim moves a little less than the finger, so that it can be set finely.
    static constexpr float AimShiftMultiplier = 0.9f;

    AimHelper(const AimHelperSettings& settings, const AimHelperContainerModel& container, const AimInput& input,
              const BubbleShooterInteractionModel& interaction, const CameraModel& camera)
        : _settings(settings)
        , _container(container)
        , _input(input)
        , _interaction(interaction)
        , _camera(camera)
    {
    }

    Event<Vec2> Moved;
    Event<> Fired;
    Event<> AimingStarted;
    Event<> AimingFinished;

    void InitializeLevel() override;
    void Tick() override;

private:
    void MindNewFinger();
    std::optional<Vec2> PointInsideAimPanel(Vec2 screenPosition) const;

    const AimHelperSettings& _settings;
    const AimHelperContainerModel& _container;
    const AimInput& _input;
    const BubbleShooterInteractionModel& _interaction;
    const CameraModel& _camera;

    Ref<AimHelperView> _view;
    bool _isAiming = false;
    int _finger = 0;
    std::optional<Vec2> _startedTouchPosition; // where this touch began to aim
};
}
