/*
 * Swaps the template of the single-colour bubbles for one with a rose while the event collects,
 * and shows that rose only on the bubbles that are red at the moment.
 */
#include "collection/level/rose_bubbles.h"

namespace velmora
{
namespace
{
const RegisterComponent<RoseColorBubble> RoseColorBubbleRegistered;
}

void RoseColorBubble::Describe(Fields<RoseColorBubble>& fields)
{
    fields.Of<SpriteColorBubble>()("rose", &RoseColorBubble::_rose);
}

void RoseColorBubble::ChangeColorFromType(const Colors& colors)
{
    SpriteColorBubble::ChangeColorFromType(colors);
    _rose->SetActive(View().Type() == GridItemType::Red);
}

std::optional<BubbleSettings> RedCollectionEventProvider::TryGetCustomizedTemplate(GridItemType type)
{
    auto* usual = _settings.GetBubbleSettingsByType(type);
    if (!usual || !GridItemTypes::Colors.Contains(type) || !_collected.IsCollecting())
        return {};
    // A copy, so the shared settings keep their usual template for when nothing is collected.
    auto settings = *usual;
    settings.Template = Template<BubbleView>("RoseBubble");
    return settings;
}
}
