#pragma once

#include "economy/lives/refill_lives_window_presenter.h"
#include "round/scene/level_scene_loader.h"

namespace velmora
{
// A level needs a life. Somebody without any is offered some.
class LevelStartCommand : public ILevelStartCommand
{
public:
    LevelStartCommand(const ILivesModel& lives, IRefillLivesWindowController& refillWindow)
        : _lives(lives)
        , _refillWindow(refillWindow)
    {
    }

    bool CanStart() const override { return _lives.UserLives() > 0 || _lives.IsLivesUnlimited(); }
    bool TryStart() override
    {
        if (CanStart())
            return true;
        Forget(OfferLivesAsync());
        return false;
    }

private:
    // A window that can't open counts as one that the player has closed.
    Task<> OfferLivesAsync()
    {
        if (!co_await _refillWindow.OpenRefillLivesAsync())
            _refillWindow.RefillCanceled();
    }

    const ILivesModel& _lives;
    IRefillLivesWindowController& _refillWindow;
};
}
