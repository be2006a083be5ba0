#pragma once

#include "actions/executors/activate_action_executor.h"
#include "engine/container/lifecycle.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
// An otter is heard when it begins to play.
class ActivateActionSoundEventProxy : public IInitializable
{
public:
    ActivateActionSoundEventProxy(ActivateActionExecutor& executor, SignalBus& signalBus)
        : _executor(executor)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override
    {
        _executor.ActivatingGridItemType.Add(this, &ActivateActionSoundEventProxy::OnActivating);
    }

private:
    void OnActivating(GridItemType type)
    {
        if (type == GridItemType::Otter)
            PlaySound(_signalBus, SoundNames::CandyWrap, MixerGroups::Bubble, 0.5f);
    }

    ActivateActionExecutor& _executor;
    SignalBus& _signalBus;
};
}
