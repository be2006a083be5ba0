#pragma once

#include "engine/widgets/label.h"
#include "level/records/levels_model.h"
#include "round/success/coins_particle_controller.h"

namespace velmora
{
// The coins of a won level, counted up in the place of its goal.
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
                         LevelTopPanelView& topPanel)
        : _level(level)
        , _coins(coins)
        , _record(record)
        , _topPanel(topPanel)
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
    Template<CoinsGoal> _template{"CoinsGoal"};
    Ref<CoinsGoal> _goal;
    int _shownCoins = 0;
    int _shotsLeft = 0; // when the level was won
};
}
