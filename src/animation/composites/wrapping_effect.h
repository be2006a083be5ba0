#pragma once

#include "animation/stoppable_effect.h"

namespace velmora
{
// An effect that plays another one in a way of its own.
class WrappingEffect : public StoppableEffect
{
public:
    static void Describe(Fields<WrappingEffect>& fields);

    float DurationSeconds() const override { return _effect ? _effect->DurationSeconds() : 0; }
    void Complete() override;
    void Cancel() override;

protected:
    bool CanPlay() override;
    Task<> ActAsync(CancellationToken cancellationToken) override { return _effect->PlayAsync(cancellationToken); }

    Ref<Effect> _effect;
};

// Again and again. It plays at least once.
class LoopedEffect final : public WrappingEffect
{
public:
    static void Describe(Fields<LoopedEffect>& fields);

    float DurationSeconds() const override { return WrappingEffect::DurationSeconds() * _loopsCount; }

protected:
    Task<> ActAsync(CancellationToken cancellationToken) override;

private:
    int _loopsCount = 0;
};

// Whenever its object is shown.
class OnEnableEffect final : public WrappingEffect
{
public:
    static void Describe(Fields<OnEnableEffect>& fields);

    void Complete() override;
    void Cancel() override;

protected:
    void OnEnable() override { Play(); }
    void OnDisable() override { Cancel(); }

private:
    bool _deactivateObjectAfterEffect = false; // also when it was cancelled
};
}
