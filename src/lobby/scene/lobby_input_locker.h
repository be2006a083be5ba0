#pragma once

#include "engine/widgets/canvas_group.h"
#include "game.h"

#include <vector>

namespace velmora
{
// Keeps fingers off the lobby while a room plays its show. A switch, not a count: one unlock is enough.
class ILobbyInputLocker
{
public:
    virtual ~ILobbyInputLocker() = default;
    virtual void UnlockInput() = 0;
    virtual void LockInput() = 0;
};

class LobbyInputLocker : public ILobbyInputLocker
{
public:
    void UnlockInput() override { Switch(false); }
    void LockInput() override { Switch(true); }
    // From now on this part of the lobby takes part.
    void RegisterItem(CanvasGroup& item);

private:
    void Switch(bool isLocked);

    std::vector<Ref<CanvasGroup>> _lockableList;
    bool _isLocked = false;
};
}
