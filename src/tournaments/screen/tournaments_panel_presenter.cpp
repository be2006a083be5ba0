/*
 * Opens the panel, makes one card for each tournament in the model and keeps cards, coins and
 * tickets up to date. OpenAsync hides the new view, shows the balances, has AddCards fill the list
 * and then shows it all at once. After that the events of the models drive the changes, while
 * clicks on a card go out through the presenter's own events.
 */
#include "tournaments/screen/tournaments_panel_presenter.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr auto DefaultTooltipMessage = "Get a ticket by beating levels and winning events!";
}

Task<> TournamentsPanelPresenter::OpenAsync(CancellationToken token, Ref<SceneObject> container)
{
    // A second call while the panel is open or opening ends here, so its container is ignored too.
    if (IsOpenOrOpening(ViewOpeningStatus()))
        co_return;
    co_await InstantiateAndOpenPanelAsync(nullptr, nullptr, std::move(token));
    // Looked up only after the wait, as opening may have left no view.
    auto view = View();
    if (!view)
        co_return;
    // In its place before a card can fail: else it would lie over the whole lobby.
    if (container)
        view->Object().SetParent(container.Get(), false);
    view->SetActive(false);
    // Shows the view when this scope is left, so also when something below throws. The half-filled
    // panel isn't seen before.
    Disposable filled([view] { view->SetActive(true); });
    view->UpdateCoins(_user.UserCoinsVisible());
    view->UpdateTickets(_tickets.UserTickets());
    AddCards();
}

void TournamentsPanelPresenter::Dispose()
{
    if (IsOpenOrOpening(ViewOpeningStatus()))
        ClosePanelImmediately();
}

void TournamentsPanelPresenter::InitView()
{
    // The buttons belong to the view and the other two events to models, which can change while
    // there is no view; that is why the handlers for coins and tickets check View() first.
    Listen(View()->InfoButton().Clicked, &TournamentsPanelPresenter::OnInfoButtonClicked);
    Listen(View()->TicketsButton().Clicked, &TournamentsPanelPresenter::OnTicketsButtonClicked);
    Listen(_user.UserCoinsChanged, &TournamentsPanelPresenter::OnUserCoinsChanged);
    Listen(_tickets.UserTicketsChanged, &TournamentsPanelPresenter::OnUserTicketsChanged);
}

// What can be entered comes first: it has no id yet.
void TournamentsPanelPresenter::AddCards()
{
    // Entries from an earlier opening belong to its cards, not to the view that is open now.
    _cards.clear();
    // Taken off before they are added, so that opening the panel again doesn't subscribe twice and
    // make two cards for each new tournament.
    _model.PayloadAdded.Remove(this);
    _model.PayloadRemoved.Remove(this);
    _model.PayloadAdded.Add(this, &TournamentsPanelPresenter::SpawnTournamentView);
    _model.PayloadRemoved.Add(this, &TournamentsPanelPresenter::OnTournamentsPayloadRemoved);
    auto payloads = _model.Payloads();
    // Priority counts only between payloads with the same Guid, the lower one first: of priorities
    // 2 and 1, 1 leads. Full ties keep the model's order.
    std::ranges::stable_sort(payloads, {}, [](auto& payload) { return std::pair(payload.Guid, payload.Priority); });
    for (auto& payload : payloads)
        Tell("A tournament's card is made", [&] { SpawnTournamentView(payload); });
}

// Called for each payload when the panel opens and later for each one the model adds. The sort
// isn't run again for those.
void TournamentsPanelPresenter::SpawnTournamentView(const TournamentPayload& payload)
{
    if (!View())
        return;
    auto& tournament = *payload.TournamentConfiguration;
    auto& status = _statuses.GetStatusReactive(payload.Guid);
    auto& card = View()->AddCard();
    card.Init(tournament.Name, tournament.PlayersCount, payload.Duration);
    card.SetEntryCost(tournament.CostCoins, tournament.CostTickets);
    card.SetPrizePool(tournament, _rewardViews);
    card.UpdateStatus(status.Value());
    // The handlers hold a copy of the payload, because the reference passed in need not last until
    // a click.
    card.PlayButtonClicked.Add(this, [this, payload] { TournamentButtonClicked(payload); });
    card.InfoButtonClicked.Add(this, [this, payload] { TournamentInfoButtonClicked(payload); });
    card.PanelButtonClicked.Add(this, [this, payload] { TournamentPanelButtonClicked(payload); });
    status.Changed.Add(&card, [&card](TournamentStatus now) { card.UpdateStatus(now); });
    _cards.push_back({tournament.Hash(), payload.Guid, card});
}

void TournamentsPanelPresenter::OnTournamentsPayloadRemoved(const TournamentPayload& payload)
{
    // The Guid alone isn't enough, since tournaments not yet entered have no id of their own; the
    // configuration's hash tells them apart.
    auto found = std::ranges::find_if(
        _cards, [&](auto& card)
        { return card.guid == payload.Guid && card.tournamentId == payload.TournamentConfiguration->Hash(); });
    if (found == _cards.end())
        return;
    // Moved out first, as erasing ends the entry that `found` points to.
    auto card = std::move(*found);
    _cards.erase(found);
    if (!card.view)
        return;
    card.view->Object().SetActive(false);
    card.view->Object().Destroy();
}

void TournamentsPanelPresenter::OnUserCoinsChanged(int value, int prevValue)
{
    if (View())
        View()->UpdateCoinsAsync(value, prevValue);
}

void TournamentsPanelPresenter::OnUserTicketsChanged(int value)
{
    if (View())
        View()->UpdateTickets(value);
}

void TournamentsPanelPresenter::OnTicketsButtonClicked()
{
    Forget(View()->TicketsTooltip().ShowAsync(DefaultTooltipMessage));
}

Task<> TournamentsPanelPresenter::PlayCoinsAnimation(Vec2 startPosition)
{
    if (View())
        co_await View()->FlyCoinsAsync(startPosition);
}
}
