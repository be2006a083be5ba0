#include "economy/lives/lives_model.h"

#include "foundation/time/date_time_provider.h"

#include <algorithm>

namespace velmora
{
void LivesModel::SetUserLives(int lives)
{
    lives = std::clamp(lives, 0, _config.MaxLives());
    int before = UserLives();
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
    SetUserLives(UserLives() + amount);
    Tell("The player's lives change", LivesRestoredFromAds, amount);
}

void LivesModel::MakeLivesUnlimited(TimeSpan timeSpan)
{
    auto start = LivesUnlimitedTillTime().value_or(DateTimeProvider::Instance->Now());
    _preferences.SetDateTime("LivesUnlimitedTillTime", start + timeSpan);
    Tell("The player's lives change", UnlimitedLivesChanged);
    SetUserLives(std::max(UserLives(), _config.MaxLives()));
}
}
