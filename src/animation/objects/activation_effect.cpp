/*
 * Acts at once on a dictionary of objects, switching them on or off or restarting their particles,
 * and then waits out an authored duration. In both effects CanPlay() turns down a play while
 * another is running, and ActAsync() has done its work before it returns the delay that makes up
 * the rest of the play.
 */
#include "animation/objects/activation_effect.h"

#include "engine/tasks/waits.h"
#include "engine/visuals/particle_system.h"

namespace velmora
{
namespace
{
const RegisterComponent<ActivationEffect> ActivationEffectRegistered;
const RegisterComponent<ParticleActivationEffect> ParticleActivationEffectRegistered;
}

void ActivationEffect::Describe(Fields<ActivationEffect>& fields)
{
    fields.Of<Effect>()("targets", &ActivationEffect::_targets);
    fields("durationSeconds", &ActivationEffect::_durationSeconds);
}

void ActivationEffect::SetTargetsStates(const std::vector<std::pair<Ref<SceneObject>, bool>>& states)
{
    _targets = SceneObjectBoolDictionary(states);
}

bool ActivationEffect::CanPlay()
{
    if (IsPlaying())
        Report(Severity::Warning, "The ActivationEffect is already playing!");
    return !IsPlaying();
}

Task<> ActivationEffect::ActAsync(CancellationToken cancellationToken)
{
    // Walks over a copy, so that a SetTargetsStates() called from code that runs while objects are
    // switched can't replace the dictionary under the loop.
    for (auto& [object, isActive] : SceneObjectBoolDictionary(_targets))
        if (object)
            object->SetActive(isActive);
    // The objects are switched by now; a cancelled token ends the wait but switches nothing back.
    return Delay(_durationSeconds, std::move(cancellationToken));
}

// ---- ParticleActivationEffect

void ParticleActivationEffect::Describe(Fields<ParticleActivationEffect>& fields)
{
    fields.Of<Effect>()("targets", &ParticleActivationEffect::_targets);
    fields("durationSeconds", &ParticleActivationEffect::_durationSeconds);
}

bool ParticleActivationEffect::CanPlay()
{
    if (IsPlaying())
        Report(Severity::Warning, "The ParticleActivationEffect is already playing!");
    return !IsPlaying();
}

Task<> ParticleActivationEffect::ActAsync(CancellationToken cancellationToken)
{
    // A target whose value is false has its particles restarted too. A missing object or one
    // without particles is reported, and the others still fly.
    for (auto& object : _targets.Keys())
        if (!object)
            Report(Severity::Warning, "An object whose particles should fly is missing");
        else if (auto* particles = object->Get<ParticleSystem>())
        {
            particles->Clear();
            particles->Play();
        }
        else
            Report(Severity::Warning, fmt::format("\"{}\" has no particles", object->Name()));
    return Delay(_durationSeconds, std::move(cancellationToken));
}
}
