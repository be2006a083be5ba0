#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/logging/dravo_logger.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "shooting/view/bubble_shooter_shots_left_view.h"

namespace velmora
{
class IBubbleShooterShotsLeftPresenter
{
public:
    virtual ~IBubbleShooterShotsLeftPresenter() = default;
    // Until as many have shown it again as have hidden it.
    virtual void Hide() = 0;
    virtual void Show() = 0;
};

// Counts a shot when the shooter gives up its front bubble, and shows how many are left.
class BubbleShooterShotsLeftPresenter : public IBubbleShooterShotsLeftPresenter, public ILevelInitializable
{
public:
    // From so many on, the number reminds the player.
    static constexpr int MovesForReminder = 5;

    BubbleShooterShotsLeftPresenter(IBubbleLevelController& level, BubbleLevelModel& model,
                                    IBubbleShooterController& shooter)
        : _level(level)
        , _model(model)
        , _shooter(shooter)
    {
    }

    void InitializeLevel() override;
    void Hide() override { ChangeHides(1); }
    void Show() override { ChangeHides(-1); }

private:
    void ChangeHides(int difference);
    void OnBubbleTaking(GridItemType type);
    void OnAdditionalBubble(GridItemType type);
    void OnShotsLeftChanged(int shots, int previous);
    void OnShotsLeftChangeUnlocked(int shots) { _view->AnimateUpdateShotsLeftText(shots - _view->Value()); }
    void OnLevelEnding() { _canPlayReminderAnimation = false; }

    IBubbleLevelController& _level;
    BubbleLevelModel& _model;
    IBubbleShooterController& _shooter;
    DravoLoggerOf<BubbleShooterShotsLeftPresenter> _logger;
    Ref<BubbleShooterShotsLeftView> _view; // from when the level begins
    int _hides = 0;
    bool _canPlayReminderAnimation = true;
};
}
