#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/preferences/player_prefs_property.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// How often the player has shot, in all levels together: who has shot a lot gets to know the finer tools.
class UserShotsController : public IInitializable
{
public:
    UserShotsController(IPlayerPrefsRepository& preferences, IBubbleShooterController& shooter)
        : _userShots(preferences, "Hints.UserShots")
        , _shooter(shooter)
    {
    }

    int UserShots() const { return _userShots.Value(); }
    void SetUserShots(int shots) { _userShots.SetValue(shots); }
    void ResetShots() { SetUserShots(0); }

    void Initialize() override { _shooter.BubbleFiring.Add(this, &UserShotsController::OnBubbleFiring); }

private:
    void OnBubbleFiring(GridItemType) { SetUserShots(UserShots() + 1); }

    PlayerPrefsProperty<int> _userShots;
    IBubbleShooterController& _shooter;
};
}
