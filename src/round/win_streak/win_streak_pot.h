#pragma once

#include "animation/effect.h"

#include <vector>

namespace velmora
{
// The pot that a win streak fills with rewards for the next level. Each kind of it tells where the player comes from
// and what there is now: with a win the next reward falls in, with a loss all are gone.
class WinStreakPot : public Component
{
public:
    static void Describe(Fields<WinStreakPot>& fields);

protected:
    void Start() override;

private:
    void Show(int reward);

    int _before = 0;
    int _now = 0;
    // For a streak of 1, 2 and 3
    std::vector<Ref<SceneObject>> _rewards;
    std::vector<Ref<Effect>> _comingEffects;
    std::vector<Ref<Effect>> _goingEffects;
    // When it is a change
    Ref<Effect> _gainEffect;
    Ref<Effect> _lossEffect;
};
}
