#pragma once

#include "actions/executors/change_executors.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
// Clones and golems are heard when they change.
class ChangeGridItemTypeSoundEventProxy : public IInitializable
{
public:
    ChangeGridItemTypeSoundEventProxy(ChangeGridItemTypeActionExecutor& executor, SignalBus& signalBus)
        : _executor(executor)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override
    {
        _executor.ChangingToGridItemType.Add(this, &ChangeGridItemTypeSoundEventProxy::OnChanging);
    }

private:
    void OnChanging(GridItemType previous, GridItemType next)
    {
        if (previous == GridItemType::Clone)
            PlaySound(_signalBus, SoundNames::Clone, MixerGroups::Bubble);
        else if (next == GridItemType::GolemOpened)
            PlaySound(_signalBus, SoundNames::GolemOpening, MixerGroups::Bubble, 0.5f);
        else if (next == GridItemType::GolemClosed)
            PlaySound(_signalBus, SoundNames::GolemClosing, MixerGroups::Bubble, 0.5f);
    }

    ChangeGridItemTypeActionExecutor& _executor;
    SignalBus& _signalBus;
};
}
