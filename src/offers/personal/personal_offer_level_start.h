/*
 * Holds back the launch of a level while an offer is made: a click on the launch button takes a
 * lock, and the lock is released once the offer's task is done.
 */
#pragma once

#include "engine/tasks/waits.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "offers/personal/i_personal_offer_trigger_processor.h"

namespace velmora
{
// An offer before the next level. The level comes after it, whatever becomes of the offer.
class PersonalOfferLevelStartTriggerController : public IInitializable
{
public:
    PersonalOfferLevelStartTriggerController(IPersonalOfferTriggerProcessor& offers, LobbyBottomPanelPresenter& panel)
        : _offers(offers)
        , _panel(panel)
    {
    }
    void Initialize() override
    {
        _panel.LaunchLevelClicked.Add(this, &PersonalOfferLevelStartTriggerController::OnLaunchLevelClicked);
    }

private:
    // The lock is taken before the first wait, as the reference to the launch may not outlive the
    // event.
    void OnLaunchLevelClicked(IDeferredInvocation& launch) { Forget(OfferAsync(launch.Lock())); }
    Task<> OfferAsync(Disposable hold)
    {
        // The result is ignored, since the launch goes on with or without an offer.
        co_await Attempt("An offer is made before a level", _offers.TryShowAsync(PersonalOfferTriggerType::LevelStart));
        hold.Dispose();
    }

    IPersonalOfferTriggerProcessor& _offers;
    LobbyBottomPanelPresenter& _panel;
};
}
