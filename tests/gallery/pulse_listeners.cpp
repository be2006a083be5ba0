/*
 * Three components that answer each PulseSignal through other components. Each subscribes in
 * Construct, where it is given the bus, and looks up what it needs at the pulse itself, so those
 * parts must sit on the same object.
 */
#include "engine/animation/animator.h"
#include "engine/sound/audio_source.h"
#include "engine/tweens/tweens.h"
#include "engine/visuals/particle_system.h"
#include "engine/widgets/label.h"
#include "tests/gallery/pulse.h"

namespace engine
{
namespace
{
// Counts along, with a little jump.
class PulseLabel : public Component
{
public:
    void Construct(SignalBus& signals) { signals.Subscribe(this, &PulseLabel::OnPulse); }

private:
    void OnPulse(const PulseSignal& signal)
    {
        Object().Require<Label>().SetText(std::to_string(signal.count));
        // Ends a punch still under way, so that the next one doesn't start from a scale in
        // mid-jump.
        Tweens::Complete(Object());
        PunchScale(Object(), {0.2f, 0.2f}, 0.3f, 1);
    }
};
const RegisterComponent<PulseLabel> RegisteredLabel;

// Lets an animator jump with it.
class PulseTrigger : public Component
{
public:
    void Construct(SignalBus& signals) { signals.Subscribe(this, &PulseTrigger::OnPulse); }

private:
    // The name must match a trigger of the animator.
    void OnPulse(const PulseSignal&) { Object().Require<Animator>().SetTrigger("Pulse"); }
};
const RegisterComponent<PulseTrigger> RegisteredTrigger;

// Sounds with it, and shows the wave.
class PulseSound : public Component
{
public:
    void Construct(SignalBus& signals) { signals.Subscribe(this, &PulseSound::OnPulse); }

private:
    void OnPulse(const PulseSignal&)
    {
        Object().Require<AudioSource>().Play();
        Object().Require<ParticleSystem>().Play();
    }
};
const RegisterComponent<PulseSound> RegisteredSound;
}
}
