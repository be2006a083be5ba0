/*
 * Fills the window shown before a tournament is entered and passes its clicks on. The presenter
 * stores the payload, opens the window, and in InitView fills the header first and then adds one
 * place view per reward. Window Init hides the place views and AddPlace shows those that are
 * needed, so Init has to come first. Clicks on a reward or on the play button leave as events of
 * the presenter, together with the data they concern.
 */
#include "tournaments/windows/tournament_preview_window.h"

#include "ui/parts/countdown.h"

namespace velmora
{
namespace
{
const RegisterComponent<TournamentInfoElementView> TournamentInfoElementViewRegistered;
const RegisterComponent<TournamentPreviewWindow> TournamentPreviewWindowRegistered;

// Anchored to opposite corners with no extra size, so a reward picture stretches over the whole
// placeholder.
constexpr RectPlacement FillsPlaceholder{.anchorMin = {0, 0}, .anchorMax = {1, 1}, .size = {0, 0}};
}

void TournamentInfoElementView::Describe(Fields<TournamentInfoElementView>& fields)
{
    fields("rewardViewPlaceholder", &TournamentInfoElementView::_rewardViewPlaceholder);
    fields("placeText", &TournamentInfoElementView::_placeText);
    fields("rewardButton", &TournamentInfoElementView::_rewardButton);
    fields("tooltipAnchor", &TournamentInfoElementView::_tooltipAnchor);
}

void TournamentInfoElementView::Awake()
{
    // The anchor's position is read at the click, not here, so the tooltip is right even if the
    // layout has moved since.
    _rewardButton->Clicked.Add(this, [this] { RankRewardClicked(_tooltipAnchor->Position()); });
}

void TournamentInfoElementView::Init(int place)
{
    // The text is optional. For place 4 it becomes "#<size=68>4</size>", so the tag covers the
    // number but not the "#".
    if (_placeText)
        _placeText->SetText("#<size=68>" + std::to_string(place) + "</size>");
    Object().SetActive(true);
}

void TournamentPreviewWindow::Describe(Fields<TournamentPreviewWindow>& fields)
{
    fields.Of<BaseWindow>()("playButton", &TournamentPreviewWindow::_playButton);
    fields("nameText", &TournamentPreviewWindow::_nameText)("durationText", &TournamentPreviewWindow::_durationText);
    fields("playerCountText", &TournamentPreviewWindow::_playerCountText)("cost", &TournamentPreviewWindow::_cost);
    fields("firstPlaces", &TournamentPreviewWindow::_firstPlaces);
    fields("viewsContainer", &TournamentPreviewWindow::_viewsContainer);
    fields("placeView", &TournamentPreviewWindow::_placeView);
}

void TournamentPreviewWindow::Init(const TournamentConfiguration& tournament, TimeSpan duration,
                                   TournamentStatus status)
{
    _nameText->SetText(tournament.Name);
    _durationText->SetText(TimeText(duration, TimeForm::Clock));
    _playerCountText->SetText(std::to_string(tournament.PlayersCount));
    _cost->Show(tournament.CostCoins, tournament.CostTickets);
    // The price and the play button go together: in any other status the window only informs.
    bool canBeEntered = status == TournamentStatus::Available;
    _playButton->Object().SetActive(canBeEntered);
    _cost->Object().SetActive(canBeEntered);
    // Hidden until AddPlace calls for them, so a tournament that rewards only places 1 and 2
    // leaves the third podium view off.
    for (auto& place : _firstPlaces)
        place->Object().SetActive(false);
    _viewsContainer->SetActive(false);
}

TournamentInfoElementView& TournamentPreviewWindow::AddPlace(int place)
{
    // With three podium views, place 3 uses index 2, while place 4, and also 0, goes to the
    // container. std::ssize is signed, which keeps the comparison with an int free of unsigned
    // conversion.
    bool isOnPodium = place >= 1 && place <= std::ssize(_firstPlaces);
    if (!isOnPodium)
        _viewsContainer->SetActive(true);
    auto& view = isOnPodium ? *_firstPlaces[place - 1] : _placeView.Create(_viewsContainer.Get());
    view.Init(place);
    return view;
}

Task<> TournamentPreviewWindowPresenter::OpenAsync(TournamentPayload tournamentPayload, CancellationToken token)
{
    // Leaves before the payload is replaced, so the member keeps matching the window that is
    // already up.
    if (IsWindowOpenOrOpening())
        co_return;
    // InitView reads this member, so it must be set before the window is opened.
    _tournamentPayload = std::move(tournamentPayload);
    co_await TryInstantiateAndOpenWindowAsync(nullptr, {}, std::move(token));
}

void TournamentPreviewWindowPresenter::InitView()
{
    auto& tournament = *_tournamentPayload.TournamentConfiguration;
    // The status is read once, while the window is filled; nothing here follows later changes.
    View()->Init(tournament, _tournamentPayload.Duration, _statuses.GetStatusReactive(_tournamentPayload.Guid).Value());
    Listen(View()->PlayButton().Clicked, &TournamentPreviewWindowPresenter::OnPlayButtonClicked);
    for (auto& reward : tournament.TournamentRewards)
    {
        auto& place = View()->AddPlace(reward.Rank);
        // Without a picture the place still shows its number and still reports clicks.
        if (auto* picture = _rewardViews.Create(&reward, &place.RewardViewPlaceholder()))
            picture->SetPlacement(FillsPlaceholder);
        // The reward is captured by copy, so the handler does not depend on the configuration that
        // the loop walks through.
        place.RankRewardClicked.Add(this, [this, reward](Vec2 at) { RankRewardClicked(at, reward); });
    }
}

void TournamentPreviewWindowPresenter::OnPlayButtonClicked()
{
    // A copy, because listeners get a reference: one that opens this window again would otherwise
    // overwrite the payload while others still read it.
    auto payload = _tournamentPayload;
    CloseWindow(true);
    PlayButtonClicked(payload);
}
}
