#pragma once

namespace velmora
{
// Whether the player's next level is one for collecting coins.
struct BonusLevelLobbyModel
{
    bool IsBonusLevel = false;
};
}
