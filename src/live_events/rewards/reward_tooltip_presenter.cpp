/*
 * Opens the reward tooltip when there is no view yet, fills it and has it point at a spot. Without
 * a view, pointing and closing do nothing.
 */
#include "live_events/rewards/reward_tooltip_presenter.h"

#include "foundation/random/numbers.h"

namespace velmora
{
namespace
{
// Places count from 0: 1 gives "Second", while 3 is past the words and becomes the ordinal of 4.
std::string WordFor(int place)
{
    constexpr const char* Words[]{"First", "Second", "Third"};
    return place >= 0 && place < std::ssize(Words) ? Words[place] : IntExtensions::ToOrdinal(place + 1);
}
}

Task<> RewardTooltipPresenter::Show(int place, GoodsPayloads goods, CancellationToken token)
{
    if (!View())
        co_await TryInstantiateAndOpenPanelAsync(nullptr, nullptr, std::move(token));
    // Asked again, as the opening may have ended without a view.
    if (View())
        View()->Fill(WordFor(place) + " place will get these rewards!", goods, _pictures);
}

void RewardTooltipPresenter::Move(Vec2 position, TooltipPointerPosition tooltipPosition)
{
    // Started and not waited for; who needs the end awaits AlignPointerAndPositionAsync.
    Forget(AlignPointerAndPositionAsync(position, tooltipPosition));
}

Task<> RewardTooltipPresenter::AlignPointerAndPositionAsync(Vec2 position, TooltipPointerPosition tooltipPosition,
                                                            CancellationToken token)
{
    if (View())
        co_await View()->PointAtAsync(position, tooltipPosition, std::move(token));
}

void RewardTooltipPresenter::HidePanel()
{
    if (View())
        ClosePanel();
}
}
