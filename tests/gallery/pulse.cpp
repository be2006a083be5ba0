#include "tests/gallery/pulse.h"

#include "engine/animation/animator.h"
#include "engine/tasks/time.h"
#include "engine/tweens/tweens.h"
#include "engine/widgets/label.h"

namespace engine
{
void Pulse::Tick()
{
    constexpr float Beat = 0.5f;
    _time += Time::Delta;
    if (_time < Beat)
        return;
    _time -= Beat;
    _signals.Fire(PulseSignal{++_count});
}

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
        Tweens::Complete(Object());
        PunchScale(Object(), {0.2f, 0.2f}, 0.3f, 1);
    }
};
const RegisterComponent<PulseLabel> Registered;

// Lets an animator jump with it.
class PulseTrigger : public Component
{
public:
    void Construct(SignalBus& signals) { signals.Subscribe(this, &PulseTrigger::OnPulse); }

private:
    void OnPulse(const PulseSignal&) { Object().Require<Animator>().SetTrigger("Pulse"); }
};
const RegisterComponent<PulseTrigger> RegisteredTrigger;
}
}
