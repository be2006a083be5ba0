#pragma once

#include "economy/rewards/gift_presenter.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "tournaments/screen/tournaments_panel_presenter.h"

namespace velmora
{
// Tickets and coins fly to where the tournaments' screen counts them, everything else to the room's tab.
class TournamentsRewardsPopupTargetsProvider : public ITasksProgressionCheckpointReachedPopupTargetsProvider
{
public:
    TournamentsRewardsPopupTargetsProvider(const TournamentsPanelPresenter& panel, const LobbyScreensPresenter& screens)
        : _panel(panel)
        , _screens(screens)
    {
    }
    Vec2 GetTargetPosition(const std::string& goodsType) override;

private:
    const TournamentsPanelPresenter& _panel;
    const LobbyScreensPresenter& _screens;
};

// The chest that a place has won. The player has asked for it to be opened already.
class TournamentsRewardsPopupPresenter : public GiftPresenter
{
public:
    TournamentsRewardsPopupPresenter(const GiftParts& parts, TournamentsRewardsPopupTargetsProvider& targets,
                                     const TournamentRewardViews& rewardViews)
        : GiftPresenter({parts.Frame, parts.Views, targets, parts.User, parts.Signals}, "TournamentsRewardsPopup")
        , _rewardViews(rewardViews)
    {
    }

    // The goods are the player's when this returns for the first time. Ends when the popup has gone.
    Task<> GiveAsync(TournamentsRewardsConfig reward, std::function<void()> give, CancellationToken token);

protected:
    void InitView() override;
    void OnWindowOpened() override;

private:
    const TournamentRewardViews& _rewardViews;
    TournamentsRewardsConfig _reward;
};
}
