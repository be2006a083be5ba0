/*
 * Hands out packs of cards through the goods service, but only while an album event is active. The
 * very first pack depends on a flag in the player's preferences; the pack for a won level depends
 * on the level number that the collection remembers. Both marks are set after the gift, so that
 * the next Initialize gives nothing for the same reason again.
 */
#include "albums/packs/album_collections_pack_sources.h"

#include "economy/rewards/gift_presenter.h"

namespace velmora
{
namespace
{
constexpr auto FirstTimePackReceivedKey = "AlbumCollections.IsFirstTimePackReceived";
constexpr auto FtueCardPack = AlbumCollectionsCardsPackType::Gold;

void GivePack(GoodsService& goods, AlbumCollectionsCardsPackType type, GoodsChangeSubReason subReason)
{
    GiveGift(goods, {std::make_shared<AlbumCollectionsCardsPackGoodsPayload>(1, type)}, subReason);
}
}

bool AlbumCollectionsFtueModel::IsFirstTimePackReceived() const
{
    return _preferences.GetBoolean(FirstTimePackReceivedKey, false);
}

void AlbumCollectionsFtueModel::SetIsFirstTimePackReceived(bool isReceived)
{
    // Setting the value it already has neither writes nor tells the listeners.
    if (IsFirstTimePackReceived() == isReceived)
        return;
    _preferences.SetBoolean(FirstTimePackReceivedKey, isReceived);
    if (isReceived)
        FirstTimePackReceivedValueChanged();
}

void AlbumCollectionsFtueRewardController::Initialize()
{
    if (_firstTime.IsFirstTimePackReceived() || !_activeEvent.IsActive())
        return;
    GivePack(_goods, FtueCardPack, GoodsChangeSubReason::Tutorial);
    _firstTime.SetIsFirstTimePackReceived(true);
}

void AlbumCollectionsLevelCompleteRewardsController::Initialize()
{
    // The user's level is the one to play next: at 12, the pack is for 11.
    int wonLevel = _user.UserLevel() - 1;
    if (!_activeEvent.IsActive() || wonLevel == _collection.CollectedCardsOnLastLevel())
        return;
    auto level = _levels.FindLevelVoById(wonLevel);
    if (!level)
        return;
    auto pack = AlbumCollectionsConfigService::TryGetLevelCompleteReward(level->LevelDifficulty,
                                                                         _wonLevels.GetRetryCount(wonLevel));
    if (!pack)
        return;
    GivePack(_goods, *pack, GoodsChangeSubReason::LevelSuccess);
    // Reached only when a pack was given. A level that is worth none is looked up anew next time.
    _collection.SetCollectedCardsOnLastLevel(wonLevel);
}
}
