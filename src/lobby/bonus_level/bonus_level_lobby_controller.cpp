/*
 * Keeps the lobby's play button and BonusLevelLobbyModel in step with the kind of the user's
 * current level. Refresh parses the level and stores the answer, and ShowButton just applies the
 * stored answer to the panel.
 */
#include "lobby/bonus_level/bonus_level_lobby_controller.h"

#include "engine/scene/scene_manager.h"

namespace velmora
{
namespace
{
class BonusLevelLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<BonusLevelLobbyController>();
        container.Bind<BonusLevelLobbyModel>();
    }
};
const RegisterNamed<IInstaller, BonusLevelLobbyInstaller> BonusLevelLobbyInstallerRegistered;
}

void BonusLevelLobbyController::Initialize()
{
    _user.UserLevelChanged.Add(this, &BonusLevelLobbyController::Refresh);
    // The panel may open before or after this runs. Refresh below serves the first case and this
    // event the second.
    _bottomPanel.Opened.Add(this, &BonusLevelLobbyController::ShowButton);
    Refresh();
}

void BonusLevelLobbyController::Refresh()
{
    _model.IsBonusLevel = IsBonusLevel(_user.UserLevel());
    ShowButton();
}

void BonusLevelLobbyController::ShowButton()
{
    if (auto view = _bottomPanel.View())
        view->ShowLevelButton(_model.IsBonusLevel);
}

bool BonusLevelLobbyController::IsBonusLevel(int userLevel) const
{
    try
    {
        return _factory.ParseLevel(_levels.GetConfig(userLevel)).HasGoal(LevelGoalType::BonusLevel);
    }
    catch (const std::exception&)
    {
        return false;
    }
}
}
