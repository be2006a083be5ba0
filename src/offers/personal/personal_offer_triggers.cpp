#include "offers/personal/personal_offer_triggers.h"

namespace velmora
{
Task<bool> PersonalOfferTriggerProcessor::TryShowAsync(PersonalOfferTriggerType trigger)
{
    auto offer = _model.GetFirstActiveOffer(trigger);
    if (!offer || offer->PersonalOfferType != PersonalOfferType::Purchase)
        co_return false;
    if (auto* line = _turns.Line())
    {
        line->Enqueue([this, offer](CancellationToken token) { return ShowPopupAsync(*offer, std::move(token)); },
                      LobbyInitializedActionsQueue::PersonalOffer);
        co_await line->WaitUntilExecuted(_lifetimeToken);
    }
    else
        co_await ShowPopupAsync(*offer, _lifetimeToken);
    co_return true;
}

// Its time runs from now on, not from when it came into the line.
Task<> PersonalOfferTriggerProcessor::ShowPopupAsync(PersonalOfferConfigVo offer, CancellationToken token)
{
    // It may have run out there, or what was paid for it in an earlier run of the game has come.
    if (_model.IsOnCooldown(offer))
        co_return;
    _model.TrySetStartDate(offer);
    _model.TryMarkCurrentLevelAsPresented(offer);
    co_await _activity.ShowPopupAsync(std::move(offer), std::move(token));
}

void PersonalOfferLobbyTriggersController::Initialize()
{
    if (auto trigger = GetTriggerByPrevScene())
        Forget(_offers.TryShowAsync(*trigger));
}

std::optional<PersonalOfferTriggerType> PersonalOfferLobbyTriggersController::GetTriggerByPrevScene() const
{
    if (_previousScene.PrevSceneName == SceneNames::Init)
        return PersonalOfferTriggerType::Login;
    if (_previousScene.PrevSceneName == SceneNames::Level)
        return PersonalOfferTriggerType::BackToLobby;
    return {};
}
}
