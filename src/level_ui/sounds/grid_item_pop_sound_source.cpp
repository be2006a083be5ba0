/*
 * Chooses one of two pop sounds by an item's colours and fires it on the bubble channel. Play
 * doesn't look at IsSupportedType, so it is for the caller to ask first.
 */
#include "level_ui/sounds/grid_item_pop_sound_source.h"

#include "foundation/sound/sound_names.h"
#include "foundation/sound/sound_signals.h"
#include "grid/grid_item_type_to_colors.h"

#include <algorithm>

namespace velmora
{
bool RegularColorGridItemPopSoundSource::IsSupportedType(GridItemType gridItemType) const
{
    return GridItemTypes::Colors.Contains(gridItemType) || GridItemTypes::MultiColors.Contains(gridItemType);
}

void RegularColorGridItemPopSoundSource::Play(GridItemType gridItemType)
{
    // One yellow or red among several colours is enough. An item without colours counts as not
    // bright.
    bool isBright = std::ranges::any_of(GridItemTypeToColors::ColorsOf(gridItemType), [](GridItemColor color)
                                        { return color == GridItemColor::Yellow || color == GridItemColor::Red; });
    _signalBus.Fire(SoundTriggeredSignal{
        .SoundPayload = {.SoundName = isBright ? SoundNames::BubblePopped1 : SoundNames::BubblePopped2,
                         .ChannelName = std::string(EnumName(MixerGroups::Bubble))}});
}
}
