/*
 * Shows in the lobby the tickets won in levels since they were last shown. The end of loading
 * starts ShowAsync, which waits until the lobby is free, takes the sum from the tickets' model and
 * plays an effect on the tournaments' tab.
 */
#include "tournaments/tickets/tournament_tickets_lobby_indication_controller.h"

#include "engine/scene/destroy_at_end.h"
#include "engine/scene/template.h"
#include "engine/tasks/waits.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<TournamentTicketsIndicationView> TournamentTicketsIndicationViewRegistered;
}

void TournamentTicketsIndicationView::Describe(Fields<TournamentTicketsIndicationView>& fields)
{
    fields("indicationEffect", &TournamentTicketsIndicationView::_indicationEffect);
    fields("ticketsAmount", &TournamentTicketsIndicationView::_ticketsAmount);
}

Task<> TournamentTicketsIndicationView::PlayAsync(int count, CancellationToken token)
{
    _ticketsAmount->SetText(std::to_string(count));
    co_await _indicationEffect->PlayAsync(std::move(token));
}

void TournamentTicketsLobbyIndicationController::OnLoadingFinished(bool)
{
    if (_tickets.TicketsReceivedFromLevelToIndicate() > 0)
        Forget(ShowAsync());
}

Task<> TournamentTicketsLobbyIndicationController::ShowAsync()
{
    // Both must hold together: the lobby's first actions have run and no window is open.
    auto isFree = [this] { return _queue.HasInitializeQueueExecuted() && !IsAnyWindowOpen(_frame); };
    co_await WaitUntil(isFree, _lifetimeToken);
    // Read after the wait, as the sum may have changed. Without a view it stays in the model for a
    // later time.
    int count = _tickets.TicketsReceivedFromLevelToIndicate();
    if (count < 1 || !_screens.View())
        co_return;
    // Cleared before the effect plays, so another call meanwhile doesn't show the same tickets.
    _tickets.SetTicketsReceivedFromLevelToIndicate(0);
    auto& tab = _screens.View()->Toggles().at(LobbyScreenIds::Tournaments)->Object();
    Ref view = Instantiate("TournamentTicketsIndication", &tab).Require<TournamentTicketsIndicationView>();
    auto gone = DestroyAtEnd(view);
    co_await view->PlayAsync(count, _lifetimeToken);
}
}
