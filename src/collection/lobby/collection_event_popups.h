#pragma once

#include "collection/lobby/collection_event_progress_panel.h"
#include "collection/lobby/collection_steps_popup.h"
#include "economy/rewards/gift_presenter.h"

namespace velmora
{
// What there is to collect, and how much of it fills the first stage.
class CollectionEventIntroPopup : public BaseWindow
{
public:
    static void Describe(Fields<CollectionEventIntroPopup>& fields);
    void SetText(int toCollect);

private:
    Ref<Label> _text; // none where the template says all
};

class CollectionEventIntroPopupPresenter
    : public CollectionEventWindowPresenter<BaseWindowPresenter<CollectionEventIntroPopup>>
{
public:
    CollectionEventIntroPopupPresenter(UIFrame& frame, const CollectionEventKind& kind,
                                       const CollectionEventModel& event);

protected:
    void InitView() override { View()->SetText(_event.GetRequiredForStage(_event.GetCurrentStage())); }

private:
    const CollectionEventModel& _event;
};

class CollectionEventGiftPresenter : public CollectionEventWindowPresenter<GiftPresenter>
{
public:
    std::string OpeningSound() const override { return _openingSound; }

protected:
    CollectionEventGiftPresenter(const GiftParts& parts, const CollectionEventKind& kind, std::string windowId,
                                 std::string openingSound);

private:
    std::string _openingSound;
};

// Stages are full.
class CollectionEventRewardPopupPresenter : public CollectionEventGiftPresenter
{
public:
    CollectionEventRewardPopupPresenter(const GiftParts& parts, const CollectionEventKind& kind);
};

// All of them are: the grand prize.
class CollectionEventCongratsPresenter : public CollectionEventGiftPresenter
{
public:
    CollectionEventCongratsPresenter(const GiftParts& parts, const CollectionEventKind& kind);
};

// The time is over: coins for what was collected.
class CollectionEventEndPopupPresenter : public CollectionEventGiftPresenter
{
public:
    CollectionEventEndPopupPresenter(const GiftParts& parts, const CollectionEventKind& kind);
};

// All that the event opens in the lobby, with the bar in each that has a place for it.
struct CollectionEventPopups : IInitializable
{
    CollectionEventPopups(CollectionEventIntroPopupPresenter& intro, CollectionEventRewardPopupPresenter& reward,
                          CollectionEventCongratsPresenter& congrats, CollectionEventEndPopupPresenter& end,
                          CollectionStepsPresenter& steps, CollectionEventPopupProgressPresenter& progress,
                          CollectionEventPopupFullProgressPresenter& fullProgress)
        : Intro(intro)
        , Reward(reward)
        , Congrats(congrats)
        , End(end)
        , Steps(steps)
        , _progress(progress)
        , _fullProgress(fullProgress)
    {
    }
    void Initialize() override;

    CollectionEventIntroPopupPresenter& Intro;
    CollectionEventRewardPopupPresenter& Reward;
    CollectionEventCongratsPresenter& Congrats;
    CollectionEventEndPopupPresenter& End;
    CollectionStepsPresenter& Steps;

private:
    CollectionEventPopupProgressPresenter& _progress;
    CollectionEventPopupFullProgressPresenter& _fullProgress;
};
}
