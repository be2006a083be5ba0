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

    bool TryStart() override
    {
        if (_lives.UserLives() > 0 || _lives.IsLivesUnlimited())
            return true;
        Forget(_refillWindow.OpenRefillLivesAsync());
        return false;
    }

private:
    const ILivesModel& _lives;
    IRefillLivesWindowController& _refillWindow;
};
}
