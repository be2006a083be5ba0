#pragma once

#include "engine/tweens/tween.h"

namespace engine
{
namespace detail
{
class SequenceState;
}

// Tweens one after another and side by side, as one. It belongs to whom its callbacks need.
//
//     Sequence(*this).Wait(0.1f).Append(Move(star, to, 0.4f)).Join(Fade(glow, 0, 0.2f)).Call([this] { Land(); });
class Sequence : public Tween
{
public:
    explicit Sequence(const TweenOwner& owner);

    // After all that is in it so far.
    Sequence Append(const Tween& tween) const;
    Sequence Wait(float seconds) const;
    Sequence Call(std::move_only_function<void()> callback) const;
    // Beginning with what was added last.
    Sequence Join(const Tween& tween) const;
    Sequence Insert(float at, const Tween& tween) const;

private:
    detail::SequenceState& State() const;
};
}
