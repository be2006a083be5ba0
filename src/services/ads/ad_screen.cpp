#include "services/ads/ad_screen.h"

#include "engine/tasks/time.h"
#include "engine/visuals/camera.h"
#include "engine/widgets/canvas.h"
#include "services/ads/ad_network.h"

#include <fmt/format.h>

namespace services
{
using namespace engine;

namespace
{
const RegisterComponent<AdView> AdViewRegistered;
const RegisterComponent<AdCard> AdCardRegistered;
const RegisterComponent<AdScreen> AdScreenRegistered;
constexpr float LongestFrame = 0.1f; // who put the game away comes back to the ad as it was
}

void AdCreative::Describe(Fields<AdCreative>& fields)
{
    fields("id", &AdCreative::id)("title", &AdCreative::title)("text", &AdCreative::text);
}

// ---- An advertisement

void AdView::Describe(Fields<AdView>& fields)
{
    fields("picture", &AdView::_picture)("isSmall", &AdView::_isSmall);
    fields("title", &AdView::_title)("text", &AdView::_text);
}

void AdView::Show(const AdCreative& creative)
{
    _picture->SetSprite(Sprite((_isSmall ? "ads/small_" : "ads/") + creative.id));
    _title->SetText(creative.title);
    _text->SetText(creative.text);
}

// ---- Full screen

void AdCard::Describe(Fields<AdCard>& fields)
{
    fields.Of<AdView>();
    fields("time", &AdCard::_time)("bar", &AdCard::_bar)("closeButton", &AdCard::_closeButton);
    fields("question", &AdCard::_question)("stayButton", &AdCard::_stayButton)("leaveButton", &AdCard::_leaveButton);
    fields("secondsToReward", &AdCard::_secondsToReward)("secondsToClose", &AdCard::_secondsToClose);
}

void AdCard::Awake()
{
    _closeButton->Clicked.Add(this, &AdCard::OnCloseClicked);
    _leaveButton->Clicked.Add(this, &AdCard::Close);
    _stayButton->Clicked.Add(this, &AdCard::Stay);
}

Task<> AdCard::PlayAsync(AdCreative creative, bool hasReward, std::function<void()> earned)
{
    Disposable gone([this] { Object().Destroy(); });
    auto registration = Token().Register([closed = _closed] { closed.SetCancelled(); });
    Show(creative);
    _hasReward = hasReward;
    _earned = std::move(earned);
    _secondsLeft = hasReward ? _secondsToReward : _secondsToClose;
    _bar->SetRange(0, _secondsLeft);
    ShowTime();
    co_await _closed.Task();
}

void AdCard::Update()
{
    if (IsOver() || _question->IsActiveSelf())
        return;
    _secondsLeft -= std::min(Time::RealDelta, LongestFrame);
    if (IsOver() && _hasReward)
        _earned();
    ShowTime();
}

void AdCard::ShowTime()
{
    _bar->SetValue(_bar->Max() - _secondsLeft);
    _closeButton->Object().SetActive(_hasReward || IsOver());
    if (IsOver())
        _time->SetText(_hasReward ? "Your reward is yours!" : "Thank you!");
    else
        _time->SetText(
            fmt::format("{} {:.0f}", _hasReward ? "Your reward in" : "Back to the game in", std::ceil(_secondsLeft)));
}

void AdCard::OnCloseClicked()
{
    if (IsOver())
        return Close();
    _question->SetActive(true);
}

// ---- The sheet

void AdScreen::Describe(Fields<AdScreen>& fields)
{
    fields("card", &AdScreen::_card)("banner", &AdScreen::_banner)("rectangle", &AdScreen::_rectangle);
    fields("shield", &AdScreen::_shield)("front", &AdScreen::_front);
}

void AdScreen::Construct(AdNetwork& network)
{
    network.SetScreen(this);
}

Disposable AdScreen::HoldTouches()
{
    _shield->SetActive(true);
    return Disposable(
        [shield = _shield]
        {
            if (shield)
                shield->SetActive(false);
        });
}

Task<> AdScreen::PlayAsync(const AdCreative& creative, bool hasReward, std::function<void()> earned)
{
    return _card.Create(_front.Get()).PlayAsync(creative, hasReward, std::move(earned));
}

void AdScreen::ShowView(AdKind kind, const AdCreative& creative)
{
    ViewOf(kind).Show(creative);
    ViewOf(kind).Object().SetActive(true);
}

void AdScreen::HideView(AdKind kind)
{
    ViewOf(kind).Object().SetActive(false);
}

float AdScreen::BannerHeight() const
{
    auto& banner = _banner->Object();
    auto* camera = Canvas::Of(banner)->GetCamera();
    return camera->WorldToScreen(banner.ToWorld({0, banner.Size().y})).y - camera->WorldToScreen(banner.ToWorld({})).y;
}
}
