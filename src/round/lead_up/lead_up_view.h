#pragma once

#include "engine/animation/skeleton.h"
#include "game.h"
#include "grid/bubble_dynamic_utils.h"

namespace velmora
{
// The character that wants to get to the top.
class LeadUpView : public Component
{
public:
    static void Describe(Fields<LeadUpView>& fields);
    void Construct(const IBubbleDynamicUtils& positions) { _positions = &positions; }

    // Flies by way of these cells to the last of them.
    Task<> MoveTo(std::vector<Vec2Int> pathToTop);
    void PlayVictoryAnimation();

private:
    Ref<Skeleton> _character;
    std::string _flyStartAnimationName = "Flying start";
    std::string _idleAnimationName = "Idle";
    std::string _flyingIdleAnimationName = "Flying idle";
    std::string _victoryAnimationName = "Victory";

    const IBubbleDynamicUtils* _positions = nullptr;
    bool _isCelebrating = false;
};
}
