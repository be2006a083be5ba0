/*
 * Remembers the type of the shooter's bubble from events and finds the one highlighter that
 * accepts it. The search throws on zero or two matches, so a wrong set of bindings shows at the
 * first request for that type.
 */
#include "shooting/aim/highlight/aim_highlight_provider.h"

#include "engine/base/type_name.h"
#include "grid/bubble_events.h"
#include "grid/views/i_bubble_view.h"

#include <fmt/format.h>

namespace velmora
{
void AimHighlightProvider::InitializeLevel()
{
    MessageDispatcher::AddListener(BubbleEvents::ChangedShooterBubble, this,
                                   &AimHighlightProvider::OnChangedShooterBubble);
}

void AimHighlightProvider::OnChangedShooterBubble(const Message& message)
{
    // A message without data leaves the type as it was.
    if (message.HasData())
        ChangeType(message.Data<ChangedShooterBubbleMessagePayload>().Bubble->Type());
}

IAimHighlighter& AimHighlightProvider::GetAimHighlighter()
{
    IAimHighlighter* found = nullptr;
    for (auto* highlighter : _highlighters)
    {
        if (!highlighter->IsStrategyForType(_currentType))
            continue;
        // The search goes on after a match just to catch a second one. std::invalid_argument
        // derives from std::logic_error, so one handler can catch both failures.
        if (found)
            throw std::invalid_argument(
                fmt::format("Few highlighter implementations found but expected single,GridItemType=\"{}\", "
                            "supportedStrategies=\"{},{}\"",
                            EnumName(_currentType), ClassName(typeid(*found)), ClassName(typeid(*highlighter))));
        found = highlighter;
    }
    if (!found)
        throw std::logic_error(
            fmt::format("Highlighter is not implemented,GridItemType=\"{}\"", EnumName(_currentType)));
    // Must come before the highlighter is used: the blast size and the preview colour depend on
    // it.
    found->SetShooterBubbleType(_currentType);
    return *found;
}
}
