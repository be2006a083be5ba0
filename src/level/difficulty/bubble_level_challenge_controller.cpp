#include "level/difficulty/bubble_level_challenge_controller.h"

#include "grid/bubble_events.h"
#include "grid/grid_item_types.h"
#include "level/session/chargeable_booster_events.h"

#include <algorithm>

namespace velmora
{
void BubbleLevelChallengeController::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &BubbleLevelChallengeController::OnIntroFinished);
    MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this,
                                   &BubbleLevelChallengeController::OnReactionsFinished);
    MessageDispatcher::AddListener(ChargeableBoosterEvents::ShooterBubbleConsumed, this,
                                   &BubbleLevelChallengeController::UpdateLuckiness);
    _level.ShotsIncreasedWithFeature.Add(this, &BubbleLevelChallengeController::OnShotsIncreased);
    for (auto* attempts : {&_outOfMoves.AttemptNumber, &_outOfMoves.AttemptNumberFromAds})
        attempts->Changed.Add(this, &BubbleLevelChallengeController::OnMovesAdded);
    _user.UserCoinsChanged.Add(this, &BubbleLevelChallengeController::OnUserCoinsChanged);
}

void BubbleLevelChallengeController::OnIntroFinished()
{
    _model.GoalType = _record.LevelGoalType;
    _model.InitialBubbles = _record.BubblesToClearLeft;
    _model.InitialGoal = _record.GoalItemsLeft;
    _model.InitialShots = _record.ShotsLeft;
    _model.Complexity = _record.Complexity;
    _model.Iteration = _record.LevelIterationsCount();
    _model.HardFails = _failedLevels.HardFailsCount();
    _model.OutOfBalance = _user.UserCoins() < FewCoins;
    UpdateLuckiness();
}

void BubbleLevelChallengeController::OnReactionsFinished(const Message& message)
{
    auto type = message.Data<ReactionsFinishedMessagePayload>().ItemType;
    _model.UsedInLevelBoosters |=
        type == GridItemType::SuperCircleBlast || GridItemTypes::PayableBoosters.Contains(type);
    _model.BubblesLeft = _record.BubblesToClearLeft;
    _model.ShotsLeft = _record.ShotsLeft;
    _model.GoalLeft = _record.GoalItemsLeft;
    UpdateLuckiness();
}

void BubbleLevelChallengeController::OnShotsIncreased(int count)
{
    _model.InitialShots += count;
    UpdateLuckiness();
}

void BubbleLevelChallengeController::OnMovesAdded()
{
    _model.MoreMoves = true;
    UpdateLuckiness();
}

void BubbleLevelChallengeController::OnUserCoinsChanged(int coins, int)
{
    _model.OutOfBalance = coins < FewCoins;
    UpdateLuckiness();
}

void BubbleLevelChallengeController::UpdateLuckiness()
{
    if (_luckiness.IsOverwritten)
        return;
    if (!_multiplier)
        _multiplier = _settings.GetValue("LuckinessMultiplier", 1.f);
    float luckiness = ChallengeModel::CalculateLuckiness(_model.GoalType, _model.TargetRatio(), _model.CurrentRatio());
    _luckiness.SetLuckiness(std::clamp(*_multiplier * luckiness, -1.f, 1.f));
}
}
