/*
 * Checks what belongs to the item types: their families, which of them match, how colors turn one
 * type into another, and the layer each lies on in its cell. Two things hang on shared state: ids
 * count on from the last Init, and some layers depend on whether the BubbleEditor scene is loaded.
 */
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene_manager.h"
#include "grid/bubble_editor_vo.h"
#include "grid/bubbles_utils.h"
#include "grid/grid_item.h"
#include "grid/grid_item_storage.h"
#include "grid/grid_item_type_to_colors.h"
#include "tests/engine/test_assets.h"

#include <gtest/gtest.h>

#include <climits>
#include <stdexcept>

namespace velmora
{
namespace
{
using enum GridItemType;
using Types = std::vector<GridItemType>;

TEST(GridItemTypes, FamiliesAreComplete)
{
    // A new type changes this count. The first and last entries pin the ends of the list.
    EXPECT_EQ(GridItemTypes::All.size(), 92);
    EXPECT_EQ(GridItemTypes::All[0], Blue);
    EXPECT_EQ(GridItemTypes::All[91], Ceiling);
    EXPECT_EQ(GridItemTypes::MultiColors.size(), 15);
    EXPECT_EQ(GridItemTypes::Coverings.size(), 20);
    EXPECT_EQ(GridItemTypes::Blockers.size(), 23);
    EXPECT_EQ(GridItemTypes::Helpers.size(), 23);
}

TEST(GridItemTypes, CodesWithoutATypeAreRejected)
{
    EXPECT_TRUE(IsNamed(static_cast<GridItemType>(96)));
    EXPECT_TRUE(IsNamed(static_cast<GridItemType>(-2)));
    // The named codes have gaps, so lying between -2 and 96 isn't enough. The extremes of int must
    // come out false as well.
    for (int code : {4, 9, 46, 49, 97, -3, INT_MAX, INT_MIN})
        EXPECT_FALSE(IsNamed(static_cast<GridItemType>(code))) << code;
}

TEST(GridItemTypes, ColorsThatMatch)
{
    EXPECT_TRUE(GridItemTypes::IsMatchable(PinkPurple));
    EXPECT_FALSE(GridItemTypes::IsMatchable(Coin));
    EXPECT_EQ(GridItemTypes::GetColors(BlueGreen), (Types{Green, Blue}));
    EXPECT_EQ(GridItemTypes::GetColors(Rock), Types{});

    auto matching = GridItemTypes::GetMatchColor({BlueGreen});
    EXPECT_EQ(matching.size(), 24u);
    // Listed once for each of its two colors.
    EXPECT_EQ(std::ranges::count(matching, BlueGreen), 2);

    // One shared color is enough, here red. Without colors, as for Rock, the type itself has to be
    // the same.
    EXPECT_TRUE(BubblesUtils::AreMatching(BlueRed, RedFruit));
    EXPECT_TRUE(BubblesUtils::AreMatching(Rock, Rock));
    EXPECT_FALSE(BubblesUtils::AreMatching(Rock, Soap));
    EXPECT_FALSE(BubblesUtils::AreMatching(Blue, Red));
    EXPECT_FALSE(BubblesUtils::AreMatching(Ceiling, Empty));
}

TEST(GridItemTypes, NameOfACollectionGoal)
{
    EXPECT_EQ(GridItemTypes::TryGetGridItemTypesName({Hat}), "Hats");
    // An empty goal has a name of its own, while a mix of creature and fruit has none.
    EXPECT_EQ(GridItemTypes::TryGetGridItemTypesName({}), "Creatures");
    EXPECT_FALSE(GridItemTypes::TryGetGridItemTypesName({RedCreature, RedFruit}));
}

TEST(GridItemTypeToColors, EveryTypeKeepsItsNameInItsColors)
{
    using namespace GridItemTypeToColors;
    int colored = 0;
    for (auto type : GridItemTypes::All)
    {
        if (!HasColor(type))
            continue;
        colored++;
        for (auto color : ColorsOf(type))
            EXPECT_NE(EnumName(type).find(EnumName(color)), std::string_view::npos) << EnumName(type);
        // Giving a type the colors it has must lead back to that very type.
        EXPECT_EQ(Recolor(type, ColorsOf(type)), type) << EnumName(type);
    }
    // Guards against the loop passing over types that should have a color.
    EXPECT_EQ(colored, 51);
}

TEST(GridItemTypeToColors, MixesAndRecolors)
{
    using namespace GridItemTypeToColors;
    using enum GridItemColor;
    struct
    {
        GridItemTypeToColors::Colors colors;
        GridItemType type;
    } const mixes[] = {{{GridItemColor::Green, GridItemColor::Yellow}, YellowGreen},
                       {{GridItemColor::Yellow, GridItemColor::Pink}, PinkYellow},
                       {{GridItemColor::Blue, GridItemColor::Red, GridItemColor::Green}, BlueGreen},
                       {{GridItemColor::Purple, GridItemColor::Green, GridItemColor::Yellow}, PurpleYellow},
                       {{}, YellowGreen},
                       {{GridItemColor::Pink}, GridItemType::Pink}};
    // Three colors are cut down to two, as Blue, Red and Green to BlueGreen, and none at all gives
    // YellowGreen.
    for (auto& [colors, type] : mixes)
        EXPECT_EQ(GetTypeByColors(ColoredBubbleType::Color, colors), type) << EnumName(type);

    EXPECT_EQ(Recolor(BlueBoxClosed, GridItemColor::Blue, GridItemColor::Green), GreenBoxClosed);
    // Blue to Green would leave Green twice, so the type stays.
    EXPECT_EQ(Recolor(BlueGreen, GridItemColor::Blue, GridItemColor::Green), BlueGreen);
    EXPECT_EQ(Recolor(BlueGreen, GridItemColor::Blue, GridItemColor::Red), BlueRed);

    // There is no pink fruit. A level with pink bubbles keeps its fruits as they are.
    EXPECT_THROW(GetTypeByColors(ColoredBubbleType::Fruit, {GridItemColor::Pink}), std::out_of_range);
    EXPECT_EQ(Recolor(RedFruit, {GridItemColor::Pink}), RedFruit);
    EXPECT_THROW(GetTypeByColor(None), std::out_of_range);
    EXPECT_THROW(GetColoredBubbleType(Rock), std::out_of_range);
}

TEST(GridItem, IdsCountFromZeroInEveryLevel)
{
    GridItemIdFactory::Init();
    EXPECT_EQ(GridItemIdFactory::Generate().Payload, 0u);
    EXPECT_EQ(GridItemIdFactory::Generate().Payload, 1u);
    GridItemIdFactory::Init();
    EXPECT_EQ(GridItemIdFactory::Generate().Payload, 0u);

    EXPECT_EQ(ToString(GridItem{{12}, Blue}), "12:Blue");
    // Equality goes by id alone; the type may differ.
    EXPECT_EQ((GridItem{{12}, Blue}), (GridItem{{12}, Red}));
}

TEST(GridItemStorage, EveryTypeHasALayer)
{
    using GridItemStorage::GetIndexByType;
    auto indices = [](std::initializer_list<GridItemType> types)
    {
        std::vector<int> all;
        for (auto type : types)
            all.push_back(GetIndexByType(type));
        return all;
    };
    // These keep their layers with and without the editor scene.
    auto alike = {Hat, SuperCircleBlast, Cannon, ChainLeft, ChainRight, IceFull, Snowflake};
    const std::vector AlikeLayers{0, 0, 0, 1000, 1001, 5001, 10000};
    EXPECT_EQ(indices(alike), AlikeLayers);
    EXPECT_EQ(indices({GreenButterfly, RedFruit, CircleBlast}), (std::vector{500, 500, 1100}));

    TestAssets assets;
    assets.Write("scenes/BubbleEditor.json", "{}");
    // The name of the scene is what switches the layers, as its content is empty. Loading takes
    // frames, hence the two steps below.
    SceneManager::LoadScene("BubbleEditor");
    FrameLoop::Step();
    FrameLoop::Step();
    EXPECT_EQ(indices(alike), AlikeLayers);
    EXPECT_EQ(indices({GreenButterfly, RedFruit, CircleBlast}), (std::vector{0, 0, 0}));
    // The layers depend on the loaded scene, so it must not stay for the tests that follow.
    SceneManager::CloseAll();
}

TEST(BubbleEditorVo, LayersAreSavedFromTheBottomUp)
{
    BubbleEditorVo cell("3_12", {Cloud, IceHalf, RedFruit});
    // Handed over from the top down, kept from the bottom up: the fruit lies under the ice, and
    // the cloud over both.
    EXPECT_EQ(cell.ToBubbleVo(), BubbleVo("3_12", {RedFruit, IceHalf, Cloud}));
    EXPECT_EQ(cell.TypesIndices[0].Type, RedFruit);
}
}
}
