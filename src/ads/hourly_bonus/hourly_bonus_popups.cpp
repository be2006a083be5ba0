/*
 * Takes the player through the hourly bonus: a press on the button pays a step, at once or after
 * an ad, and the last step leads to a gift of its own. The main presenter reads the shared model,
 * changes it in ClaimRewards and only then plays the effects, so a gift still waiting is found
 * again when the popup next opens. Collecting it calls TakeGift on the model, and the cooldown
 * popup shows the time left.
 */
#include "ads/hourly_bonus/hourly_bonus_popups.h"

#include "economy/rewards/give_before_flight.h"

namespace velmora
{
namespace
{
const RegisterComponent<HourlyBonusMainPopup> HourlyBonusMainPopupRegistered;
const RegisterComponent<HourlyBonusOnCooldownPopup> HourlyBonusOnCooldownPopupRegistered;

GoodsChangeReason ReasonFor(HourlyBonusType type)
{
    return type == HourlyBonusType::Ads ? GoodsChangeReason::AdWatched : GoodsChangeReason::Bonus;
}
}

int CoinsIn(const GoodsPayloads& goods)
{
    // The projection lets find compare each payload's type, and only the first match is read: 50
    // and 20 coins in two payloads give 50.
    auto coins = std::ranges::find(goods, GoodsType::Coins, [](auto& one) { return one->GoodsType(); });
    return coins == goods.end() ? 0 : (*coins)->Amount();
}

// ---- The bonus

void HourlyBonusMainPopup::Describe(Fields<HourlyBonusMainPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("mainButton", &HourlyBonusMainPopup::_mainButton)("badgeAmount", &HourlyBonusMainPopup::_badgeAmount);
    fields("mainText", &HourlyBonusMainPopup::_mainText);
    fields("adsButtonLabel", &HourlyBonusMainPopup::_adsButtonLabel);
    fields("freeButtonLabel", &HourlyBonusMainPopup::_freeButtonLabel);
    fields("progress", &HourlyBonusMainPopup::_progress);
    fields("coinsAnimation", &HourlyBonusMainPopup::_coinsAnimation);
    fields("coinsAttractor", &HourlyBonusMainPopup::_coinsAttractor);
}

void HourlyBonusMainPopup::Init(HourlyBonusType type, int coins, int currentProgress, int maxProgress)
{
    _adsButtonLabel->SetActive(type == HourlyBonusType::Ads);
    _freeButtonLabel->SetActive(type == HourlyBonusType::Free);
    // The slider works in floats and the cast cuts off, so a small addition keeps a value just
    // under a whole step from showing one too few: 2.9995 becomes 3.0005 and reads 3, while 2.5
    // still reads 2.
    auto format = [](float value, float maximum)
    { return fmt::format("{}/{}", static_cast<int>(value + 1e-3f), static_cast<int>(maximum)); };
    _progress->Init(format, static_cast<float>(currentProgress), 0, static_cast<float>(maxProgress));
    UpdateView(coins, maxProgress);
}

void HourlyBonusMainPopup::UpdateView(int coins, int maxProgress)
{
    _badgeAmount->SetText(fmt::format("+{}", coins));
    _mainText->SetText(
        fmt::format("Get {} coins now!\nReceive bonus after\ncompleting all {} steps!", coins, maxProgress));
    _mainButton->SetInteractable(true);
}

Task<> HourlyBonusMainPopup::ShowProgressAnimationAsync(int from, int to)
{
    _progress->SetFrom(static_cast<float>(from));
    _progress->SetTo(static_cast<float>(to));
    return _progress->PlayAsync(Token());
}

void HourlyBonusMainPopupPresenter::InitView()
{
    View()->Init(_model.ActiveType(), CoinsIn(_model.CurrentAttemptRewards()), _model.UsedAttemptsCount(),
                 _model.ActiveConfiguration.AttemptsAmount);
    Listen(View()->MainButton().Clicked, &HourlyBonusMainPopupPresenter::OnMainButtonClicked);
}

void HourlyBonusMainPopupPresenter::OnWindowOpened()
{
    BaseWindowPresenter::OnWindowOpened();
    if (auto* icon = _coins.CoinsIcon())
        View()->SetCoinsAnimationTarget(icon->Position());
    // They have left before they took the last reward.
    if (_model.IsGiftWaiting())
        LeadToFinalRewards();
}

void HourlyBonusMainPopupPresenter::OnMainButtonClicked()
{
    // Only the last reward is left, and the popup leads to it as soon as it is open.
    if (_model.IsGiftWaiting())
        return;
    Tell("A step of the hourly bonus is wanted", MainButtonClicked);
    if (_model.ActiveType() == HourlyBonusType::Ads)
        Forget(WatchAdAsync());
    else
        Forget(ClaimRewards(_model.CurrentAttemptRewards()));
}

Task<> HourlyBonusMainPopupPresenter::WatchAdAsync()
{
    // A copy, taken before the ad: what is paid afterwards is what the step offered when the
    // button was pressed.
    auto rewards = _model.CurrentAttemptRewards();
    auto formats = FormatsOf(_placements.Where(AdPlacement::HourlyBonus, false, false));
    auto ad = _ads.Peek(formats);
    // An ad found by Peek decides the format; otherwise the first format of the placement is asked
    // for. With no formats at all a default AdInfo supplies it, because front() must not be called
    // on an empty list.
    auto format = ad || formats.empty() ? ad.value_or(AdInfo()).AdFormat : formats.front();
    if (co_await _watcher.WatchAsync(format, AdPlacement::HourlyBonus, &View()->MainButton(), this,
                                     DefaultTooltipMessages::NoAds))
        co_await ClaimRewards(std::move(rewards));
}

// The goods and the step count at once; what the player sees follows, if the popup is still there.
Task<> HourlyBonusMainPopupPresenter::ClaimRewards(GoodsPayloads rewards)
{
    // Read before IncreaseAttempt, so that the progress can run from the old count to the new one,
    // say from 2 to 3.
    int before = _model.UsedAttemptsCount();
    auto flying = GiveBeforeFlight(_user, "A step of the hourly bonus is given",
                                   [&]
                                   {
                                       GiveGift(_goods, rewards, GoodsChangeSubReason::CollectHourlyBonusRewards,
                                                ReasonFor(_model.ActiveType()));
                                       _model.IncreaseAttempt();
                                   });
    auto view = View();
    if (!view)
        co_return;
    // Off while the effects play, or another press would claim the next step in the meantime.
    // UpdateView switches it on again.
    view->MainButton().SetInteractable(false);
    co_await _watcher.WaitUntilClosedAsync(view->Token());
    co_await view->PlayCoinsAnimationEffectAsync();
    flying.Dispose();
    co_await view->ShowProgressAnimationAsync(before, _model.UsedAttemptsCount());
    // The window may have closed during the effects. A gift is then not offered here but by
    // OnWindowOpened next time.
    if (!IsWindowOpen())
        co_return;
    if (_model.IsGiftWaiting())
        LeadToFinalRewards();
    else
        view->UpdateView(CoinsIn(_model.CurrentAttemptRewards()), _model.ActiveConfiguration.AttemptsAmount);
}

void HourlyBonusMainPopupPresenter::LeadToFinalRewards()
{
    CloseWindow(true);
    // The offer outlasts the popup that was just closed, so it runs on the presenter's lifetime
    // token and not on the view's.
    Forget(_finalRewards.ShowRewardsPopup(PopupOpeningTrigger::HourlyBonusAllAttemptsCompleted, _lifetimeToken));
}

// ---- The last reward

Task<> HourlyBonusFinalRewardsPopupPresenter::ShowRewardsPopup(PopupOpeningTrigger trigger, CancellationToken token)
{
    auto& goods = _model.ActiveConfiguration.AllAttemptsFinishedReward;
    // With nothing to collect there is no offer whose callback would call TakeGift, so the gift
    // counts as taken here and the wait can begin.
    if (goods.empty())
        co_return _model.TakeGift();
    co_await OfferAsync(Make<GiftProperties>(goods, [this] { GiveRewards(); }), std::move(token),
                        std::string(EnumName(trigger)));
}

void HourlyBonusFinalRewardsPopupPresenter::GiveRewards()
{
    GiveGift(_goods, _model.ActiveConfiguration.AllAttemptsFinishedReward,
             GoodsChangeSubReason::CollectHourlyBonusRewards, ReasonFor(_model.ActiveType()));
    _model.TakeGift();
}

// ---- The wait

void HourlyBonusOnCooldownPopup::Describe(Fields<HourlyBonusOnCooldownPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("progress", &HourlyBonusOnCooldownPopup::_progress)("timeLeft", &HourlyBonusOnCooldownPopup::_timeLeft);
}

void HourlyBonusOnCooldownPopup::Init(int attempts, TimeSpan timeLeft)
{
    // One argument fills both places, so 5 attempts read 5/5.
    _progress->SetText(fmt::format("{0}/{0}", attempts));
    _timeLeft->SetTimeLeft(timeLeft);
}
}
