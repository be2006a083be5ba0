/*
 * Leads the player through a gift popup: an optional box to tap, the rewards, and a "Collect"
 * button. With a box, the tap plays the opening effect and then shows the rewards; without one,
 * they appear once the window has opened. The window gives no goods itself: it raises events, and
 * its presenter answers "Collect" by calling HideRewardsAsync. SetRewards has to come before the
 * rewards are shown, since ShowRewards reads what it stored.
 */
#include "economy/rewards/gift_window.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<GiftWindow> GiftWindowRegistered;
// Long enough to see and hear them arrive.
constexpr double LongestCollecting = 1.5;
}

void GiftWindow::Describe(Fields<GiftWindow>& fields)
{
    fields.Of<BaseWindow>();
    fields("tapToOpenButton", &GiftWindow::_tapToOpenButton)("collectButton", &GiftWindow::_collectButton);
    fields("rewardRow", &GiftWindow::_rewardRow)("openingEffect", &GiftWindow::_openingEffect);
    fields("collectAppearEffect", &GiftWindow::_collectAppearEffect)("giftEvents", &GiftWindow::_giftEvents);
    fields("isSilent", &GiftWindow::_isSilent);
}

void GiftWindow::SetRewards(std::vector<TaskProgressionGoodsPayload> rewards,
                            const ITasksProgressionRewardItemViewProvider* views,
                            ITasksProgressionCheckpointReachedPopupTargetsProvider* targets)
{
    // Only stored here; the row gets them in ShowRewards.
    _rewards = std::move(rewards);
    _views = views;
    _targets = targets;
}

void GiftWindow::AddListeners()
{
    BaseWindow::AddListeners();
    // The missing button is what marks a popup without a box. RemoveListeners makes the same
    // choice, so the two must change together.
    if (_tapToOpenButton)
        _tapToOpenButton->Clicked.Add(this, &GiftWindow::OnTapped);
    else
        WindowOpened.Add(this, &GiftWindow::ShowRewards);
    _collectButton->Clicked.Add(this, &GiftWindow::OnCollectClicked);
    // It has its place already, though nobody sees it.
    _collectButton->SetInteractable(false);
    _rewardRow->RewardCollected.Add(this, [this](std::string goodsType) { RewardCollected(std::move(goodsType)); });
    if (_giftEvents)
        _giftEvents->EventFired.Add(this, [this](const std::string& name) { GiftEventFired(name); });
}

void GiftWindow::RemoveListeners()
{
    if (_tapToOpenButton)
        _tapToOpenButton->Clicked.Remove(this, &GiftWindow::OnTapped);
    else
        WindowOpened.Remove(this, &GiftWindow::ShowRewards);
    _collectButton->Clicked.Remove(this, &GiftWindow::OnCollectClicked);
    // The handler was a lambda, which can't be named again, so it is removed by its owner alone.
    _rewardRow->RewardCollected.Remove(this);
    if (_giftEvents)
        _giftEvents->EventFired.Remove(this);
    BaseWindow::RemoveListeners();
}

Task<> GiftWindow::OpenGiftAsync()
{
    auto token = Token();
    // Removed before the effect starts, so that a second tap during it can't open the gift again.
    _tapToOpenButton->Clicked.Remove(this, &GiftWindow::OnTapped);
    try
    {
        GiftTapped();
        co_await _openingEffect->PlayAsync(token);
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        // The player gets to the rewards all the same.
        LogError("A gift opens badly: {}", engine::Describe(std::current_exception()));
    }
    // Tells two cancellations apart: if the window's own token was cancelled, it ends here; if
    // only the effect was, the rewards are still shown.
    token.ThrowIfCancelled();
    ShowRewards();
}

void GiftWindow::ShowRewards()
{
    // Without a provider of views the row stays as it is, yet the player can still press
    // "Collect".
    if (_views)
        _rewardRow->ShowRewards(_rewards, *_views);
    _collectButton->SetInteractable(true);
    _collectAppearEffect->Play();
    GiftOpened();
}

void GiftWindow::OnCollectClicked()
{
    // Removed before the event goes out, so a quick second press isn't passed on.
    _collectButton->Clicked.Remove(this, &GiftWindow::OnCollectClicked);
    CollectClicked();
}

Task<> GiftWindow::HideRewardsAsync()
{
    auto token = Token();
    // Whoever left now would leave behind what they have just taken.
    if (CloseButton())
        CloseButton()->SetInteractable(false);
    // Needs the targets from SetRewards, which mustn't be null by now.
    auto flights = _rewardRow->HideRewardsAsync(*_targets);
    // The wait below may end before the flights do, so they are let go to finish by themselves.
    Forget(flights);
    // Whichever ends first: flights of 0.9 seconds end the wait at 0.9, flights of 4 seconds at
    // 1.5.
    co_await WhenAny(flights, Delay(LongestCollecting, token));
    if (CloseButton())
        CloseButton()->SetInteractable(true);
}
}
