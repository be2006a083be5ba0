#pragma once

#include "level/session/bubble_level_model.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "shooting/view/bubble_shooter_shots_left_presenter.h"

namespace velmora::BubbleSimulator
{
// Counts the shots as the number on the shooter does, which nobody sees here: a bubble that leaves the shooter costs
// one, and one that somebody puts in gives it back.
class ShotsCounter : public IBubbleShooterShotsLeftPresenter, public ILevelInitializable
{
public:
    ShotsCounter(BubbleLevelModel& level, IBubbleShooterController& shooter)
        : _level(level)
        , _shooter(shooter)
    {
    }
    void InitializeLevel() override
    {
        _shooter.BubbleTaking.Add(this, [this](GridItemType) { _level.DecrementShotsLeft(); });
        _shooter.ShooterReceivedAdditionalBubble.Add(this, [this](GridItemType) { _level.IncrementShotsLeft(); });
    }
    void Hide() override {}
    void Show() override {}

private:
    BubbleLevelModel& _level;
    IBubbleShooterController& _shooter;
};
}
