/*
 * Runs the ads around a level. The controller asks for the banner when the level is introduced;
 * once it is shown, TryFit lifts the panels and starts the camera easing that Tick carries on. The
 * end of the level hides the banner, on which the fitter undoes both. A window opening then starts
 * the wait for the larger ad, and that window's closing calls Dispose.
 */
#include "ads/level_end/level_banner_ads_controller.h"

#include "engine/drawing/screen.h"
#include "engine/events/message_dispatcher.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "grid/bubble_events.h"

namespace velmora
{
namespace
{
constexpr float ZoomsPerSecond = 8; // of the way that is left
constexpr float LeastZoom = 0.001f;
constexpr double SecondsToSeeWindow = 0.8;
}

void BannerLevelBottomPanelFitter::TryFit()
{
    LiftPanels(_banner.GetBannerHeight());
    // Noted only while none is held: on a second call the camera may already be zoomed out, and
    // that size must not become the usual one.
    if (_usualSize == 0)
        _usualSize = _cameras.Main->Size();
}

void BannerLevelBottomPanelFitter::LiftPanels(float bannerHeight)
{
    auto& camera = *_cameras.Main;
    Vec2 anchor = _bottomPanel.GetBottomAnchorPosition();
    Vec2 onScreen = camera.WorldToScreen(anchor);
    // Screen heights count from the bottom. A foot at 40 under a banner of 150 is lifted by the
    // world height of those 110; one at 150 or above stays.
    if (bannerHeight <= onScreen.y)
        return;
    _lift = camera.ScreenToWorld({onScreen.x, bannerHeight}).y - anchor.y;
    MovePanels(_lift);
}

void BannerLevelBottomPanelFitter::MovePanels(float delta)
{
    _bottomPanel.MoveViewY(delta);
    if (_activator)
        _activator->MoveViewY(delta);
}

// The window may get another shape at any time. The upper edge of what is seen stays where it is.
void BannerLevelBottomPanelFitter::Tick()
{
    if (_usualSize == 0)
        return;
    // The height is kept as a share of the screen. When the banner has gone, the exchanges take
    // the panels back down just once and leave both values at 0.
    if (_banner.IsShown())
        _bannerHeight = _banner.GetBannerHeight() / Screen::Size.y;
    else if (std::exchange(_bannerHeight, 0.f) > 0)
        MovePanels(-std::exchange(_lift, 0.f));
    auto& camera = *_cameras.Main;
    float now = camera.Size() / _usualSize;
    // Each frame covers a part of the way left: at 60 frames a second 8/60, about 13 percent, and
    // from 0.125 seconds on the whole of it.
    float zoom = now + (Zoom() - now) * std::min(1.f, Time::Delta * ZoomsPerSecond);
    bool isOver = _bannerHeight == 0 && zoom < 1 + LeastZoom;
    if (isOver)
        zoom = 1;
    // Has to be worked out before the loop changes the camera, because the view and the ratio both
    // belong to the old size. Moving the centre down by half the growth holds the upper edge: a
    // usual height of 10 at zoom 1.1 shows 11 around -0.5, which still ends at 5.
    float usualHeight = camera.GetView().Extent().y / now;
    for (Camera* one : Camera::All())
        if (one == &camera || one->IsAboveInterface()) // what lessons lift out of the dark stays where it is
        {
            one->SetSize(_usualSize * zoom);
            one->Object().SetPosition({camera.Object().Position().x, -usualHeight / 2 * (zoom - 1)});
        }
    if (isOver)
        _usualSize = 0;
}

float BannerLevelBottomPanelFitter::Zoom() const
{
    auto& camera = *_cameras.Main;
    float usualHeight = camera.GetView().Extent().y / camera.Size() * _usualSize;
    float levelHeight = usualHeight / 2 + _usualSize; // a narrow screen shows more below it
    // With size 5 and a usual height of 12 the level takes 11. A banner over 0.1 of the screen
    // leaves 10.8, so the zoom is about 1.02; one over 0.05 leaves 11.4 and the zoom stays 1.
    return std::max(1.f, levelHeight / (usualHeight * (1 - _bannerHeight)));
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

// The ad lies over all windows. One that opens above the level's last needs its place.
void LevelBannerAdsController::Tick()
{
    if (_ads.Mrec.IsShown() && !IsEndOnTop())
        _ads.Mrec.HideActiveMrec();
}

bool LevelBannerAdsController::IsEndOnTop() const
{
    auto* top = _ads.Frame.Windows().CurrentWindow();
    return top && (top == _completed.View().Get() || top == _failed.View().Get());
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
    // A source of its own, tied to the lifetime token, lets Dispose end the wait as well.
    auto token = _waitMrecAllowedToShowCts.emplace(std::initializer_list{_lifetimeToken}).Token();
    co_await WaitMrecAllowedToShowAsync(token);
    if (_milestone && _milestone->View())
        _milestone->ClosePanelImmediately(); // the ad takes its place
    // Asked after the wait, in which another window may have come on top or this one may have
    // closed.
    if (IsEndOnTop())
        co_await _ads.Provider.ShowAdAsync(AdFormat::Mrec, adPlacement);
}

// The window is only opening, and the place is the win streak's, if there is one, until the player has seen how it
// stands.
Task<> LevelBannerAdsController::WaitMrecAllowedToShowAsync(CancellationToken token)
{
    if (_streak)
        co_await WaitUntil([this] { return _streak->ProgressAnimationShowed(); }, token);
    co_await Delay(SecondsToSeeWindow, token);
    if (_streak && _streak->View())
        co_await _streak->View()->HideEffect().PlayAsync(token);
    // The caller goes on towards the ad when this returns normally, so a cancellation during the
    // effect has to leave by exception.
    token.ThrowIfCancelled();
}
}
