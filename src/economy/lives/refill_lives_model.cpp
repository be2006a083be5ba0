/*
 * Works out the refill times from one saved moment, the start of the present wait, and from the
 * configured time for each life. Without a saved start, the times come back as default values.
 */
#include "economy/lives/refill_lives_model.h"

#include "foundation/time/date_time_provider.h"

namespace velmora
{
namespace
{
constexpr auto LifeSpendLastTimeKey = "UserLifeSpendLastTime";
}

std::optional<DateTime> RefillLivesModel::LifeSpendLastTime() const
{
    return _preferences.TryGetDateTime(LifeSpendLastTimeKey);
}

void RefillLivesModel::SetLifeSpendLastTime(std::optional<DateTime> time)
{
    _preferences.SetDateTime(LifeSpendLastTimeKey, time);
    Tell("The clock of the player's lives changes", LifeSpendLastTimeChanged);
}

DateTime RefillLivesModel::LivesWillRestoreAt() const
{
    auto start = LifeSpendLastTime();
    // Each missing life adds a whole duration: with 5 at most, 2 left and 30 minutes each, the
    // result is the start plus 90 minutes.
    int missing = _config.MaxLives() - _lives.UserLives();
    return start ? *start + _config.LifeRefillDuration() * missing : DateTime();
}

TimeSpan RefillLivesModel::LifeRefillTimePassed() const
{
    auto start = LifeSpendLastTime();
    return start ? DateTimeProvider::Instance->Now() - *start : TimeSpan();
}

TimeSpan RefillLivesModel::LifeRefillTimeLeft() const
{
    return LifeSpendLastTime() ? _config.LifeRefillDuration() - LifeRefillTimePassed() : TimeSpan();
}
}
