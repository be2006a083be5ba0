#pragma once

#include "collection/lobby/collection_event_popups.h"
#include "collection/lobby/collection_event_prizes.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// The bar in the lobby. As long as it is there, the icons beside the room stand lower.
class CollectionEventLobbyPanel
{
public:
    CollectionEventLobbyPanel(CollectionEventProgressPresenter& panel, LobbyTopIconsController& icons,
                              LobbyScreensPresenter& screens, LobbyInitializedActionsQueue& queue, UIFrame& frame)
        : Presenter(panel)
        , _icons(icons)
        , _screens(screens)
        , _queue(queue)
        , _frame(frame)
    {
        panel.PanelClosed.Add(&icons, &LobbyTopIconsController::MoveColumnsBack);
    }

    CollectionEventProgressPresenter& Presenter;

    // Until the player looks at the room.
    Task<> WaitUntilInViewAsync(CancellationToken token) const;
    // Until the player has closed what they opened.
    Task<> WaitUntilFreeAsync(CancellationToken token) const;
    Task<> ShowAsync();
    // Ends when it has gone.
    Task<> HideAsync();

private:
    LobbyTopIconsController& _icons;
    LobbyScreensPresenter& _screens;
    LobbyInitializedActionsQueue& _queue;
    Ref<UIFrame> _frame;
};

// Leads the player through the event in the lobby: what the last level brought runs into the bar, full stages are paid,
// and when all are full or the time is over the event ends. Nothing of that is lost when it can't be shown, or when the
// player leaves before it was.
class CollectionEventLobbyProgressController : public IInitializable
{
public:
    CollectionEventLobbyProgressController(CollectionEventModel& event, ActiveCollectionEventModel& activeEvent,
                                           CollectionEventLobbyPanel& panel, CollectionEventPopups& popups,
                                           CollectionEventPrizes& prizes, ILobbyInputLocker& inputLocker,
                                           ISceneLoader& sceneLoader)
        : _event(event)
        , _activeEvent(activeEvent)
        , _panel(panel)
        , _popups(popups)
        , _prizes(prizes)
        , _inputLocker(inputLocker)
        , _sceneLoader(sceneLoader)
    {
    }

    // Who leaves the lobby before it was shown has it all the same.
    void Initialize() override { _sceneLoader.Executing.Add(&_prizes, &CollectionEventPrizes::CollectLevel); }
    // Steps of the lobby's line.
    Task<> OnLobbyInitializedQueued(CancellationToken token);
    Task<> ShowIntroAsync(CancellationToken token);
    void ShowSteps() { Forget(_popups.Steps.TryInstantiateAndOpenWindowAsync()); }
    // Once: with all stages full the grand prize, else coins for what there is.
    Task<> SettleAsync(CancellationToken token);

private:
    Task<> CollectLevelAsync(CancellationToken token);

    CollectionEventModel& _event;
    ActiveCollectionEventModel& _activeEvent;
    CollectionEventLobbyPanel& _panel;
    CollectionEventPopups& _popups;
    CollectionEventPrizes& _prizes;
    ILobbyInputLocker& _inputLocker;
    ISceneLoader& _sceneLoader;
};

// Lets the player join, and puts what there is to see into the lobby's line.
class CollectionEventController : public IInitializable
{
public:
    CollectionEventController(CollectionEventModel& event, ActiveCollectionEventModel& activeEvent,
                              CollectionEventLobbyProgressController& progress, CollectionEventLobbyPanel& panel,
                              LobbyInitializedActionsQueue& queue, const ISceneLoaderHistory& scenes,
                              SignalBus& signals)
        : _event(event)
        , _activeEvent(activeEvent)
        , _progress(progress)
        , _panel(panel)
        , _queue(queue)
        , _scenes(scenes)
        , _signals(signals)
    {
    }

    void Initialize() override;

private:
    using Step = Task<> (CollectionEventLobbyProgressController::*)(CancellationToken token);
    using Priority = LobbyInitializedActionsQueue::Priority;

    void Enqueue(Step step, Priority priority);
    void TryJoin();
    bool ShouldIntroduce() const;
    void OnLobbyInitialized(const LobbyInitializedSignal&);
    void OnActivated();
    void OnDeactivated() { Forget(_panel.HideAsync()); }
    void OnPanelButtonClicked(bool isActive);

    CollectionEventModel& _event;
    ActiveCollectionEventModel& _activeEvent;
    CollectionEventLobbyProgressController& _progress;
    CollectionEventLobbyPanel& _panel;
    LobbyInitializedActionsQueue& _queue;
    const ISceneLoaderHistory& _scenes;
    SignalBus& _signals;
};
}
