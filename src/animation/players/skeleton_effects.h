#pragma once

#include "animation/stoppable_effect.h"
#include "engine/animation/skeleton.h"

namespace velmora
{
// Tells a character's skeleton something. Play() begins anew when it plays already, and whatever ends the effect, the
// skeleton goes on.
class SkeletonEffect : public ReplayableEffect
{
public:
    static void Describe(Fields<SkeletonEffect>& fields);

    float DurationSeconds() const override { return _durationSeconds; }
    void Play() override;

protected:
    bool CanPlay() override;
    Task<> ActAsync(CancellationToken cancellationToken) override;
    virtual void Act(Skeleton& skeleton, int track) const = 0;

private:
    Ref<Skeleton> _skeletonAnimation;
    int _trackIndex = 0;
    float _durationSeconds = 1;
};

// Back to how it was drawn.
class SpineResetAnimationEffect final : public SkeletonEffect
{
public:
    static void Describe(Fields<SpineResetAnimationEffect>& fields);

protected:
    void Act(Skeleton& skeleton, int track) const override;
};

class SpineSetAnimationEffect final : public SkeletonEffect
{
public:
    static void Describe(Fields<SpineSetAnimationEffect>& fields);

    // The authored duration is in the animation's own time.
    float DurationSeconds() const override { return SkeletonEffect::DurationSeconds() / TimeScale(); }

protected:
    void Act(Skeleton& skeleton, int track) const override;

private:
    float TimeScale() const { return std::max(_timeScale, 0.01f); }

    std::string _animationName;
    bool _loop = false;
    float _timeScale = 1;
};
}
