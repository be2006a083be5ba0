/*
 * Fills the daily popup from the model and the table, and passes its taps on as events and sounds.
 * OfferTodaysAsync picks today's goods and hands them with the give callback to the gift
 * presenter; InitView then lays out the week around the current streak.
 */
#include "lobby/daily_bonus/daily_bonus_popup_presenter.h"

#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
constexpr int DaysOfWeek = 7;
}

Task<> DailyBonusPopupPresenter::OfferTodaysAsync(std::function<void()> give, CancellationToken token)
{
    auto& today = _configurations.GetConfiguration(_model.Streak());
    co_await OfferAsync(Make<GiftProperties>(today.Goods, std::move(give)), std::move(token));
}

void DailyBonusPopupPresenter::InitView()
{
    auto view = DailyView();
    // The row is a week long whatever the length of the table. Streak 10 gives (10 - 1) % 7 = 2,
    // the third widget; the first then shows streak 10 - 2 + 0 = 8, and a seventh would show 14.
    // GetConfiguration wraps each of these to a day of the table.
    int today = (_model.Streak() - 1) % DaysOfWeek;
    view->SetDay(today, _model.IsCollectedToday());
    for (int day = 0; day < std::ssize(view->Days()); day++)
        Tell("A day's prize is shown", [&] { ShowPrize(*view->Days()[day], _model.Streak() - today + day); });
    Listen(view->GiftTapped, &DailyBonusPopupPresenter::OnGiftTapped);
    Listen(view->GiftOpened, &DailyBonusPopupPresenter::OnGiftOpened);
    Listen(view->CollectClicked, &DailyBonusPopupPresenter::OnCollecting);
    GiftPresenter::InitView();
    PlaySound(Parts().Signals, SoundNames::DailyBonusPopupAppear, MixerGroups::FX);
}

void DailyBonusPopupPresenter::ShowPrize(DailyBonusDayWidgetView& day, int streak) const
{
    day.ShowPrize(TaskProgressionGoodsPayload::Convert(_configurations.GetConfiguration(streak).Goods), Parts().Views);
}

void DailyBonusPopupPresenter::OnGiftTapped()
{
    PlaySound(Parts().Signals, SoundNames::DayCheckAppears, MixerGroups::FX);
    // Ticks today's widget before the listeners of OpenClicked hear of the tap.
    DailyView()->TickToday();
    OpenClicked();
}

void DailyBonusPopupPresenter::OnCollecting()
{
    PlaySound(Parts().Signals, SoundNames::TaskPopDoItButton, MixerGroups::FX);
}
}
