#pragma once

#include "animation/effect.h"

#include <optional>

namespace velmora
{
// An effect that does its work step by step. Complete() and Cancel() also end what Play() began. When the token of
// somebody who plays it is cancelled, it counts as playing until one of the two is called.
class StoppableEffect : public Effect
{
public:
    void Play() override;
    Task<> PlayAsync(CancellationToken cancellationToken) override;
    void Complete() override { StopPlay(); }
    void Cancel() override { StopPlay(); }

protected:
    // Says why, if not.
    virtual bool CanPlay() = 0;
    // What it does after its start delay.
    virtual Task<> ActAsync(CancellationToken cancellationToken) = 0;
    // The play ends as cancelled, after `first`: what the effect drives can be left where it is, or brought to its end,
    // before it hears of the cancelling.
    void StopPlay(std::move_only_function<void()> first = [] {});
    CancellationToken MakePlaySource(CancellationToken parent = {});

    std::optional<CancellationSource> _playSource;

private:
    std::move_only_function<void()> _first;
    Disposable _hearing;
};

// One whose every play can be stopped, and which is ready for the next one when it was.
class ReplayableEffect : public StoppableEffect
{
public:
    Task<> PlayAsync(CancellationToken cancellationToken) override;
};
}
