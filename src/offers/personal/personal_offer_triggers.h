/*
 * Brings the moments at which an offer may appear to one place that decides and shows. The lobby
 * and shop controllers merely name a trigger; the processor asks the model for an offer, waits for
 * a turn if there is a line, and hands the offer to the activity. Both controllers let the task
 * run without waiting for its answer.
 */
#pragma once

#include "economy/shop/payment_page/payment_page_window.h"
#include "foundation/scenes/scene_loader.h"
#include "offers/personal/i_personal_offer_trigger_processor.h"
#include "offers/personal/personal_offer_activity_controller.h"

namespace velmora
{
class PersonalOfferTriggerProcessor : public IPersonalOfferTriggerProcessor
{
public:
    PersonalOfferTriggerProcessor(PersonalOfferModel& model, PersonalOfferActivityController& activity,
                                  PopupTurns& turns, CancellationToken lifetimeToken)
        : _model(model)
        , _activity(activity)
        , _turns(turns)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    // True means that an offer was found and its turn is over. It can be true with nothing shown,
    // if the offer went on cooldown while it waited. Offers of another type than Purchase give
    // false.
    Task<bool> TryShowAsync(PersonalOfferTriggerType trigger) override;

private:
    // Checks the cooldown again, then notes the start and the level before the popup opens.
    Task<> ShowPopupAsync(PersonalOfferConfigVo offer, CancellationToken token);

    PersonalOfferModel& _model;
    PersonalOfferActivityController& _activity;
    PopupTurns& _turns;
    // Ends the wait in the line, and the popup where there is no line.
    CancellationToken _lifetimeToken;
};

// Whoever comes into the lobby may find an offer there.
class PersonalOfferLobbyTriggersController : public IInitializable
{
public:
    PersonalOfferLobbyTriggersController(IPersonalOfferTriggerProcessor& offers,
                                         const PreviousSceneModel& previousScene)
        : _offers(offers)
        , _previousScene(previousScene)
    {
    }
    void Initialize() override;

private:
    // Init gives Login and Level gives BackToLobby; after another scene there is no trigger and no
    // offer is tried.
    std::optional<PersonalOfferTriggerType> GetTriggerByPrevScene() const;

    IPersonalOfferTriggerProcessor& _offers;
    const PreviousSceneModel& _previousScene;
};

// And whoever leaves the shop.
class PersonalOfferStoreClosedTriggerController : public IInitializable
{
public:
    PersonalOfferStoreClosedTriggerController(IPersonalOfferTriggerProcessor& offers, PaymentPageWindowPresenter& shop)
        : _offers(offers)
        , _shop(shop)
    {
    }
    void Initialize() override
    {
        _shop.CloseButtonClicked.Add(this, &PersonalOfferStoreClosedTriggerController::OnShopClosed);
    }

private:
    void OnShopClosed() { Forget(_offers.TryShowAsync(PersonalOfferTriggerType::StoreClosed)); }

    IPersonalOfferTriggerProcessor& _offers;
    PaymentPageWindowPresenter& _shop;
};
}
