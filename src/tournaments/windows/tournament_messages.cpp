/*
 * Registers the window for pending results and fills in its texts from the properties it is opened
 * with.
 */
#include "tournaments/windows/tournament_messages.h"

#include "economy/goods/coins_formatter.h"

namespace velmora
{
namespace
{
const RegisterComponent<PendingResultsWindow> PendingResultsWindowRegistered;
}

void PendingResultsWindow::Describe(Fields<PendingResultsWindow>& fields)
{
    // The base window's fields are described first, then this class adds its own.
    fields.Of<BaseWindow>()("tournamentNameText", &PendingResultsWindow::_tournamentNameText);
    fields("totalScoreText", &PendingResultsWindow::_totalScoreText);
}

void PendingResultsWindow::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* properties = WindowProperties<PendingResultsWindowProps>();
    // Without properties of this type the texts stay as they are.
    if (!properties)
        return;
    _tournamentNameText->SetText(properties->TournamentName);
    _totalScoreText->SetText(CoinsFormatter::Format(properties->TotalScore));
}
}
