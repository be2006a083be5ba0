/*
 * Checks how goods are made from the text cells of tables, how they compare, and how coins are
 * written for people. The cells go through the CSV parser into GoodsCSVParser, and the payloads
 * that come out are turned into short strings, so that one comparison covers type, amount and sub
 * type. Failures are compared by their message.
 */
#include "config/tables/csv_parser.h"
#include "economy/goods/coins_formatter.h"
#include "economy/goods/goods_csv_parser.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
std::string Text(const GoodsPayloadPtr& goods)
{
    if (!goods)
        return "none";
    // Payloads with a sub type are found by their interface; plain ones end after the amount, with
    // no blank behind it.
    auto* extended = dynamic_cast<const IExtendedGoodsPayload*>(goods.get());
    return fmt::format("{} {}{}", EnumName(goods->GoodsType()), goods->Amount(),
                       extended ? " " + extended->GoodsSubTypeName() : "");
}

// Gives the message of what the action throws, or "" when it throws nothing, which is why a
// comparison with "" can tell whether it failed.
std::string ErrorOf(auto action)
{
    try
    {
        action();
    }
    catch (const std::exception& error)
    {
        return error.what();
    }
    return "";
}

struct RewardRow
{
    GoodsPayloadPtr Reward;
    static void Describe(Columns<RewardRow>& columns)
    {
        // Three cells make one field: the parser gets type, amount and sub type together, in this
        // order.
        columns.Combined({"reward_type", "reward_amount", "reward_grid_item_type"}, &RewardRow::Reward,
                         &GoodsCSVParser::ParseReward);
    }
};

TEST(Goods, AreReadFromTables)
{
    // Headers and type names may differ in case, and a sub type is ignored where the type has
    // none. The number 70 becomes LineBlastBooster, while 77, which names no booster, is kept as a
    // number.
    auto rows = CSVParser::Parse<RewardRow>("Reward_Type,reward_amount,reward_grid_item_type\n"
                                            "coins,100,\n"
                                            "UnlimitedLives,3600,ignored\n"
                                            "TournamentTickets,2,\n"
                                            "gridItemType,3,MultiColorBooster\n"
                                            "GridItemType,1,70\n"
                                            "PreLevelBoosters,1,BagOfBlasts\n"
                                            "PreLevelBoosters,1,77\n"
                                            "cardspack,1,GoldJumbo\n",
                                            "rewards.csv", false);
    std::vector<std::string> texts;
    for (auto& row : rows)
        texts.push_back(Text(row.Reward));
    EXPECT_THAT(texts, testing::ElementsAre("Coins 100", "UnlimitedLives 3600", "TournamentTickets 2",
                                            "GridItemType 3 MultiColorBooster", "GridItemType 1 LineBlastBooster",
                                            "PreLevelBoosters 1 BagOfBlasts", "PreLevelBoosters 1 77",
                                            "CardsPack 1 GoldJumbo"));
}

TEST(Goods, WhatIsNoRewardSaysSo)
{
    struct Case
    {
        const char* type;
        const char* subType;
        const char* error;
    };
    // A number passes as a type at first and is refused later as not supported, so "3" and "99"
    // fail with another message than "Gems". Names of sub types, unlike those of types, must match
    // in case.
    for (auto& [type, subType, error] : std::initializer_list<Case>{
             {"Gems", "", "Failed parse GoodsType, value=\"Gems\""},
             {"Stars", "", "Not supported GoodsType, value=\"Stars\""},
             {"3", "", "Not supported GoodsType, value=\"3\""},
             {"99", "", "Not supported GoodsType, value=\"99\""},
             {"GridItemType", "4", "Not supported GridItemType, value=\"4\""},
             {"GridItemType", "multicolorbooster", "\"multicolorbooster\" is not one of the known names"},
             {"CardsPack", "", "\"\" is not one of the known names"}})
    {
        EXPECT_EQ(ErrorOf([&] { GoodsCSVParser::ParseReward(type, 1, subType); }), error);
        EXPECT_EQ(GoodsCSVParser::TryParseReward(type, 1, subType), nullptr);
    }
}

TEST(Goods, ABundleGivesAnAmountOrADuration)
{
    auto parse = [](const char* type, const char* amount, const char* duration)
    { return Text(GoodsCSVParser::ParseAllRewards(type, "", amount, duration)); };
    // One hour becomes 3600 seconds, and an amount wins over a duration when both are given. Coins
    // can't be given as a duration. 99999 days would be 8,639,913,600 seconds, more than a 32-bit
    // int holds.
    EXPECT_EQ(parse("UnlimitedLives", "", "01:00:00"), "UnlimitedLives 3600");
    EXPECT_EQ(parse("UnlimitedLives", "600", "01:00:00"), "UnlimitedLives 600");
    EXPECT_EQ(parse("Coins", "50", ""), "Coins 50");
    EXPECT_NE(ErrorOf([&] { parse("Coins", "", "01:00:00"); }), "");
    EXPECT_NE(ErrorOf([&] { parse("UnlimitedLives", "", "99999.00:00:00"); }), "") << "more than anybody can have";
}

TEST(Goods, AreTheSameWithTheSameValues)
{
    GridItemTypeGoodsPayload booster(2, GridItemType::LineBlastBooster);
    EXPECT_TRUE(booster == GridItemTypeGoodsPayload(2, GridItemType::LineBlastBooster));
    EXPECT_FALSE(booster == GridItemTypeGoodsPayload(2, GridItemType::MultiColorBooster));
    EXPECT_FALSE(booster == GridItemTypeGoodsPayload(3, GridItemType::LineBlastBooster));
    // Type and amount agree here, but one side lacks the sub type; the answer must be the same
    // whichever side is asked.
    EXPECT_FALSE(booster == BaseGoodsPayload(GoodsType::GridItemType, 2));
    EXPECT_FALSE(BaseGoodsPayload(GoodsType::GridItemType, 2) == booster);
    EXPECT_TRUE(BaseGoodsPayload(GoodsType::Coins, 2) == BaseGoodsPayload(GoodsType::Coins, 2));
}

TEST(Coins, AreWrittenAndReadWithThousands)
{
    EXPECT_EQ(CoinsFormatter::Format(12500), "12,500");
    EXPECT_EQ(CoinsFormatter::Parse(" 1,234,567 "), 1234567);
    EXPECT_THROW(CoinsFormatter::Parse("many"), std::invalid_argument);
}
}
}
