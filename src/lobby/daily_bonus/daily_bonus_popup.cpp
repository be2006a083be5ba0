/*
 * Shows the row of days above the daily gift and ticks today's when it is collected. SetDay gives
 * every widget its state and remembers today's place, which TickToday needs, so SetDay has to be
 * called first. The prizes are filled in separately, through each widget's ShowPrize.
 */
#include "lobby/daily_bonus/daily_bonus_popup.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<DailyBonusDayWidgetView> DailyBonusDayWidgetViewRegistered;
const RegisterComponent<DailyBonusPopup> DailyBonusPopupRegistered;
}

void DailyBonusDayWidgetView::Describe(Fields<DailyBonusDayWidgetView>& fields)
{
    fields("labels", &DailyBonusDayWidgetView::_labels)("selected", &DailyBonusDayWidgetView::_selected);
    fields("prize", &DailyBonusDayWidgetView::_prize)("check", &DailyBonusDayWidgetView::_check);
    fields("collectedEffect", &DailyBonusDayWidgetView::_collectedEffect);
}

void DailyBonusDayWidgetView::Init(const std::string& label, bool isActive, bool isCollected)
{
    for (auto& one : _labels)
        one->SetText(label);
    _selected->SetActive(isActive);
    _check->SetActive(isCollected);
    // A day collected earlier has its effect completed here; playing it is left to
    // PlayCollectedEffectAsync, for the day being ticked now.
    if (isCollected)
        _collectedEffect->Complete();
}

void DailyBonusDayWidgetView::ShowPrize(const std::vector<TaskProgressionGoodsPayload>& prizes,
                                        const ITasksProgressionRewardItemViewProvider& views)
{
    // The picture is tried only for a single prize, and "Several" is switched off only when that
    // worked.
    if (prizes.size() == 1 && ShowRewardPicture(prizes.front(), views, *_prize))
        _prize->Find("Several")->SetActive(false);
}

Task<> DailyBonusDayWidgetView::PlayCollectedEffectAsync()
{
    _check->SetActive(true);
    co_await _collectedEffect->PlayAsync(Token());
}

void DailyBonusPopup::Describe(Fields<DailyBonusPopup>& fields)
{
    fields.Of<GiftWindow>();
    fields("dayWidgets", &DailyBonusPopup::_dayWidgets);
    fields("comeBackTomorrowLabel", &DailyBonusPopup::_comeBackTomorrowLabel);
}

void DailyBonusPopup::SetDay(int dayOfWeek, bool isCollectedToday)
{
    _dayOfWeek = dayOfWeek;
    // With dayOfWeek 2, the widgets of days 1 and 2 are ticked and that of day 3 is lit; day 3 is
    // ticked as well if it was collected today.
    for (int day = 0; day < std::ssize(_dayWidgets); day++)
        _dayWidgets[day]->Init(fmt::format("Day {}", day + 1), day == dayOfWeek,
                               day < dayOfWeek || (day == dayOfWeek && isCollectedToday));
}

void DailyBonusPopup::TickToday()
{
    // Not awaited, so the caller goes on while the effect plays. at() throws if the row has no
    // widget for today.
    Forget(_dayWidgets.at(_dayOfWeek)->PlayCollectedEffectAsync());
}
}
