#pragma once

#include "account/user_model.h"
#include "engine/container/lifecycle.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/records/levels_repository.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "round/bonus_level/bonus_level_lobby_model.h"

namespace velmora
{
// Gives the play button another look when the next level is one for collecting coins.
class BonusLevelLobbyController : public IInitializable
{
public:
    BonusLevelLobbyController(const ILevelsRepository& levels, const BubbleLevelVoFactory& factory, IUserModel& user,
                              LobbyBottomPanelPresenter& bottomPanel, BonusLevelLobbyModel& model)
        : _levels(levels)
        , _factory(factory)
        , _user(user)
        , _bottomPanel(bottomPanel)
        , _model(model)
    {
    }
    void Initialize() override;
    // A level that can't be read is none.
    bool IsBonusLevel(int userLevel) const;

private:
    void Refresh();
    void ShowButton();

    const ILevelsRepository& _levels;
    const BubbleLevelVoFactory& _factory;
    IUserModel& _user;
    LobbyBottomPanelPresenter& _bottomPanel;
    BonusLevelLobbyModel& _model;
};
}
