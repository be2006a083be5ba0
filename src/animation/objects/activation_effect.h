/*
 * Switches objects or restarts their particles in one stroke at the start of a play. The authored
 * duration says how long the effect counts as playing afterwards.
 */
#pragma once

#include "animation/stoppable_effect.h"
#include "foundation/collections/serializable_dictionary.h"

namespace velmora
{
// Shows some objects and hides others. They stay so.
class ActivationEffect final : public ReplayableEffect
{
public:
    static void Describe(Fields<ActivationEffect>& fields);

    float DurationSeconds() const override { return _durationSeconds; }
    void SetTargetsStates(const std::vector<std::pair<Ref<SceneObject>, bool>>& states);

protected:
    bool CanPlay() override;
    Task<> ActAsync(CancellationToken cancellationToken) override;

private:
    // The value is the state that its object gets: true shows it, false hides it.
    SceneObjectBoolDictionary _targets;
    float _durationSeconds = 1;
};

// Lets particles fly anew. They end by themselves.
class ParticleActivationEffect final : public StoppableEffect
{
public:
    static void Describe(Fields<ParticleActivationEffect>& fields);

    float DurationSeconds() const override { return _durationSeconds; }

protected:
    bool CanPlay() override;
    Task<> ActAsync(CancellationToken cancellationToken) override;

private:
    SceneObjectBoolDictionary _targets; // whatever their values
    // Not taken from the particle systems, so it has to be authored to suit them when a caller
    // waits for the particles to end.
    float _durationSeconds = 1;
};
}
