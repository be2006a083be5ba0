/*
 * Ties tutorial conditions and steps to the classes that run them, then implements those classes.
 * Conditions check their model in Initialize and call Reach when they are met. Steps wait until
 * the thing they point at is on screen, build a lesson from the step's template and text, and show
 * it with a wait for the click on that button.
 */
#include "albums/tutorials/album_tutorial_parts.h"

#include "engine/tasks/waits.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
// Nothing reads these objects by name; constructing them is their whole use. The template
// arguments pair the data with its controller or presenter.
const RegisterTutorialPart<AlbumCollectionsEventIsActiveCondition, AlbumCollectionsEventIsActiveConditionController>
    AlbumCollectionsEventIsActiveConditionRegistered;
const RegisterTutorialPart<AlbumCollectionsFirstTimePackReceivedCondition,
                           AlbumCollectionsFirstTimePackReceivedConditionController>
    AlbumCollectionsFirstTimePackReceivedConditionRegistered;
const RegisterTutorialPart<AlbumCollectionsMainPopupOpenedCondition,
                           GenericWindowOpenedConditionController<AlbumCollectionsMainPopupPresenter>>
    AlbumCollectionsMainPopupOpenedConditionRegistered;
const RegisterTutorialPart<PresentAlbumCollectionsButtonTutorialStep,
                           PresentAlbumCollectionsButtonTutorialStepPresenter>
    PresentAlbumCollectionsButtonTutorialStepRegistered;
const RegisterTutorialPart<PresentAlbumCollectionsMainPopupInfoButtonTutorialStep,
                           PresentAlbumCollectionsMainPopupInfoButtonTutorialStepPresenter>
    PresentAlbumCollectionsMainPopupInfoButtonTutorialStepRegistered;
}

void AlbumCollectionsEventIsActiveConditionController::Initialize()
{
    if (_activeEvent.IsActive())
        Reach();
}

void AlbumCollectionsFirstTimePackReceivedConditionController::Initialize()
{
    // When the pack has already come there may be no further change to hear of, so the condition
    // is reached at once and no subscription is made.
    if (_firstTime.IsFirstTimePackReceived())
        return Reach();
    _firstTime.FirstTimePackReceivedValueChanged.Add(this, [this] { Reach(); });
}

Task<> PresentAlbumCollectionsButtonTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    co_await WaitPanelOpenedAsync(_shown, token);
    // The reveal window would cover the icon, so the step waits for it to be gone or not on its
    // way before it waits for the lobby.
    co_await WaitUntil([this] { return !_reveal.IsWindowOpenOrOpening(); }, token);
    co_await _lessons.WaitForLobbyAsync(token);
    // The view is fetched after all the waits, as it may have gone during them. An empty one ends
    // the step instead of being pointed at.
    Ref<EventIcon> icon = _shown.View();
    if (!icon)
        throw LessonLeft();
    auto lesson = _lessons.Create(_step.ViewTemplate, _step.MessageText);
    lesson->PointAt(icon->Button().Object());
    co_await _lessons.ShowAsync(lesson, WaitForEvent(icon->Button().Clicked, token), token);
}

Task<> PresentAlbumCollectionsMainPopupInfoButtonTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    Ref<AlbumCollectionsMainPopup> popup = co_await WaitWindowOpenedAsync(_shown, token);
    // It is still growing.
    co_await Delay(0.5, token);
    // The window can close during the half second's delay, so the reference is tested only after
    // it.
    if (!popup)
        throw LessonLeft();
    auto lesson = _lessons.Create(_step.ViewTemplate, _step.MessageText);
    lesson->PointAt(popup->InfoButton().Object());
    co_await _lessons.ShowAsync(lesson, WaitForEvent(popup->InfoButton().Clicked, token), token);
}
}
