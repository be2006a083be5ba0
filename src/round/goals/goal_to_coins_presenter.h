#pragma once

#include "engine/widgets/label.h"
#include "level/records/levels_model.h"
#include "round/fail_conditions/time_span_level_fail_panel.h"
#include "round/success/coins_particle_controller.h"

namespace velmora
{
// The coins of a won level, counted up in the place of its goal. A score stays: then they take the clock's place.
class CoinsGoal : public Component
{
public:
    static void Describe(Fields<CoinsGoal>& fields);
    void UpdateLabel(int amount);
    Task<> ShowAsync();

private:
    Ref<Label> _amount;
};

class GoalToCoinsPresenter : public IInitializable
{
public:
    GoalToCoinsPresenter(IBubbleLevelController& level, CoinsParticleController& coins, LevelsModel& record,
                         LevelTopPanelView& topPanel, TimeSpanLevelFailPanelPresenter* clock)
        : _level(level)
        , _coins(coins)
        , _record(record)
        , _topPanel(topPanel)
        , _clock(clock)
    {
    }

    void Initialize() override;

private:
    void OnLevelSucceeding();
    void OnCoinTargetReached();

    IBubbleLevelController& _level;
    CoinsParticleController& _coins;
    LevelsModel& _record;
    LevelTopPanelView& _topPanel;
    TimeSpanLevelFailPanelPresenter* _clock; // only in a level that is played against time
    Template<CoinsGoal> _template{"CoinsGoal"};
    Ref<CoinsGoal> _goal;
    int _shownCoins = 0;
    int _shotsLeft = 0; // when the level was won
};
}
