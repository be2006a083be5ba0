/*
 * Declares the presenter that stands between the tournaments' models and the view. It reads the
 * models and listens to them, but doesn't act on a click on a card: it passes that on through
 * public events with the card's payload. Opening comes from the lobby through ILobbyScreen, and
 * Dispose() closes a panel that is still open or opening.
 */
#pragma once

#include "account/user_model.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "lobby/screens/i_lobby_screen.h"
#include "lobby/screens/lobby_screens_view.h"
#include "tournaments/played/tournaments_model.h"
#include "tournaments/screen/tournaments_panel.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Fills the tournaments' screen and keeps it up to date: a card comes with each tournament, and goes with it.
class TournamentsPanelPresenter : public BasePanelPresenter<TournamentsPanel>, public ILobbyScreen, public IDisposable
{
public:
    TournamentsPanelPresenter(UIFrame& frame, TournamentsModel& model, TournamentsStatusModel& statuses,
                              TournamentTicketsInventoryModel& tickets, IUserModel& user,
                              const TournamentRewardViews& rewardViews)
        : BasePanelPresenter(frame, ScreenIds::TournamentsPanel)
        , _model(model)
        , _statuses(statuses)
        , _tickets(tickets)
        , _user(user)
        , _rewardViews(rewardViews)
    {
    }

    // Raised by the cards, with the payload each card was made for.
    Event<const TournamentPayload&> TournamentButtonClicked;
    Event<const TournamentPayload&> TournamentInfoButtonClicked;
    Event<const TournamentPayload&> TournamentPanelButtonClicked;
    Event<> TournamentsInfoButtonClicked;

    // The place of this screen among the lobby's screens, by the same id with which the ticket
    // indication finds its tab.
    int ScreenIndex() const override { return LobbyScreenIds::Tournaments; }
    Task<> OpenAsync(CancellationToken token, Ref<SceneObject> container) override;
    void Dispose() override;
    // To the coins counter. Ends when the first is there.
    Task<> PlayCoinsAnimation(Vec2 startPosition);

protected:
    // Subscribes to the view's buttons, so it needs a view that exists.
    void InitView() override;

private:
    void AddCards();
    void SpawnTournamentView(const TournamentPayload& payload);
    void OnTournamentsPayloadRemoved(const TournamentPayload& payload);
    void OnUserCoinsChanged(int value, int prevValue);
    void OnUserTicketsChanged(int value);
    void OnTicketsButtonClicked();
    void OnInfoButtonClicked() { TournamentsInfoButtonClicked(); }

    TournamentsModel& _model;
    TournamentsStatusModel& _statuses;
    TournamentTicketsInventoryModel& _tickets;
    IUserModel& _user;
    const TournamentRewardViews& _rewardViews;

    // Ties a card to its tournament, so that it can be found again when the payload is removed.
    struct Card
    {
        // The hash of the tournament's configuration, not its name.
        std::string tournamentId;
        engine::Guid guid;
        // Can be empty by the time the tournament goes; the entry is then dropped without touching
        // a view.
        Ref<TournamentView> view;
    };
    std::vector<Card> _cards;
};
}
