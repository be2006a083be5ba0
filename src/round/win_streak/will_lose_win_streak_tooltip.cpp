/*
 * Opens a tooltip beside a quitting or out-of-moves window, with the pot of the streak that the
 * level began with.
 */
#include "round/win_streak/will_lose_win_streak_tooltip.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<WillLoseWinStreakTooltip> WillLoseWinStreakTooltipRegistered;
}

void WillLoseWinStreakTooltip::Describe(Fields<WillLoseWinStreakTooltip>& fields)
{
    fields.Of<BasePanel>()("potSlot", &WillLoseWinStreakTooltip::_potSlot);
}

void WillLoseWinStreakTooltipPresenter::InitView()
{
    // The first shot clears the current streak, so the one from the start is used: 2 gives
    // "WinStreakTooltipPot2".
    Instantiate(fmt::format("WinStreakTooltipPot{}", _streak.StreakOnLevelStart()), &View()->PotSlot());
}

Task<> WillLoseWinStreakTooltipPresenter::ShowAsync(std::string panelId, IUIFrameWindowPresenter& window)
{
    ChangePanelId(std::move(panelId));
    return InstantiateAndOpenPanelAsync(nullptr, &window);
}
}
