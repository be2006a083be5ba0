#pragma once

#include "albums/collection/album_collections_event_model.h"
#include "economy/goods/goods_service.h"
#include "engine/container/lifecycle.h"
#include "level/records/levels_repository.h"
#include "level/records/succeeded_levels_model.h"

namespace velmora
{
// Whether the player has had their first pack of cards.
class AlbumCollectionsFtueModel
{
public:
    explicit AlbumCollectionsFtueModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    Event<> FirstTimePackReceivedValueChanged; // they have got it now

    bool IsFirstTimePackReceived() const;
    void SetIsFirstTimePackReceived(bool isReceived);

private:
    IPlayerPrefsRepository& _preferences;
};

// Gives everybody a first pack, when they come into the lobby while there is an album to fill.
class AlbumCollectionsFtueRewardController : public IInitializable
{
public:
    AlbumCollectionsFtueRewardController(AlbumCollectionsFtueModel& firstTime,
                                         const AlbumCollectionsActiveEventModel& activeEvent, GoodsService& goods)
        : _firstTime(firstTime)
        , _activeEvent(activeEvent)
        , _goods(goods)
    {
    }
    void Initialize() override;

private:
    AlbumCollectionsFtueModel& _firstTime;
    const AlbumCollectionsActiveEventModel& _activeEvent;
    GoodsService& _goods;
};

// Gives the pack that a hard level is worth, once, when the player comes home from it.
class AlbumCollectionsLevelCompleteRewardsController : public IInitializable
{
public:
    AlbumCollectionsLevelCompleteRewardsController(const IUserModel& user, const ILevelsRepository& levels,
                                                   AlbumCollectionsEventModel& collection,
                                                   const AlbumCollectionsActiveEventModel& activeEvent,
                                                   const SucceededLevelsModel& wonLevels, GoodsService& goods)
        : _user(user)
        , _levels(levels)
        , _collection(collection)
        , _activeEvent(activeEvent)
        , _wonLevels(wonLevels)
        , _goods(goods)
    {
    }
    void Initialize() override;

private:
    const IUserModel& _user;
    const ILevelsRepository& _levels;
    AlbumCollectionsEventModel& _collection;
    const AlbumCollectionsActiveEventModel& _activeEvent;
    const SucceededLevelsModel& _wonLevels;
    GoodsService& _goods;
};
}
