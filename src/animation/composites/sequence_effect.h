#pragma once

#include "animation/stoppable_effect.h"

namespace velmora
{
// Effects one after another. Of those that take too long, or never end, it waits for a while only.
class SequenceEffect final : public StoppableEffect, public IResettable
{
public:
    struct TimeoutEffect
    {
        Ref<velmora::Effect> Effect;
        // For so long it lasts, whether the effect takes more or less; with 0 until the effect has ended, or been
        // through once when it loops.
        float TimeoutSeconds = 0;

        static void Describe(Fields<TimeoutEffect>& fields);
    };

    static void Describe(Fields<SequenceEffect>& fields);

    // As it was when this effect was first active.
    float DurationSeconds() const override { return _duration; }
    void Complete() override;
    void Cancel() override;
    void Reset() override;

protected:
    void Awake() override;
    // Another play runs beside the first.
    bool CanPlay() override { return true; }
    Task<> ActAsync(CancellationToken cancellationToken) override;

private:
    void ForChildren(void (Effect::*action)());

    std::vector<TimeoutEffect> _effects;
    float _duration = 0;
};
}
