#include "ads/hourly_bonus/hourly_bonus_model.h"

#include "foundation/time/date_time_provider.h"

namespace velmora
{
namespace
{
std::string CooldownEndDateKey(HourlyBonusType type)
{
    return fmt::format("HourlyBonus.{}.CooldownEndDate", EnumName(type));
}

std::string AttemptsUsedKey(HourlyBonusType type)
{
    return fmt::format("HourlyBonus.{}.AttemptsUsed", EnumName(type));
}

std::string GiftWaitsKey(HourlyBonusType type)
{
    return fmt::format("HourlyBonus.{}.GiftWaits", EnumName(type));
}

DateTime CurrentTime()
{
    return DateTimeProvider::Instance->Now();
}
}

TimeSpan HourlyBonusModel::GetCooldownLeft(HourlyBonusType type)
{
    return std::max(GetLastCooldownEndDate(type) - CurrentTime(), TimeSpan());
}

DateTime HourlyBonusModel::GetLastCooldownEndDate(HourlyBonusType type)
{
    auto today = CurrentTime().Date();
    auto end = _preferences.TryGetDateTime(CooldownEndDateKey(type));
    if (end && end->Date() == today)
        return *end;
    _preferences.SetDateTime(CooldownEndDateKey(type), today);
    _preferences.SetInt(AttemptsUsedKey(type), 0);
    return today;
}

int HourlyBonusModel::GetUsedAttemptsCount(HourlyBonusType type) const
{
    return _preferences.GetInt(AttemptsUsedKey(type));
}

int HourlyBonusModel::CurrentAttemptNumber() const
{
    return std::clamp(UsedAttemptsCount() + 1, 1, std::max(ActiveConfiguration.AttemptsAmount, 1));
}

const GoodsPayloads& HourlyBonusModel::CurrentAttemptRewards() const
{
    return ActiveConfiguration.AttemptsRewards.at(CurrentAttemptNumber());
}

void HourlyBonusModel::IncreaseAttempt()
{
    _preferences.SetInt(AttemptsUsedKey(ActiveType()), CurrentAttemptNumber());
    if (IsAllAttemptsFinished())
        _preferences.SetBoolean(GiftWaitsKey(ActiveType()), true);
    AttemptIncreased();
}

bool HourlyBonusModel::IsGiftWaiting() const
{
    return IsAllAttemptsFinished() || _preferences.GetBoolean(GiftWaitsKey(ActiveType()), false);
}

void HourlyBonusModel::TakeGift()
{
    _preferences.DeleteKey(GiftWaitsKey(ActiveType()));
    if (IsAllAttemptsFinished())
        StartCooldown();
}

// Midnight brings everybody a new bonus, so none waits longer.
void HourlyBonusModel::StartCooldown()
{
    auto now = CurrentTime();
    auto lastSecond = now.Date() + TimeSpan::FromDays(1) - TimeSpan::FromSeconds(1);
    auto end = ActiveConfiguration.Cooldown < lastSecond - now ? now + ActiveConfiguration.Cooldown : lastSecond;
    _preferences.SetDateTime(CooldownEndDateKey(ActiveType()), end);
    _preferences.SetInt(AttemptsUsedKey(ActiveType()), 0);
    CooldownStarted();
}
}
