#pragma once

#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "engine/widgets/slider.h"
#include "ui/lobby/hidable_panel.h"

namespace velmora
{
// What stands at the foot of the lobby: the big play button with the level, the way to the room's tasks, the settings.
class LobbyBottomPanel : public HidablePanel
{
public:
    static void Describe(Fields<LobbyBottomPanel>& fields);

    Button& LaunchLevelButton() const { return *_launchLevelButton; }
    Button& BonusLevelButton() const { return *_bonusLevelButton; }
    Button& TasksButton() const { return *_tasksButton; }
    Button& SettingsButton() const { return *_settingsButton; }
    SceneObject& LaunchLevelButtonRoot() const { return *_launchLevelButton->Object().Parent(); }
    SceneObject& TaskButtonRoot() const { return *_tasksButton->Object().Parent(); }
    Slider& TasksProgress() const { return *_tasksProgress; }

    void SetLevel(int level);
    void SetTasksCount(int tasksCount);
    void SetTasksButtonName(int currentRoomNumber);
    // The badge on the tasks button.
    void SetNotification(bool isShown);
    void SetNewArea(bool isThere);
    void ShowLevelButton(bool isBonusLevel);
    // Nothing to decorate: the play button has the place for itself.
    void DisableTasks();

private:
    Ref<Button> _launchLevelButton;
    Ref<Button> _bonusLevelButton;
    Ref<Button> _tasksButton;
    Ref<Button> _settingsButton;
    Ref<SceneObject> _notification;
    Ref<Label> _currentLevel;
    Ref<Label> _tasksCount;
    Ref<Label> _currentArea;
    Ref<Slider> _tasksProgress;
    Ref<SceneObject> _progressState;
    Ref<SceneObject> _newAreaState;
};
}
