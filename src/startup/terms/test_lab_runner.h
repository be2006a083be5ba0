/*
 * Declares the runner that takes an automated test from the launch to the lobby. It only reads the
 * init model, the user and the popup's presenter; what it reports goes to the lab.
 */
#pragma once

#include "account/user_model.h"
#include "startup/terms/terms_and_conditions_popup_presenter.h"
#include "tools/bots/session/command_line_test_lab_manager.h"

namespace velmora
{
// A scenario also plays where nobody has played before: agrees to the terms, as a new player does.
class TestLabRunner : public IInitializable
{
public:
    TestLabRunner(CommandLineTestLabManager& lab, const IInitModel& initModel,
                  const TermsAndConditionsPopupPresenter& terms, const IUserModel& user,
                  const UserInitialisationModel& userInitialisation)
        : _lab(lab)
        , _initModel(initModel)
        , _terms(terms)
        , _user(user)
        , _userInitialisation(userInitialisation)
    {
    }
    // Starts the scenario and doesn't wait for it, so the rest of the start goes on meanwhile. The
    // runner and all it refers to must outlive that task.
    void Initialize() override { Forget(RunAutomatedScenarioAsync()); }

private:
    Task<> RunAutomatedScenarioAsync();
    Task<> AcceptTermsAndConditionsScenarioAsync();

    CommandLineTestLabManager& _lab;
    const IInitModel& _initModel;
    const TermsAndConditionsPopupPresenter& _terms;
    const IUserModel& _user;
    const UserInitialisationModel& _userInitialisation;
};
}
