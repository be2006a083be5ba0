/*
 * Fills and opens the tooltip that shows the count about to be lost. One presenter serves two
 * windows, out of moves and quitting, and picks the panel's layout anew before each opening.
 */
#include "collection/level/will_lose_collected_bubbles_tooltip.h"

#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
const RegisterComponent<WillLoseCollectedBubblesTooltip> WillLoseCollectedBubblesTooltipRegistered;
}

void WillLoseCollectedBubblesTooltip::Describe(Fields<WillLoseCollectedBubblesTooltip>& fields)
{
    fields.Of<BasePanel>();
    fields("collectedBubblesCountLabel", &WillLoseCollectedBubblesTooltip::_collectedBubblesCountLabel);
}

WillLoseCollectedBubblesTooltipPresenter::WillLoseCollectedBubblesTooltipPresenter(
    UIFrame& frame, const CollectionEventKind& kind, const CollectionEventRuntimeModel& collected)
    : CollectionEventPanelPresenter(kind, frame, ScreenIds::WillLoseCollectedBubblesTooltipHorizontal)
    , _collected(collected)
{
}

void WillLoseCollectedBubblesTooltipPresenter::InitView()
{
    // The number is read when the view is set up; a later change of the count doesn't alter the
    // label.
    View()->CollectedBubblesCountLabel().SetText(std::to_string(_collected.Collected()));
}

Task<> WillLoseCollectedBubblesTooltipPresenter::ShowOnOutOfMovesAsync(OutOfMovesWindowPresenter& window)
{
    // Set here although the constructor chose the same id, because an earlier call from the quit
    // window leaves the vertical one behind.
    ChangePanelId(ScreenIds::WillLoseCollectedBubblesTooltipHorizontal);
    return InstantiateAndOpenPanelAsync(nullptr, &window);
}

Task<> WillLoseCollectedBubblesTooltipPresenter::ShowOnQuitMovesAsync(LevelQuitWindowPresenter& window)
{
    // Has to come before the opening, which would otherwise use the id left by the constructor or
    // the last call.
    ChangePanelId(ScreenIds::WillLoseCollectedBubblesTooltipVertical);
    return InstantiateAndOpenPanelAsync(nullptr, &window);
}
}
