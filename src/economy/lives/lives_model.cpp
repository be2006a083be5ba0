/*
 * Keeps the number of lives and the end of unlimited lives in the preferences, without a copy in
 * memory, and tells listeners of changes. Changes of the number go through SetUserLives, which
 * keeps it in range.
 */
#include "economy/lives/lives_model.h"

#include "foundation/time/date_time_provider.h"
#include "foundation/values/balance.h"

#include <algorithm>
#include <limits>

namespace velmora
{
void LivesModel::SetUserLives(int lives)
{
    lives = std::clamp(lives, 0, _config.MaxLives());
    int before = UserLives();
    // Refilling full lives ends here without UserLivesChanged, but Refill still tells
    // LivesRefilled.
    if (lives == before)
        return;
    _preferences.SetInt("UserLives", lives);
    Tell("The player's lives change", UserLivesChanged, lives, before);
}

std::optional<DateTime> LivesModel::LivesUnlimitedTillTime() const
{
    auto end = _preferences.TryGetDateTime("LivesUnlimitedTillTime");
    return end && *end > DateTimeProvider::Instance->Now() ? end : std::nullopt;
}

void LivesModel::Refill()
{
    SetUserLives(_config.MaxLives());
    Tell("The player's lives change", LivesRefilled);
}

void LivesModel::RestoreLivesFromAds(int amount)
{
    SetUserLives(AsBalance(std::int64_t{UserLives()} + amount));
    Tell("The player's lives change", LivesRestoredFromAds, amount);
}

void LivesModel::MakeLivesUnlimited(TimeSpan timeSpan)
{
    auto now = DateTimeProvider::Instance->Now();
    // An end that is still ahead is moved on: 10 minutes left and 30 more make 40. Otherwise the
    // time counts from now.
    auto end = LivesUnlimitedTillTime().value_or(now) + timeSpan;
    // What is left is told in whole seconds.
    auto longest = TimeSpan::FromSeconds(std::numeric_limits<int>::max());
    _preferences.SetDateTime("LivesUnlimitedTillTime", std::min(end, now + longest));
    Tell("The player's lives change", UnlimitedLivesChanged);
    // The lives are filled up last, so who hears of it finds the new end already saved.
    SetUserLives(std::max(UserLives(), _config.MaxLives()));
}
}
