#pragma once

#include "engine/container/lifecycle.h"
#include "level/session/bubble_level_interaction_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/hints/hints_model.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "tutorials/animation_framework_base_tutorial_view.h"
#include "ui/canvas/camera_model.h"

namespace velmora
{
// Puts the lessons' sheets over the level. Each goes when the player has done what it asks for, and in any case when
// the level is decided: nothing lies over what comes then.
class LevelLessons : public IInitializable
{
public:
    using View = AnimationFrameworkBaseTutorialView;
    // Ends when the player has done it; its token is cancelled when nobody asks any more.
    using Deed = std::function<Task<>(CancellationToken token)>;
    using Place = std::function<void(View&)>; // puts the hole where it belongs

    // Some levels have no hints.
    LevelLessons(IBubbleLevelController& level, BubbleLevelInteractionModel& interaction,
                 IBubbleShooterController& shooter, const CameraModel& camera, HintsModel* hints,
                 CancellationToken lifetimeToken)
        : _level(level)
        , _interaction(interaction)
        , _shooter(shooter)
        , _camera(camera)
        , _hints(hints)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override;
    bool IsLevelOver() const { return _levelOver.IsDone(); }
    const Camera& LevelCamera() const { return *_camera.Main; }
    Place At(std::function<Vec2()> place) const;
    Place AtShooter() const;

    // The player looks on while the sheet appears.
    Task<> TeachAsync(Ref<BaseTutorialView> view, Deed deed);
    // A remark in passing: it goes when its button is pressed, with the next shot, after so many seconds, or when that
    // event is raised.
    Task<> InstantiateAndWaitForCloseAsync(std::string viewTemplate, Place place = {},
                                           std::optional<float> autoHideSeconds = {}, Event<>* end = nullptr);

private:
    void OnLevelOver() { _levelOver.SetResult(); }
    void OnLevelRescued() { _levelOver = {}; }
    Task<> LookOnAsync(float seconds);
    Task<> ShowAsync(Ref<BaseTutorialView> view, Deed deed);
    Task<> WaitForCloseAsync(Ref<View> view, std::optional<float> autoHideSeconds, Event<>* end,
                             CancellationToken token);

    IBubbleLevelController& _level;
    BubbleLevelInteractionModel& _interaction;
    IBubbleShooterController& _shooter;
    const CameraModel& _camera;
    HintsModel* _hints;
    CancellationToken _lifetimeToken;
    CompletionSource<> _levelOver;
};
}
