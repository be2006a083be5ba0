#pragma once

#include "grid/views/i_bubble_view.h"
#include "level/session/i_bubble_pop_controller.h"
#include "round/sounds/grid_item_pop_sound_source.h"

namespace velmora
{
// Lets every item that pops be heard, if there is a sound for its kind.
class BubblePopSoundEventsProxy : public IInitializable
{
public:
    BubblePopSoundEventsProxy(IBubblePopController& popController, All<IGridItemPopSoundSource> soundSources)
        : _popController(popController)
        , _soundSources(std::move(soundSources))
    {
    }
    void Initialize() override { _popController.BubblePopping.Add(this, &BubblePopSoundEventsProxy::OnPopping); }

private:
    void OnPopping(IBubbleView& view);

    IBubblePopController& _popController;
    All<IGridItemPopSoundSource> _soundSources;
};
}
