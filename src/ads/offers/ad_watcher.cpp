/*
 * Plays an ad for a pressed button, which stays locked until the result is there, and reports
 * whether the reward is earned.
 */
#include "ads/offers/ad_watcher.h"

#include "engine/tasks/waits.h"

namespace velmora
{
Task<bool> AdWatcher::WatchAsync(AdFormat format, AdPlacement placement, Ref<Button> button,
                                 IUIFrameWindowPresenter* window, const char* refusal) const
{
    button->SetInteractable(false);
    if (_tooltip.View()) // it was about the last try
        _tooltip.ClosePanelImmediately();
    auto result = co_await _ads.WatchAdAsync(format, placement);
    bool isEarned = result == AdResult::Watched;
    // The button may be gone after the wait. The result must still reach the caller, who gives the
    // reward, but neither button nor window is touched any more.
    if (!button)
        co_return isEarned;
    button->SetInteractable(true);
    if (result == AdResult::NotShown && window->IsWindowOpen())
        Forget(_tooltip.InstantiateAndOpenPanelAsync(refusal, button->Object().Position(), *window, _lifetimeToken));
    co_return isEarned;
}

Task<> AdWatcher::WaitUntilClosedAsync(CancellationToken token) const
{
    if (_network.IsShowing())
        co_await WaitUntil([this] { return !_network.IsShowing(); }, std::move(token));
}
}
