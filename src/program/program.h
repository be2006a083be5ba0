#pragma once

#include "engine/outside/saved_values.h"
#include "engine/outside/session.h"
#include "engine/tasks/task.h"
#include "program/options.h"
#include "services/notification_center.h"

namespace velmora
{
// The game while it is open: whoever steps the frame loop plays it.
class Game
{
public:
    explicit Game(const Options& options);
    ~Game();
    Game(const Game&) = delete;
    Game& operator=(const Game&) = delete;

    // Fails when there is no first scene, without which there is no game.
    const Task<>& Opened() const { return _opened; }

private:
    static Task<> OpenFirstScene(std::string name);

    SavedValues _saved;
    Session _session;
    services::NotificationCenter _notifications;
    Task<> _opened;
};

// The game in its window, from the first frame to the last.
void Play(const Options& options);
}
