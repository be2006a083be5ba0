/*
 * Takes goods of four payload types through GoodsJson to text and back, comparing what the
 * pointers lead to, then feeds ReadAll a list that is partly unreadable.
 */
#include "economy/goods/goods_json.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
TEST(SavedGoods, AreReadAsTheyWereWritten)
{
    GoodsPayloads goods{
        std::make_shared<BaseGoodsPayload>(GoodsType::Coins, 250),
        std::make_shared<GridItemTypeGoodsPayload>(3, GridItemType::MultiColorBooster),
        std::make_shared<PreLevelBoosterGoodsPayload>(1, PreLevelBooster::SuperCharge),
        std::make_shared<AlbumCollectionsCardsPackGoodsPayload>(2, AlbumCollectionsCardsPackType::GoldJumbo)};
    auto saved = GoodsJson::Write(goods).Write();
    EXPECT_TRUE(saved.starts_with(R"([{"GoodsType":1,"Amount":250},{"GoodsType":0,"Amount":3,"GoodsSubType":)"))
        << saved;
    auto read = GoodsJson::ReadAll(Json::Parse(saved));
    ASSERT_EQ(read.size(), goods.size());
    for (std::size_t i = 0; i < goods.size(); i++)
        EXPECT_EQ(*read[i], *goods[i]);

    // Of the six entries null, 5, the unknown type "Gold" and the amount "many" drop out, so the
    // booster that stood last is found at index 1.
    auto some = GoodsJson::ReadAll(Json::Parse(R"([{"GoodsType": "UnlimitedLives", "Amount": 60}, null, 5,
        {"GoodsType": "Gold", "Amount": 1}, {"GoodsType": 1, "Amount": "many"}, {"GoodsType": "PreLevelBoosters",
        "GoodsSubType": "BagOfBlasts", "Amount": 2}])"));
    ASSERT_EQ(some.size(), 2u) << "what can't be read costs only itself";
    EXPECT_EQ(*some[1], PreLevelBoosterGoodsPayload(2, PreLevelBooster::BagOfBlasts));
}
}
