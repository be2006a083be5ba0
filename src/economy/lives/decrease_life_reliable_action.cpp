/*
 * Takes lives from the player through an action that can be saved and carried out in a later run.
 * The constructor notes the time, Save and Load carry it and the number of lives through two keys
 * built on the given one, and Invoke takes the lives. An action created as a fallback also moves
 * the refill clock back to the noted time.
 */
#include "economy/lives/decrease_life_reliable_action.h"

#include "engine/base/log.h"
#include "engine/container/container.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
namespace
{
// The same number that SaveId() returns, here as text.
const RegisterNamed<BaseReliableAction, DecreaseLifeReliableAction> DecreaseLifeReliableActionRegistered("1");

std::string DecreaseValueKey(const std::string& baseSaveKey)
{
    return baseSaveKey + "_DecreaseValue";
}
std::string LifeSpendTimeKey(const std::string& baseSaveKey)
{
    return baseSaveKey + "_LifeSpendTime";
}
}

// The time of creation counts as the time of the loss until Load puts a saved one in its place.
DecreaseLifeReliableAction::DecreaseLifeReliableAction(ReliableActionsStorage& reliableActionsStorage,
                                                       ILivesModel& lives, IRefillLivesModel& refill,
                                                       const IFeaturesModel& features,
                                                       IPlayerPrefsRepository& preferences, bool isFallbackCreated)
    : BaseReliableAction(reliableActionsStorage, isFallbackCreated)
    , _lives(lives)
    , _refill(refill)
    , _features(features)
    , _preferences(preferences)
    , _lifeSpendTime(DateTimeProvider::Instance->Now())
{
}

void DecreaseLifeReliableAction::Save(const std::string& baseSaveKey)
{
    _preferences.SetInt(DecreaseValueKey(baseSaveKey), _decreaseValue);
    _preferences.SetDateTime(LifeSpendTimeKey(baseSaveKey), _lifeSpendTime);
}

void DecreaseLifeReliableAction::Load(const std::string& baseSaveKey)
{
    _decreaseValue = _preferences.GetInt(DecreaseValueKey(baseSaveKey));
    // Without a saved time the one from the constructor stays, so _lifeSpendTime has a value in
    // any case.
    if (auto time = _preferences.TryGetDateTime(LifeSpendTimeKey(baseSaveKey)))
        _lifeSpendTime = *time;
    else
        LogError("DecreaseLifeReliableAction missing _lifeSpendTime data to load");
}

void DecreaseLifeReliableAction::DeleteSave(const std::string& baseSaveKey)
{
    _preferences.DeleteKey(DecreaseValueKey(baseSaveKey));
    _preferences.DeleteKey(LifeSpendTimeKey(baseSaveKey));
}

bool DecreaseLifeReliableAction::CanBeInvoked() const
{
    return BaseReliableAction::CanBeInvoked() && _features.IsFeatureEnabled(FeatureType::Lives);
}

void DecreaseLifeReliableAction::Invoke()
{
    // This comes before the clock is read: a fall from full lives makes RefillLivesController
    // start the clock at the present time, which is then corrected below.
    _lives.SetUserLives(_lives.UserLives() - _decreaseValue);
    // The next life is on its way since the level was played, not only since the game is back.
    auto clock = _refill.LifeSpendLastTime();
    // For a loss at 10:00 that is carried out at 10:20, a clock set to 10:20 goes back to 10:00. A
    // clock at 9:50 stays, as it already runs for an earlier life.
    if (IsFallbackCreated() && (!clock || *clock > _lifeSpendTime))
        _refill.SetLifeSpendLastTime(_lifeSpendTime);
}
}
