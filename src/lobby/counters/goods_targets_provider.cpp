/*
 * Maps a kind of goods to the lobby object it flies to, and returns that object's position at the
 * time of the call. Find gives null both for a kind with no place here and for a panel that isn't
 * there, and GetTargetPosition turns either into a std::logic_error.
 */
#include "lobby/counters/goods_targets_provider.h"

#include "engine/base/enum_names.h"

#include <fmt/format.h>

namespace velmora
{
SceneObject* GoodsTargetsProvider::Find(GoodsType goodsType) const
{
    auto tab = [&](int index) { return _screens.View() ? &_screens.View()->Toggles().at(index)->Object() : nullptr; };
    switch (goodsType)
    {
    case GoodsType::GridItemType:
    case GoodsType::PreLevelBoosters:
        return _bottomPanel.LaunchLevelButton();
    case GoodsType::Coins:
        return _coins.CoinsIcon();
    case GoodsType::UnlimitedLives:
    case GoodsType::Lives:
        return _lives ? _lives->LivesIcon() : nullptr;
    case GoodsType::Stars:
        return _stars.Panel() ? &_stars.Panel()->StartIcon() : nullptr;
    case GoodsType::CardsPack:
    {
        auto* album = _icons.Find(FeatureTopPanel::AlbumCollections);
        // Without an album icon the pack goes to the Areas tab.
        return album ? album : tab(LobbyScreenIds::Areas);
    }
    case GoodsType::TournamentTickets:
        return tab(LobbyScreenIds::Tournaments);
    }
    return nullptr;
}

Vec2 GoodsTargetsProvider::GetTargetPosition(GoodsType goodsType)
{
    if (auto* target = Find(goodsType))
        return target->Position();
    throw std::logic_error(fmt::format("Target position not found, {}=\"{}\"", "goodsType", EnumName(goodsType)));
}
}
