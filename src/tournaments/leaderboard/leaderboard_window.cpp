/*
 * Fills the results window in two steps: Init sets the name and leaves the button invisible and
 * dead, and ShowOkButton later words it by what was won and brings it in.
 */
#include "tournaments/leaderboard/leaderboard_window.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<LeaderboardWindow> LeaderboardWindowRegistered;
constexpr float SecondsForButton = 0.4f;
}

void LeaderboardWindow::Describe(Fields<LeaderboardWindow>& fields)
{
    fields.Of<BaseWindow>()("nameText", &LeaderboardWindow::_nameText)("rows", &LeaderboardWindow::_rows);
    fields("okButtonText", &LeaderboardWindow::_okButtonText)("bottom", &LeaderboardWindow::_bottom);
    fields("rulesButton", &LeaderboardWindow::_rulesButton);
}

void LeaderboardWindow::Init(const std::string& leaderboardName)
{
    _nameText->SetText(leaderboardName);
    // It has its place already.
    OkButton()->SetInteractable(false);
    _bottom->SetTint({1, 1, 1, 0});
}

void LeaderboardWindow::ShowOkButton(int rewardsCount, bool isOnlyCoins)
{
    // The count is tested before the coins: three rewards read "Open chest" even if isOnlyCoins is
    // set, and one reads "Collect coins" or "Collect".
    _okButtonText->SetText(rewardsCount == 0  ? "Continue"
                           : rewardsCount > 1 ? "Open chest"
                           : isOnlyCoins      ? "Collect coins"
                                              : "Collect");
    OkButton()->SetInteractable(true);
    Fade(*_bottom, 1, SecondsForButton);
}
}
