/*
 * Plays the change from `_before` to `_now` once, when the pot starts: first reward by reward,
 * then for the pot as a whole.
 */
#include "round/win_streak/win_streak_pot.h"

namespace velmora
{
namespace
{
const RegisterComponent<WinStreakPot> WinStreakPotRegistered;
}

void WinStreakPot::Describe(Fields<WinStreakPot>& fields)
{
    // The effects share the indexes of the rewards, so their lists must be as long.
    fields("before", &WinStreakPot::_before)("now", &WinStreakPot::_now)("rewards", &WinStreakPot::_rewards);
    fields("comingEffects", &WinStreakPot::_comingEffects)("goingEffects", &WinStreakPot::_goingEffects);
    fields("gainEffect", &WinStreakPot::_gainEffect)("lossEffect", &WinStreakPot::_lossEffect);
}

void WinStreakPot::Start()
{
    for (int reward = 0; reward < std::ssize(_rewards); reward++)
        Show(reward);
    if (_now > _before)
        _gainEffect->Play();
    else if (_now < _before)
        _lossEffect->Play();
}

void WinStreakPot::Show(int reward)
{
    bool wasThere = reward < _before, isThere = reward < _now;
    // A lost reward is still active, or its going effect would have nothing to show. From 1 to 2,
    // reward 0 stands ready and reward 1 falls in.
    _rewards[reward]->SetActive(wasThere || isThere);
    if (wasThere)
        _comingEffects[reward]->Complete();
    else if (isThere)
        _comingEffects[reward]->Play();
    if (wasThere && !isThere)
        _goingEffects[reward]->Play();
}
}
