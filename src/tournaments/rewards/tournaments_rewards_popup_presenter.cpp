/*
 * Runs a won chest through the gift popup: GiveAsync keeps the reward, InitView picks the chest's
 * picture from it, and OnWindowOpened raises the tap itself so that the player needn't.
 */
#include "tournaments/rewards/tournaments_rewards_popup_presenter.h"

#include "engine/widgets/image.h"

namespace velmora
{
Vec2 TournamentsRewardsPopupTargetsProvider::GetTargetPosition(const std::string& goodsType)
{
    auto panel = _panel.View();
    if (panel && goodsType == EnumName(GoodsType::TournamentTickets))
        return panel->TicketsPanelCounter().Position();
    if (panel && goodsType == EnumName(GoodsType::Coins))
        return panel->CoinsTarget().Position();
    // Coins and tickets come here as well while the panel has no view.
    return _screens.View()->Toggles().at(LobbyScreenIds::Room)->Object().Position();
}

Task<> TournamentsRewardsPopupPresenter::GiveAsync(TournamentsRewardsConfig reward, std::function<void()> give,
                                                   CancellationToken token)
{
    // Kept before the base starts, since InitView reads it. The goods are then taken from _reward
    // because the parameter has been moved from.
    _reward = std::move(reward);
    return GiftPresenter::GiveAsync(std::make_shared<GiftProperties>(_reward.Goods, std::move(give)), std::move(token));
}

void TournamentsRewardsPopupPresenter::InitView()
{
    GiftPresenter::InitView();
    View()->TapToOpenButton()->Object().Require<Image>().SetSprite(_rewardViews.ChestOf(_reward));
}

void TournamentsRewardsPopupPresenter::OnWindowOpened()
{
    GiftPresenter::OnWindowOpened();
    View()->TapToOpenButton()->Clicked();
}
}
