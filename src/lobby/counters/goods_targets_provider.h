/*
 * Declares the lobby's answer to where a reward should land, drawn from the counters, the bottom
 * panel, the tabs and the icons. Their controllers are not owned and are asked anew at each call,
 * so they must outlive this object.
 */
#pragma once

#include "economy/coins/coins_top_panel_controller.h"
#include "economy/lives/lives_top_panel.h"
#include "economy/rewards/reward_targets.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/counters/stars_top_panel.h"
#include "lobby/screens/lobby_screens_presenter.h"

namespace velmora
{
// Where in the lobby won goods fly to.
class GoodsTargetsProvider : public IGoodsTargetsProvider
{
public:
    GoodsTargetsProvider(CoinsTopPanelController& coins, StarsTopPanelController& stars,
                         LobbyBottomPanelPresenter& bottomPanel, LobbyScreensPresenter& screens,
                         LobbyTopIconsController& icons, LivesTopPanelController* lives)
        : _coins(coins)
        , _stars(stars)
        , _bottomPanel(bottomPanel)
        , _screens(screens)
        , _icons(icons)
        , _lives(lives)
    {
    }
    Vec2 GetTargetPosition(GoodsType goodsType) override;

private:
    SceneObject* Find(GoodsType goodsType) const;

    CoinsTopPanelController& _coins;
    StarsTopPanelController& _stars;
    LobbyBottomPanelPresenter& _bottomPanel;
    LobbyScreensPresenter& _screens;
    LobbyTopIconsController& _icons;
    // May be null. Lives and unlimited lives then have no target, and asking for one throws.
    LivesTopPanelController* _lives;
};
}
