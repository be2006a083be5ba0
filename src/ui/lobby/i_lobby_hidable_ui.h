#pragma once

#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// A part of the lobby's interface that makes way while a room plays its own show.
class ILobbyHidableUIView
{
public:
    virtual ~ILobbyHidableUIView() = default;
    virtual Task<> AppearAsync(bool animate) = 0;
    virtual Task<> DisappearAsync(bool animate) = 0;
};

class ILobbyHidableUIPresenter
{
public:
    virtual ~ILobbyHidableUIPresenter() = default;
    // Null while it isn't open: then it takes no part.
    virtual ILobbyHidableUIView* HidableView() const = 0;
};
}
