#pragma once

#include "collection/screens/collection_event_kind.h"
#include "economy/goods/goods_service.h"
#include "economy/rewards/gift_presenter.h"

namespace velmora
{
// What the event gives. Each of these is one saved step: taken once, whatever is closed, fails or is killed.
class CollectionEventPrizes
{
public:
    using Gift = std::shared_ptr<GiftProperties>;

    CollectionEventPrizes(CollectionEventModel& event, const CollectionEventKind& kind, GoodsService& goods)
        : _event(event)
        , _kind(kind)
        , _goods(goods)
    {
    }

    // Adds what the last level brought, and gives the rewards of the stages that it fills.
    void CollectLevel();
    GoodsPayloads LevelRewards() const;
    // Both end the event for the player.
    Gift GrandPrize();
    Gift CoinsForSpareBubbles();

private:
    void Give(const GoodsPayloads& goods);

    CollectionEventModel& _event;
    const CollectionEventKind& _kind;
    GoodsService& _goods;
};
}
