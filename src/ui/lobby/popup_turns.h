#pragma once

#include "engine/container/container.h"
#include "engine/container/lifecycle.h"
#include "ui/lobby/i_lobby_screens.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// For what is shown in the lobby and in levels: it waits for its turn in the lobby's line, and comes at once where
// there is none. There is none on the tournaments' screen either.
class PopupTurns
{
public:
    using Step = LobbyInitializedActionsQueue::Step;

    PopupTurns(ILobbyScreens* screens, Lazy<LobbyInitializedActionsQueue> queue, CancellationToken lifetimeToken)
        : _screens(screens)
        , _queue(std::move(queue))
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Show(Step step, LobbyInitializedActionsQueue::Priority priority)
    {
        if (auto* line = Line())
            line->Enqueue(std::move(step), priority);
        else
            ShowAtOnce(step);
    }
    void ShowAtOnce(const Step& step) const { Forget(step(_lifetimeToken)); }
    // Null where there is none.
    LobbyInitializedActionsQueue* Line() const
    {
        return _screens && _screens->CurrentIndex() == LobbyScreenIds::Tournaments ? nullptr : _queue.TryGet();
    }

private:
    ILobbyScreens* _screens;
    Lazy<LobbyInitializedActionsQueue> _queue;
    CancellationToken _lifetimeToken;
};
}
