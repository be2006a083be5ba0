/*
 * Declares the album's tutorial parts in pairs: a small data type that Describe exposes to the
 * tutorial's data, and a controller or presenter that acts on it. Conditions say when a tutorial
 * may go on, and steps say what it then shows. The steps add no fields of their own to LessonStep.
 */
#pragma once

#include "albums/packs/album_collections_pack_sources.h"
#include "albums/reveal/album_collections_cards_reveal_popup_presenter.h"
#include "lobby/tutorials/lobby_step.h"
#include "lobby/tutorials/window_conditions.h"

namespace velmora
{
// ---- When

// There is an album to fill as the player comes into the lobby.
struct AlbumCollectionsEventIsActiveCondition
{
    // The condition has no settings, so there are no fields to describe.
    static void Describe(Fields<AlbumCollectionsEventIsActiveCondition>&) {}
};

// The model is read once, in Initialize. An event that becomes active later does not reach this
// condition, as nothing is subscribed.
class AlbumCollectionsEventIsActiveConditionController : public ConditionController, public IInitializable
{
public:
    explicit AlbumCollectionsEventIsActiveConditionController(const AlbumCollectionsActiveEventModel& activeEvent)
        : _activeEvent(activeEvent)
    {
    }
    void Initialize() override;

private:
    const AlbumCollectionsActiveEventModel& _activeEvent;
};

struct AlbumCollectionsFirstTimePackReceivedCondition
{
    static void Describe(Fields<AlbumCollectionsFirstTimePackReceivedCondition>&) {}
};

class AlbumCollectionsFirstTimePackReceivedConditionController : public ConditionController, public IInitializable
{
public:
    explicit AlbumCollectionsFirstTimePackReceivedConditionController(AlbumCollectionsFtueModel& firstTime)
        : _firstTime(firstTime)
    {
    }
    void Initialize() override;

private:
    // Not const, unlike the model of the condition above, because the controller adds a handler to
    // its event.
    AlbumCollectionsFtueModel& _firstTime;
};

// Has no controller class of its own: the registration pairs it with the generic window condition,
// given the main popup's presenter.
struct AlbumCollectionsMainPopupOpenedCondition
{
    static void Describe(Fields<AlbumCollectionsMainPopupOpenedCondition>&) {}
};

// ---- What

// Leads to the album's icon, once its packs are open.
struct PresentAlbumCollectionsButtonTutorialStep : LessonStep
{
    // Passing on the base's fields is needed, since the presenter reads ViewTemplate and
    // MessageText from the step.
    static void Describe(Fields<PresentAlbumCollectionsButtonTutorialStep>& fields) { fields.Of<LessonStep>(); }
};

class PresentAlbumCollectionsButtonTutorialStepPresenter
    : public LobbyStepPresenter<PresentAlbumCollectionsButtonTutorialStep, AlbumCollectionsEventStatusPanelPresenter>
{
public:
    // The status panel goes to the base class, which offers it as the thing shown; only the reveal
    // presenter is kept here, for the extra wait.
    PresentAlbumCollectionsButtonTutorialStepPresenter(PresentAlbumCollectionsButtonTutorialStep step, UIFrame& frame,
                                                       AlbumCollectionsEventStatusPanelPresenter& statusPanel,
                                                       AlbumCollectionsCardsRevealPopupPresenter& reveal)
        : LobbyStepPresenter(std::move(step), frame, statusPanel)
        , _reveal(reveal)
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    AlbumCollectionsCardsRevealPopupPresenter& _reveal;
};

// Shows where the album tells how it works.
struct PresentAlbumCollectionsMainPopupInfoButtonTutorialStep : LessonStep
{
    static void Describe(Fields<PresentAlbumCollectionsMainPopupInfoButtonTutorialStep>& fields)
    {
        fields.Of<LessonStep>();
    }
};

// Needs nothing beyond what the base takes, so it inherits the constructors.
class PresentAlbumCollectionsMainPopupInfoButtonTutorialStepPresenter
    : public LobbyStepPresenter<PresentAlbumCollectionsMainPopupInfoButtonTutorialStep,
                                AlbumCollectionsMainPopupPresenter>
{
public:
    using LobbyStepPresenter::LobbyStepPresenter;
    Task<> PresentAsync(CancellationToken token) override;
};
}
