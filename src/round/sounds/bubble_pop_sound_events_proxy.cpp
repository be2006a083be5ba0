#include "round/sounds/bubble_pop_sound_events_proxy.h"

namespace velmora
{
void BubblePopSoundEventsProxy::OnPopping(IBubbleView& view)
{
    for (auto* source : _soundSources)
        if (source->IsSupportedType(view.Type()))
            return source->Play(view.Type());
}
}
