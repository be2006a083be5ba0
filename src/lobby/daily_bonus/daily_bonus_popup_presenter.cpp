#include "lobby/daily_bonus/daily_bonus_popup_presenter.h"

#include "economy/rewards/give_before_flight.h"
#include "economy/rewards/reward_sounds.h"

namespace velmora
{
namespace
{
constexpr int DaysOfWeek = 7;
}

Task<> DailyBonusPopupPresenter::TryOpenWindow()
{
    _configurations.GetConfiguration(_model.Streak());
    if (co_await TryInstantiateAndOpenWindowAsync())
        PlaySound(_signalBus, SoundNames::DailyBonusPopupAppear, MixerGroups::FX);
}

void DailyBonusPopupPresenter::InitView()
{
    auto view = View();
    int streak = _model.Streak();
    view->SetRewards(TaskProgressionGoodsPayload::Convert(_configurations.GetConfiguration(streak).Goods), &_views,
                     &_targets);
    view->SetDay((streak - 1) % DaysOfWeek, _model.IsCollectedToday());
    Listen(view->GiftTapped, &DailyBonusPopupPresenter::OnGiftTapped);
    Listen(view->GiftOpened, &DailyBonusPopupPresenter::OnGiftOpened);
    Listen(view->GiftEventFired, &DailyBonusPopupPresenter::OnGiftEvent);
    Listen(view->RewardCollected, &DailyBonusPopupPresenter::OnRewardCollected);
    Listen(view->CollectClicked, &DailyBonusPopupPresenter::OnCollectClicked);
}

void DailyBonusPopupPresenter::OnGiftTapped()
{
    PlaySound(_signalBus, SoundNames::DayCheckAppears, MixerGroups::FX);
    View()->TickToday();
    OpenClicked();
}

void DailyBonusPopupPresenter::OnGiftEvent(const std::string& name)
{
    PlayGiftSound(_signalBus, name);
}

void DailyBonusPopupPresenter::OnRewardCollected(std::string goodsType)
{
    PlayRewardSound(_signalBus, goodsType);
}

Task<> DailyBonusPopupPresenter::CollectAsync()
{
    PlaySound(_signalBus, SoundNames::TaskPopDoItButton, MixerGroups::FX);
    auto flying = GiveBeforeFlight(_user, "The daily gift is given", CollectClicked);
    co_await View()->HideRewardsAsync();
    flying.Dispose();
    OnContinueButtonClicked();
}
}
