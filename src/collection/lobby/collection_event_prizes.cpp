/*
 * Turns collected bubbles into goods and keeps the order between the model's state and the giving.
 * A level's bubbles are committed first and then pay for the stages they fill, except the last.
 * The last stage's reward and the coins for spare bubbles are built as gifts whose callbacks
 * finish the event before they add the goods.
 */
#include "collection/lobby/collection_event_prizes.h"

#include <fmt/format.h>

namespace velmora
{
GoodsPayloads CollectionEventPrizes::LevelRewards() const
{
    return _event.GetPossibleRewards(_event.CollectedTotal(), _event.CollectedFromLevel());
}

void CollectionEventPrizes::CollectLevel()
{
    if (_event.CollectedFromLevel() == 0 || _event.StageCount() == 0)
        return;
    // Must be read before the commit, which sets the level's count to 0 and so leaves no newly
    // filled stages to find. With stages of 5, 10 and 20, a total of 3 and 13 from the level, this
    // finds the rewards of stages 1 and 2.
    auto rewards = LevelRewards();
    // Before the goods, which are saved as they are given.
    Tell("What a level brought is added", [this] { _event.CommitProgress(); });
    if (!rewards.empty())
        Give(rewards);
}

CollectionEventPrizes::Gift CollectionEventPrizes::GrandPrize()
{
    // The callback holds its own copy of the goods, so it doesn't ask the model again once the
    // event is finished.
    auto goods = _event.GetLastStageReward();
    return Make<GiftProperties>(goods,
                                [this, goods]
                                {
                                    Tell("A collection ends", [this] { _event.FinishEvent(); });
                                    Give(goods);
                                });
}

CollectionEventPrizes::Gift CollectionEventPrizes::CoinsForSpareBubbles()
{
    // A fixed amount from the event's row, however many bubbles are spare. It is 0 when there is
    // no row.
    int coins = _event.CoinsForSpareBubblesFromLastJoinedEvent();
    GoodsPayloads goods{Make<BaseGoodsPayload>(GoodsType::Coins, coins)};
    auto gift = Make<GiftProperties>(goods,
                                     [this, goods]
                                     {
                                         Tell("A collection ends", [this] { _event.FinishEvent(); });
                                         _goods.AddGoods(goods, GoodsChangeReason::Bonus, GoodsChangeSubReason::None,
                                                         CurrencyType::Soft);
                                     });
    // Veze has words of her own, in her popup.
    gift->Heading = _kind.Pick(fmt::format("You get {} coins for your spare bubbles!", coins), std::string());
    return gift;
}

void CollectionEventPrizes::Give(const GoodsPayloads& goods)
{
    GiveGift(_goods, goods, _kind.GetCollectionEventGoodsChangeSubReason());
}
}
