#pragma once

#include "engine/widgets/canvas_group.h"
#include "tournaments/leaderboard/leaderboard_rows.h"
#include "ui/windows/base_window.h"

namespace velmora
{
// How a tournament ended. Its one button takes what the player's place has won.
class LeaderboardWindow : public BaseWindow
{
public:
    static void Describe(Fields<LeaderboardWindow>& fields);

    // The button comes later.
    void Init(const std::string& leaderboardName);
    void ShowOkButton(int rewardsCount, bool isOnlyCoins);
    const std::string& ActiveButtonText() const { return _okButtonText->Text(); }
    LeaderboardRows& Rows() const { return *_rows; }
    Button& RulesButton() const { return *_rulesButton; }

private:
    Ref<Label> _nameText;
    Ref<LeaderboardRows> _rows;
    Ref<Label> _okButtonText;
    Ref<CanvasGroup> _bottom;
    Ref<Button> _rulesButton;
};
}
