/*
 * Spends tickets through the provider and checks that asking for more than there are takes none,
 * and that the answer waits until the popup is closed.
 */
#include "economy/tickets/tournament_tickets_provider.h"
#include "tests/analytics/heard_events.h"
#include "tests/ui/stage.h"

namespace velmora
{
namespace
{
TEST_F(Stage, WhoHasTooFewTicketsIsToldSoAndKeepsThem)
{
    InMemoryPlayerPrefsRepository preferences;
    TournamentTicketsInventoryModel inventory(preferences);
    inventory.SetUserTickets(2);
    auto popup = Make<OutOfTicketsPopupPresenter>(*frame);
    HeardEvents analytics;
    auto provider = Make<TournamentTicketsProvider>(inventory, *popup, analytics, CancellationToken());
    auto spend = [&](int tickets)
    {
        return provider->TrySpend(tickets, PopupOpeningTrigger::LobbyScreensButton, GoodsChangeReason::Tournaments,
                                  GoodsChangeSubReason::TournamentEntryFee);
    };
    EXPECT_TRUE(spend(1).Result());
    // One ticket is left of two, so this opens the popup; the task stays open while it is shown
    // and gives false once it is closed.
    auto tooMany = spend(2);
    FrameLoop::Play(1);
    EXPECT_FALSE(tooMany.IsDone());
    popup->CloseWindow(true);
    FrameLoop::Play(1);
    EXPECT_FALSE(tooMany.Result());
    EXPECT_EQ(inventory.UserTickets(), 1);
    EXPECT_EQ(Problems(), "");
}
}
}
