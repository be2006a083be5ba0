/*
 * Puts the numbers and states it is told into the widgets at the lobby's foot. Several switches
 * act on a widget's parent and not on the widget itself, so the template has to give the play,
 * bonus and tasks buttons and the tasks count a parent.
 */
#include "lobby/bottom_panel/lobby_bottom_panel.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<LobbyBottomPanel> LobbyBottomPanelRegistered;
}

void LobbyBottomPanel::Describe(Fields<LobbyBottomPanel>& fields)
{
    fields.Of<HidablePanel>();
    fields("launchLevelButton", &LobbyBottomPanel::_launchLevelButton);
    fields("bonusLevelButton", &LobbyBottomPanel::_bonusLevelButton);
    fields("tasksButton", &LobbyBottomPanel::_tasksButton)("settingsButton", &LobbyBottomPanel::_settingsButton);
    fields("notification", &LobbyBottomPanel::_notification)("currentLevel", &LobbyBottomPanel::_currentLevel);
    fields("tasksCount", &LobbyBottomPanel::_tasksCount)("currentArea", &LobbyBottomPanel::_currentArea);
    fields("tasksProgress", &LobbyBottomPanel::_tasksProgress);
    fields("progressState", &LobbyBottomPanel::_progressState)("newAreaState", &LobbyBottomPanel::_newAreaState);
}

void LobbyBottomPanel::SetLevel(int level)
{
    _currentLevel->SetText(fmt::format("LEVEL {}", level));
}

void LobbyBottomPanel::SetTasksCount(int tasksCount)
{
    _tasksCount->SetText(std::to_string(tasksCount));
    // Zero hides the label together with its parent, and a later positive count brings both back.
    _tasksCount->Object().Parent()->SetActive(tasksCount > 0);
}

void LobbyBottomPanel::SetTasksButtonName(int currentRoomNumber)
{
    _currentArea->SetText(fmt::format("Area {}", currentRoomNumber));
}

void LobbyBottomPanel::SetNotification(bool isShown)
{
    _notification->SetActive(isShown);
}

void LobbyBottomPanel::SetNewArea(bool isThere)
{
    _progressState->SetActive(!isThere);
    _newAreaState->SetActive(isThere);
}

void LobbyBottomPanel::ShowLevelButton(bool isBonusLevel)
{
    LaunchLevelButtonRoot().SetActive(!isBonusLevel);
    // The two buttons need different parents, or this line would undo the one above.
    _bonusLevelButton->Object().Parent()->SetActive(isBonusLevel);
}

void LobbyBottomPanel::DisableTasks()
{
    TaskButtonRoot().SetActive(false);
    // Alone, they stand in the middle and a little higher.
    Vec2 place{0, LaunchLevelButtonRoot().Placement().position.y + 52};
    // Both roots get the place worked out from the play button before the loop: from y 100 the two
    // go to 152. A second call would start from 152 and lift them to 204.
    for (auto* root : {&LaunchLevelButtonRoot(), _bonusLevelButton->Object().Parent()})
    {
        // Changing a copy of the placement keeps the rest of it, such as anchors and size, as the
        // template has it.
        auto placement = root->Placement();
        placement.position = place;
        root->SetPlacement(placement);
    }
}
}
