/*
 * Shows a streak as the width of a mask and as a number. SetStreak sets both at once; the
 * animation widens the mask over time and changes the number at the end.
 */
#include "round/win_streak/win_streak_progress_bar.h"

#include "level/records/win_streak_model.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<WinStreakProgressBar> WinStreakProgressBarRegistered;
}

void WinStreakProgressBar::Describe(Fields<WinStreakProgressBar>& fields)
{
    fields("mask", &WinStreakProgressBar::_mask)("label", &WinStreakProgressBar::_label);
    fields("vector3Effect", &WinStreakProgressBar::_vector3Effect);
}

void WinStreakProgressBar::Awake()
{
    // Kept before anything resizes the mask, as all widths are shares of it.
    _fullSize = _mask->Size();
}

Vec2 WinStreakProgressBar::SizeFor(int streak) const
{
    // The cast prevents a whole-number division: with a maximum of 3, a streak of 2 fills two
    // thirds.
    return {_fullSize.x * static_cast<float>(streak) / WinStreakModel::MaxStreak, _fullSize.y};
}

void WinStreakProgressBar::ShowNumber(int streak)
{
    _label->SetText(fmt::format("{}/{}", streak, WinStreakModel::MaxStreak));
}

void WinStreakProgressBar::SetStreak(int streak)
{
    _mask->SetSize(SizeFor(streak));
    ShowNumber(streak);
}

Task<> WinStreakProgressBar::ShowProgressAnimationAsync(int from, int to, float duration)
{
    _vector3Effect->SetFrom(SizeFor(from));
    _vector3Effect->SetTo(SizeFor(to));
    _vector3Effect->SetDurationInSeconds(duration);
    // Otherwise the old width and number would show until the effect begins.
    SetStreak(from);
    co_await _vector3Effect->PlayAsync(Token());
    ShowNumber(to);
}
}
