#pragma once

#include "engine/tasks/task.h"
#include "foundation/invocation/deferred_invocation.h"

namespace velmora
{
// Runs the level: it can be heard at every step, and held or turned back at three of them.
class IBubbleLevelController
{
public:
    virtual ~IBubbleLevelController() = default;

    Event<> LevelInitialized;                    // the shots are set, the grid is there
    Event<IDeferredInvocation&> LevelFailing;    // hold it to offer a rescue, cancel it when the rescue worked
    Event<> LevelFailingCancelled;               // play goes on
    Event<> LevelFailed;                         // for good
    Event<> LevelStartFailing;                   // before LevelFailing, when the failure has sunk in
    Event<IDeferredInvocation&> LevelIntroduced; // hold it to show something before play begins
    Event<> LevelIntroStarted;
    Event<IDeferredInvocation&> LevelSucceeding; // hold it to celebrate; cancel it when the win is not to count
    Event<> LevelWon; // in the same moment, when all are ready to celebrate: book it now, a game may end at any time

    virtual bool IsInitialized() const = 0;
    virtual Task<> StartLevelAsync() = 0;
    // Looks whether the level is won, lost or still open, and acts on it.
    virtual Task<> InvalidateStateAsync() = 0;
    // One lock of the controller's own.
    virtual void LockInteraction() = 0;
    virtual void UnlockInteraction() = 0;
};

// A part of the level that begins its work when the grid is there. They are started in the order of their binding.
class ILevelInitializable
{
public:
    virtual ~ILevelInitializable() = default;
    virtual void InitializeLevel() = 0;
};
}
