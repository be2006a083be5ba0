#pragma once

#include "game.h"

// What every scene can hear. The project declares them.
namespace velmora
{
// The player put the game down, or came back.
struct AppInactiveSignal
{
    bool IsInactive = false;
};

// The lobby stands there, and nothing is loading any more.
struct LobbyInitializedSignal
{
};

// The player wants to play the next level, wherever they said so.
struct IPlayNextLevelSignal
{
};
struct LobbyWindowLaunchLevelClickedSignal : IPlayNextLevelSignal
{
};
struct LobbyLantrelWindowLaunchLevelClickedSignal : IPlayNextLevelSignal
{
};
struct NotEnoughStarsWindowSignalToPlayButtonClickedSignal : IPlayNextLevelSignal
{
};
}
