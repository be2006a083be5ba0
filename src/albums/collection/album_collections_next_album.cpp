#include "albums/collection/album_collections_next_album.h"

#include "economy/rewards/gift_presenter.h"

#include <algorithm>

namespace velmora
{
void AlbumCollectionsNextAlbum::Begin(const std::string& albumFile)
{
    if (albumFile == _collection.AlbumFile())
        return;
    auto rewards = UncollectedRewards();
    _collection.BeginAlbum(albumFile);
    if (!rewards.empty())
        GiveGift(_goods, rewards, GoodsChangeSubReason::CollectSetRewards);
}

GoodsPayloads AlbumCollectionsNextAlbum::UncollectedRewards() const
{
    auto& events = _configs.RawConfigs();
    auto last = std::ranges::find(events, _collection.AlbumFile(), &AlbumCollectionsEventRawConfig::AlbumFile);
    if (last == events.end())
        return {};
    auto sets = std::ssize(_configs.GetAlbumConfig(last->AlbumFile).Sets);
    auto finished = _sets.FinishedUncollectedSetsIds(_configs.GetAlbumConfig(last->AlbumFile));
    if (sets > 0 && !_collection.FullyCollected() &&
        std::ssize(finished) + _collection.CollectedSetsIds().size() >= sets)
        finished.push_back(AlbumCollectionsRewardsConfig::AlbumId);
    GoodsPayloads rewards;
    for (auto& id : finished)
        if (auto reward = _configs.GetRewardsConfig(last->RewardsFile).FindReward(id))
            rewards.push_back(reward);
    return rewards;
}
}
