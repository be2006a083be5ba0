/*
 * Shows the flag of the current streak and hides the others: a streak of 2 leaves just `_flags[1]`
 * active.
 */
#include "round/win_streak/win_streak_info_popup.h"

namespace velmora
{
namespace
{
const RegisterComponent<WinStreakInfoPopup> WinStreakInfoPopupRegistered;
}

void WinStreakInfoPopup::Describe(Fields<WinStreakInfoPopup>& fields)
{
    fields.Of<BaseWindow>()("flags", &WinStreakInfoPopup::_flags);
}

void WinStreakInfoPopup::ShowFlag(int streak)
{
    for (int i = 0; i < std::ssize(_flags); i++)
        _flags[i]->SetActive(i + 1 == streak);
}
}
