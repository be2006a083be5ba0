/*
 * Checks how the text of a level becomes a BubbleLevelVo: the defaults, the spellings and short
 * forms that are accepted, and the message when something is wrong. The last test turns from
 * made-up texts to the level files in the assets and checks that each has the characters and items
 * it needs to be playable. All of them go through ParseLevel of the same factory, which also looks
 * at the preferences.
 */
#include "engine/base/assets.h"
#include "engine/data/json.h"
#include "engine/outside/files.h"
#include "level/file/bubble_level_vo_factory.h"

#include "foundation/preferences/player_prefs_repository.h"
#include "grid/grid_item_types.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace velmora;
using enum velmora::GridItemType;

namespace
{
class LevelFile : public testing::Test
{
protected:
    InMemoryPlayerPrefsRepository preferences;
    BubbleLevelVoFactory factory{preferences};

    // Gives the error's message, or "accepted" if there was none. That word holds no file name, so
    // a level that is wrongly accepted fails the check for it.
    std::string Refusal(const std::string& text)
    {
        try
        {
            factory.ParseLevel(text, "level_7.json");
            return "accepted";
        }
        catch (const std::exception& error)
        {
            return error.what();
        }
    }
};

TEST_F(LevelFile, WhatIsLeftOutHasItsDefault)
{
    // Types are listed from the bottom up, so 0 is the blue bubble and 7 the cloud over it.
    auto level = factory.ParseLevel(R"({"shotsCount": 20, "bubbles": [{"id": "3_1", "types": [0, 7]}]})");
    EXPECT_EQ(level.ShotsCount, 20);
    EXPECT_EQ(level.Width(), 10);
    EXPECT_EQ(level.GetRowWidth(1), 9);
    EXPECT_EQ(level.GetRowWidth(-1), 9);
    EXPECT_EQ(level.GetRowWidth(-2), 10);
    EXPECT_EQ(level.Bubbles, (std::vector<BubbleVo>{{"3_1", {Blue, Cloud}}}));
    EXPECT_TRUE(level.IsRecolorEnabled);
    EXPECT_EQ(level.Goals, std::nullopt);
    EXPECT_EQ(level.FailConditions, std::nullopt);
    EXPECT_EQ(level.BagOfBlastsPreLevelBoosterConfig.GetSpawnedGridItemType(), CircleBlast);
    // The default belongs to a missing block only. A block that is there but empty names no type,
    // and asking for it throws.
    EXPECT_THROW(factory.ParseLevel(R"({"bagOfBlastsPreLevelBoosterConfig": {}})")
                     .BagOfBlastsPreLevelBoosterConfig.GetSpawnedGridItemType(),
                 std::logic_error);
}

TEST_F(LevelFile, EveryBlockIsRead)
{
    // Member names match without regard to case and underscores, as "isrecolorenabled" and
    // "virtual_bubbles" show. A feature's type may be a number or a name. In the short form of the
    // bubbles commas separate cells and semicolons the layers of one cell: "0,,3;64" is blue, an
    // empty cell, then green with poison over it.
    auto level = factory.ParseLevel(R"({
        "id": "abc", "revision": "4", "width": 9, "all_rows_has_same_width": true, "isrecolorenabled": false,
        "features": [{"type": 25, "enabled": true}, {"type": "Lives", "enabled": false}],
        "bubbles": "0,,3;64", "virtual_bubbles": ",90",
        "buckets": [{"weights": [0, 5]}],
        "goals": [{"LevelGoalType": "CleaAllBubbles"}, {"LevelGoalType": "CollectBubbles", "gridItemTypes": [27]}],
        "failConditions": [{"LevelFailConditionType": "TimeSpan", "seconds": 90}],
        "mergeClusters": {"hardChance": 0.5}, "tutorial": {"items": ["1_2"], "message": "Shoot!", "IsEmpty": false},
        "dizCharacterProgressionConfig": {"checkpoints": [{"consecutiveMatches": 3, "gridItemType": 11}]}})");
    EXPECT_EQ(level.Bubbles, (std::vector<BubbleVo>{{"0_0", {Blue}}, {"2_0", {Green, Poisoned}}}));
    EXPECT_EQ(level.VirtualBubbles, (std::vector<BubbleVo>{{"1_0", {ForbidRecolor}}}));
    EXPECT_EQ(level.GetRowWidth(1), 9);
    EXPECT_FALSE(level.IsRecolorEnabled);
    EXPECT_EQ(level.Features[1].FeatureType, FeatureType::Lives);
    // A bucket that doesn't say how many shots it is for counts for one.
    EXPECT_EQ(level.Buckets[0].ShotsCount, 1);
    EXPECT_EQ(level.Goals->at(1).GridItemTypes, std::vector{BlueFruit});
    EXPECT_EQ(level.FailConditions->at(0).Seconds, 90);
    // The value was given as "hardChance", another name for the lower bound.
    EXPECT_EQ(level.MergeClusters.MinCluster, 0.5f);
    EXPECT_EQ(level.MergeClusters.Complexity, 0);
    EXPECT_EQ(level.Tutorial->Items, std::vector<std::string>{"1_2"});
    EXPECT_EQ(level.DizCharacterProgressionConfig->at(0).ConsecutiveMatches, 3);

