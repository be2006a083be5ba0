#pragma once

#include "engine/animation/skeleton.h"
#include "game.h"

namespace velmora
{
// Vodid, in a level or in a window, for clips to call.
class VodidSpineController : public Component
{
public:
    static void Describe(Fields<VodidSpineController>& fields);

    void SetAnimation(const std::string& animation);
    void PlayDelayedAnimation(const std::string& animation) { Forget(PlayDelayedAsync(animation)); }

private:
    Task<> PlayDelayedAsync(std::string animation);

    Ref<Skeleton> _spine;
    Ref<Skeleton> _spineUI;
    float _delay = 0.5f;
    bool _isUI = false;
};
}
