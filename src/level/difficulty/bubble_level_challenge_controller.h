#pragma once

#include "account/user_model.h"
#include "config/common/common_remote_config.h"
#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "level/difficulty/challenge_model.h"
#include "level/difficulty/luckiness_model.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"
#include "level/session/bubble_level_model.h"
#include "level/session/out_of_moves_model.h"

namespace velmora
{
// Compares how the player does with how the player should be doing, and lets luck make up for the difference.
class BubbleLevelChallengeController : public IInitializable
{
public:
    BubbleLevelChallengeController(ChallengeModel& model, LevelsModel& record, FailedLevelsModel& failedLevels,
                                   IUserModel& user, OutOfMovesModel& outOfMoves, BubbleLevelModel& level,
                                   LuckinessModel& luckiness, ICommonRemoteConfig& settings)
        : _model(model)
        , _record(record)
        , _failedLevels(failedLevels)
        , _user(user)
        , _outOfMoves(outOfMoves)
        , _level(level)
        , _luckiness(luckiness)
        , _settings(settings)
    {
    }

    void Initialize() override;

private:
    static constexpr int FewCoins = 900;

    void OnIntroFinished();
    void OnReactionsFinished(const Message& message);
    void OnShotsIncreased(int count);
    void OnMovesAdded();
    void OnUserCoinsChanged(int coins, int previous);
    void UpdateLuckiness();

    ChallengeModel& _model;
    LevelsModel& _record;
    FailedLevelsModel& _failedLevels;
    IUserModel& _user;
    OutOfMovesModel& _outOfMoves;
    BubbleLevelModel& _level;
    LuckinessModel& _luckiness;
    ICommonRemoteConfig& _settings;
    std::optional<float> _multiplier;
};
}
