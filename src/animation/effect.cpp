/*
 * Sets up what effects share: their described settings, the start delay and an optional first play
 * on Awake.
 */
#include "animation/effect.h"

#include "foundation/random/visual_random.h"

namespace velmora
{
void Effect::Describe(Fields<Effect>& fields)
{
    fields("playOnAwake", &Effect::_playOnAwake)("startDelaySeconds", &Effect::_startDelaySeconds);
    fields("startDelaySecondsTo", &Effect::_startDelaySecondsTo)("randomStartDelay", &Effect::_randomStartDelay);
    fields.Call("Play", &Effect::Play).Call("Complete", &Effect::Complete);
}

void Effect::Awake()
{
    _cancellationTokenOnDestroy = Token();
    // Drawn once per Awake; without _randomStartDelay the upper bound goes unused.
    _startDelay = _randomStartDelay ? VisualRandom(_startDelaySeconds, _startDelaySecondsTo) : _startDelaySeconds;
    // Comes last, as a play started here relies on the token and delay set above.
    if (_playOnAwake)
        Forget(PlayAsync(_cancellationTokenOnDestroy));
}

void Effect::Report(Severity severity, std::string_view message) const
{
    WriteLog(severity, fmt::format("{} ({})", message, Object().Path()));
}
}
