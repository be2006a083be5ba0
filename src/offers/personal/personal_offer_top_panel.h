#pragma once

#include "lobby/icons/event_icon_presenter.h"
#include "offers/personal/personal_offer_activity_controller.h"

namespace velmora
{
// The way back to an offer that the player has closed.
class PersonalOfferTopPanelItem : public EventIcon
{
public:
    static void Describe(Fields<PersonalOfferTopPanelItem>& fields);

    void Show(const PersonalOfferConfigVo& offer);
    // Its time is up, whether or not the player sees it run.
    Countdown& RunEnd() const { return *_runEnd; }

private:
    Ref<Image> _picture;
    Ref<Label> _percentage;
    Ref<Label> _offerName;
    Ref<Countdown> _runEnd;
};

// Keeps the dearest of the running offers beside the room, until it ends or is bought.
class PersonalOfferTopPanelPresenter : public EventIconPresenter<PersonalOfferTopPanelItem>, public IInitializable
{
public:
    PersonalOfferTopPanelPresenter(UIFrame& frame, LobbyTopIconsController& icons, PersonalOfferModel& model,
                                   PersonalOfferActivityController& activity, LobbyInitializedActionsQueue& queue)
        : EventIconPresenter(frame, icons, "PersonalOfferTopPanelItem", FeatureTopPanel::PersonalOffer, Side::Right)
        , _model(model)
        , _activity(activity)
        , _queue(queue)
    {
    }
    void Initialize() override;

protected:
    void InitView() override;

private:
    void OnFlowEnded(const PersonalOfferConfigVo& offer);
    void OnOfferBought(const PersonalOfferConfigVo& offer);
    Task<> ShowAsync();
    void ActivateLobbyIcon(const PersonalOfferConfigVo& offer);
    void OnClicked();
    void Remove();

    PersonalOfferModel& _model;
    PersonalOfferActivityController& _activity;
    LobbyInitializedActionsQueue& _queue;
    std::optional<PersonalOfferConfigVo> _shown;
    std::optional<int> _currentPriority; // never lower again while the player is here
};
}
