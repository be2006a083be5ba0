/*
 * Ties the start of the lobby to the scenario of the session. Whether the scenario has begun is
 * kept in the lab object and not here, so that the controller of a later lobby sees it too. The
 * scenario object must outlive this controller, since its run goes on after the lobby.
 */
#pragma once

#include "engine/screens/ui_frame.h"
#include "lobby/daily_bonus/daily_bonus_model.h"
#include "tools/bots/session/test_lab_scenario.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// Nobody taps the screen when a scenario is played: takes today's gift, closes what the first lobby shows, and begins.
class AutomatedTestLobbyController : public IInitializable
{
public:
    AutomatedTestLobbyController(CancellationToken lifetimeToken, CommandLineTestLabManager& lab,
                                 TestLabScenario& scenario, const LobbyInitializedActionsQueue& queue,
                                 DailyBonusModel* dailyBonus, UIFrame& frame)
        : _lifetimeToken(std::move(lifetimeToken))
        , _lab(lab)
        , _scenario(scenario)
        , _queue(queue)
        , _dailyBonus(dailyBonus)
        , _frame(frame)
    {
    }
    void Initialize() override;

private:
    Task<> RunAutomatedScenarioAsync();
    Task<> CollectDailyBonusAsync();
    Task<> WaitForLobbyInitializationAsync();

    // Passed to the waits of this class, but not to the scenario's run.
    CancellationToken _lifetimeToken;
    CommandLineTestLabManager& _lab;
    TestLabScenario& _scenario;
    const LobbyInitializedActionsQueue& _queue;
    // May be null, and then no bonus is collected.
    DailyBonusModel* _dailyBonus;
    UIFrame& _frame;
};
}
