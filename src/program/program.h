#pragma once

#include "engine/outside/saved_values.h"
#include "engine/outside/session.h"
#include "engine/tasks/task.h"
#include "program/options.h"
#include "services/notification_center.h"

namespace velmora
{
class CommandLineTestLabManager;

// The game while it is open: whoever steps the frame loop plays it.
class Game
{
public:
    // `testLab` is there when a bot plays.
    explicit Game(const Options& options, CommandLineTestLabManager* testLab = nullptr);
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

// The game in its window, from the first frame to the last. The answer is the program's exit code.
int Play(const Options& options);
}
