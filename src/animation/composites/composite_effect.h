#pragma once

#include "animation/stoppable_effect.h"

namespace velmora
{
// Several effects at once: a popup grows while it fades in and sounds. It ends with the longest of them, and then
// completes them all.
class CompositeEffect final : public ReplayableEffect, public ILoopedEffect, public IResettable
{
public:
    static void Describe(Fields<CompositeEffect>& fields);

    std::vector<Ref<Effect>>& Effects() { return _effects; }
    // The longest child's; their start delays don't count.
    float DurationSeconds() const override;
    Task<> PlayAsync(CancellationToken cancellationToken) override;
    void Complete() override;
    void Cancel() override;
    void Reset() override;

protected:
    void Awake() override;
    void OnDestroy() override;
    bool CanPlay() override;
    Task<> ActAsync(CancellationToken cancellationToken) override;

private:
    void ForChildren(void (Effect::*action)());

    std::vector<Ref<Effect>> _effects;
    bool _applyToChildEffects = true; // whether they loop as this one does
};
}
