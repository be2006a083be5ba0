/*
 * Moves the collection on to another album, and first gives the rewards that were earned in the
 * old one but not claimed.
 */
#include "albums/collection/album_collections_next_album.h"

#include "economy/rewards/gift_presenter.h"

namespace velmora
{
void AlbumCollectionsNextAlbum::Begin(const std::string& albumFile, const std::string& rewardsFile)
{
    if (albumFile != _collection.AlbumFile())
    {
        if (!_collection.AlbumFile().empty())
            GiveUncollected();
        // Comes after GiveUncollected, which needs the old ids that this clears. The rewards' file
        // changes last for the same reason.
        _collection.BeginAlbum(albumFile);
    }
    if (rewardsFile != _collection.RewardsFile())
        _collection.SetRewardsFile(rewardsFile);
}

void AlbumCollectionsNextAlbum::GiveUncollected()
{
    auto& album = _configs.GetAlbumConfig(_collection.AlbumFile());
    auto& rewards = _configs.GetRewardsConfig(_collection.RewardsFile());
    auto finished = _sets.FinishedUncollectedSetsIds(album);
    for (auto& setId : finished)
        if (auto reward = rewards.FindReward(setId))
            GiveGift(_goods, {reward}, GoodsChangeSubReason::CollectSetRewards);
    // Finished sets exclude claimed ones, so none counts twice: with 9 sets, 7 claimed and 2
    // finished make it full.
    bool isFull =
        !album.Sets.empty() && std::ssize(finished) + _collection.CollectedSetsIds().size() >= std::ssize(album.Sets);
    auto reward = rewards.FindReward(AlbumCollectionsRewardsConfig::AlbumId);
    if (isFull && reward && !_collection.FullyCollected())
        GiveGift(_goods, {reward}, GoodsChangeSubReason::CollectAlbumRewards);
}
}
