/*
 * Plays the start of the game without a person: agrees to the terms if need be, waits until the
 * user is known, then until the lab's scenario has started. Each wait has its own limit and
 * message, and each stage leaves a line in the results.
 */
#include "startup/terms/test_lab_runner.h"

#include "tools/bots/patience.h"

namespace velmora
{
namespace
{
constexpr double SecondsForTerms = 60;
constexpr double SecondsForUser = 60;
constexpr double SecondsForLobby = 120;
}

Task<> TestLabRunner::RunAutomatedScenarioAsync()
{
    try
    {
        _lab.LogToResults("Init test");
        if (!_initModel.IsTermsAndConditionsAgreed())
        {
            _lab.LogToResults("Start AcceptTermsAndConditionsScenarioAsync");
            co_await AcceptTermsAndConditionsScenarioAsync();
            _lab.LogToResults("Finished AcceptTermsAndConditionsScenarioAsync");
        }
        co_await WaitPatiently([this] { return _userInitialisation.IsInitialised; }, SecondsForUser,
                               "Nobody knows who plays");
        _lab.LogToResults("AB group: " + _user.UserABGroup().value_or(""));
        co_await WaitPatiently([this] { return _lab.IsScenarioStarted; }, SecondsForLobby, "The lobby doesn't open");
        _lab.LogToResults("Finished PlayLobbyIntroPopupAsync");
        co_return;
    }
    catch (const OperationCancelled&)
    {
        // Being cancelled is no failure of the test, so it passes on without aborting the run.
        throw;
    }
    catch (...)
    {
        _lab.AbortTestRun("Failed initiating test lab: " + Describe(std::current_exception()));
    }
}

Task<> TestLabRunner::AcceptTermsAndConditionsScenarioAsync()
{
    // The condition also acts: each check clicks the button while the popup is open, until the
    // model says agreed. Before the popup exists its view is null.
    return WaitPatiently(
        [this]
        {
            if (auto popup = _terms.View(); popup && popup->IsWindowOpen())
                popup->OkButton()->Click();
            return _initModel.IsTermsAndConditionsAgreed();
        },
        SecondsForTerms, "The terms of use aren't shown");
}
}