    // The preference wins over the width of 9 in the file. With two cells to a row the third entry
    // moves to the start of row 1.
    preferences.SetInt("LvlWidth", 2);
    EXPECT_EQ(factory.ParseLevel(R"({"width": 9, "bubbles": "0,,3"})").Bubbles[1].Coordinate, "0_1");
}

TEST_F(LevelFile, AnythingWrongRefusesItWithThePlace)
{
    for (auto [text, says] : std::initializer_list<std::pair<const char*, const char*>>{
             {R"({"width": 0})", "width"},
             {R"({"width": 100000})", "width"},
             {R"({"bubbles": [{"id": "0_0", "types": [0]}, {"id": "1", "types": [0]}]})", "bubbles[1].id"},
             {R"({"bubbles": [{"id": "0_0", "types": [0, 500]}]})", "bubbles[0].types"},
             {R"({"bubbles": [{"id": "0_99999999", "types": [0]}]})", "bubbles[0]"},
             {R"({"bubbles": "0,;1"})", "bubbles"},
             {R"({"bubbles": "0,500"})", "no grid item type 500"},
             {R"({"bubbles": 5})", "bubbles"},
             {R"({"goals": [{"LevelGoalType": "ClearAllBubbles"}]})",
              "Level goal is not supported, type=ClearAllBubbles"},
             {R"({"goals": [{"LevelGoalType": 0}]})", "goals[0].LevelGoalType"},
             {R"({"failConditions": [{"LevelFailConditionType": "Rain"}]})",
              "Level fail condition is not supported, type=Rain"},
             {R"({"shotsCount": "many"})", "shotsCount"},
             {R"({"shotsCount": 5)", "1:17"},
             {R"([])", "named members"}})
    {
        auto refusal = Refusal(text);
        EXPECT_TRUE(refusal.contains("level_7.json") && refusal.contains(says)) << text << "\n" << refusal;
    }
}

// Energy without its thrower, poison that nobody spreads or cheese without ice would do nothing.
TEST_F(LevelFile, HasWhatItsItemsNeed)
{
    // A level that holds one of Items must name Character exactly once and must also hold one of
    // Others.
    struct Need
    {
        GridItemTypeSet Items;
        const char* Character;
        GridItemTypeSet Others;
    };
    const Need needs[] = {{GridItemTypes::EnergyBubbles, "Vodid", GridItemTypes::All},
                          {{Poisoned}, "Reze", GridItemTypes::All},
                          {{FrostPotion}, "Reze", GridItemTypes::IceBlockers}};
    SetAssetsFolder(VELMORA_ASSETS);
    // The folder itself is the list, so a new level is checked as soon as it lies there.
    // ParseLevel throws on a faulty file, which fails the test too.
    for (auto& file : std::filesystem::directory_iterator(AssetPath("levels")))
    {
        if (file.path().filename() == "gallery.json") // shows each item by itself
            continue;
        auto level = factory.ParseLevel(ReadText(file.path()));
        // Looks through all layers of the cells, not only the top ones, but not at the virtual
        // bubbles.
        auto holds = [&](const GridItemTypeSet& types)
        {
            return std::ranges::any_of(
                level.Bubbles, [&](auto& cell)
                { return std::ranges::any_of(cell.Types, [&](auto type) { return types.Contains(type); }); });
        };
        for (auto& need : needs)
            if (holds(need.Items))
            {
                EXPECT_EQ(std::ranges::count(level.CharacterIds, need.Character), 1) << file.path().filename();
                EXPECT_TRUE(holds(need.Others)) << file.path().filename();
            }
    }
}
}
