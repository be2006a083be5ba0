#include "tournaments/tickets/tournament_tickets_lobby_indication_controller.h"

#include "engine/scene/template.h"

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
    int count = _tickets.TicketsReceivedFromLevelToIndicate();
    if (count < 1 || !_screens.View())
        return;
    _tickets.SetTicketsReceivedFromLevelToIndicate(0);
    Forget(ShowAsync(count));
}

Task<> TournamentTicketsLobbyIndicationController::ShowAsync(int count)
{
    auto& tab = _screens.View()->Toggles().at(LobbyScreenIds::Tournaments)->Object();
    Ref view = Instantiate("TournamentTicketsIndication", &tab).Require<TournamentTicketsIndicationView>();
    Disposable gone(
        [view]
        {
            if (view)
                view->Object().Destroy();
        });
    co_await view->PlayAsync(count, _lifetimeToken);
}
}
