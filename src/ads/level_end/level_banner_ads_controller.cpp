#include "ads/level_end/level_banner_ads_controller.h"

#include "engine/events/message_dispatcher.h"
#include "engine/tasks/waits.h"
#include "grid/bubble_events.h"

namespace velmora
{
void BannerLevelBottomPanelFitter::TryFit()
{
    auto& camera = *_cameras.Main;
    Vec2 anchor = _bottomPanel.GetBottomAnchorPosition();
    Vec2 onScreen = camera.WorldToScreen(anchor);
    float height = _banner.GetBannerHeight();
    if (height <= onScreen.y)
        return;
    float delta = camera.ScreenToWorld({onScreen.x, height}).y - anchor.y;
    _bottomPanel.MoveViewY(delta);
    if (_activator)
        _activator->MoveViewY(delta);
}

void LevelBannerAdsController::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &LevelBannerAdsController::OnLevelFinished);
    MessageDispatcher::AddListener(BubbleEvents::LevelQuitting, this, &LevelBannerAdsController::OnLevelFinished);
    _level.LevelIntroduced.Add(this, &LevelBannerAdsController::OnLevelIntroduced);
    _completed.WindowOpening.Add(this, &LevelBannerAdsController::OnLevelCompletedWindowOpening);
    _completed.WindowClosing.Add(this, &LevelBannerAdsController::Dispose);
    _failed.WindowOpening.Add(this, &LevelBannerAdsController::OnLevelFailedWindowOpening);
    _failed.WindowClosing.Add(this, &LevelBannerAdsController::Dispose);
}

// With the first window at its end the level is over.
void LevelBannerAdsController::Dispose()
{
    _ads.Banner.HideActiveBanner();
    _ads.Mrec.HideActiveMrec();
    if (_waitMrecAllowedToShowCts)
        _waitMrecAllowedToShowCts->Cancel();
    MessageDispatcher::RemoveListener(BubbleEvents::LevelFinished, this, &LevelBannerAdsController::OnLevelFinished);
    MessageDispatcher::RemoveListener(BubbleEvents::LevelQuitting, this, &LevelBannerAdsController::OnLevelFinished);
    _level.LevelIntroduced.Remove(this, &LevelBannerAdsController::OnLevelIntroduced);
    _completed.WindowOpening.Remove(this, &LevelBannerAdsController::OnLevelCompletedWindowOpening);
    _completed.WindowClosing.Remove(this, &LevelBannerAdsController::Dispose);
    _failed.WindowOpening.Remove(this, &LevelBannerAdsController::OnLevelFailedWindowOpening);
    _failed.WindowClosing.Remove(this, &LevelBannerAdsController::Dispose);
}

bool LevelBannerAdsController::IsWanted(AdPlacement adPlacement, AdFormat format) const
{
    auto formats = FormatsOf(_ads.Placements.Where(adPlacement, false, false));
    return _ads.AdsModel.ShouldShowAds() && std::ranges::find(formats, format) != formats.end();
}

Task<> LevelBannerAdsController::ShowBannerAsync()
{
    if (IsWanted(SupportedPlacement, AdFormat::Banner) &&
        co_await _ads.Provider.ShowAdAsync(AdFormat::Banner, SupportedPlacement))
        _fitter.TryFit();
}

void LevelBannerAdsController::OnLevelCompletedWindowOpening()
{
    Forget(ShowMrecAsync(AdPlacement::LevelCompletePopupMrec, _completed.View()->SetMrecLayoutEffect()));
}

void LevelBannerAdsController::OnLevelFailedWindowOpening()
{
    Forget(ShowMrecAsync(AdPlacement::LevelFailedPopupMrec, _failed.View()->SetMrecLayoutEffect()));
}

Task<> LevelBannerAdsController::ShowMrecAsync(AdPlacement adPlacement, Ref<Effect> makeRoom)
{
    if (!IsWanted(adPlacement, AdFormat::Mrec))
        co_return;
    if (!_ads.Model.Contains(AdFormat::Mrec))
        co_return _ads.Mrec.FailDisplay(adPlacement);
    if (makeRoom)
        Forget(makeRoom->PlayAsync(_lifetimeToken));
    auto token = _waitMrecAllowedToShowCts.emplace(std::initializer_list{_lifetimeToken}).Token();
    co_await WaitMrecAllowedToShowAsync(token);
    co_await _ads.Provider.ShowAdAsync(AdFormat::Mrec, adPlacement);
}

// The place is the win streak's until the player has seen how it stands.
Task<> LevelBannerAdsController::WaitMrecAllowedToShowAsync(CancellationToken token)
{
    if (!_streak)
        co_return;
    co_await WaitUntil([this] { return _streak->ProgressAnimationShowed(); }, token);
    if (auto view = _streak->View())
        co_await view->HideEffect().PlayAsync(token);
    token.ThrowIfCancelled();
}
}
