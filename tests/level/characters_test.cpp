/*
 * Checks which characters a level gets from the ids in its file, how the items on the grid decide
 * about their skill, and when a lost skill returns. The second test takes its numbers from the
 * settings in the assets and plays shots by sending the message that ends each one.
 */
#include "engine/base/assets.h"
#include "engine/scene/settings.h"
#include "grid/bubble_events.h"
#include "round/characters/level_characters_model_builder.h"
#include "round/characters/level_characters_reactivate_skills_controller.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;
constexpr auto Spread = LevelCharacterSkill::SpreadBubbles;

TEST(LevelCharacters, AreThoseThatTheFileNames)
{
    std::vector<std::string> errors;
    auto listener = NoteLog(errors, Severity::Error);
    BubbleLevelVo level;
    level.CharacterIds = {"vodid", "Nobody", "7", "Diz"};
    auto build = [&](GridItemType type)
    {
        BubblesGameFieldRepository grid;
        grid.Add({}, {}, type);
        return LevelCharactersModelBuilder::Build(&level, BubbleLevelInitialGridItems(std::move(grid)),
                                                  SpreadGridItemsConfig(false));
    };
    // A grid with a single blue item gives nobody the skill; the poisoned one below does. Names
    // match without regard to case, as "vodid" shows, but a number such as "7" is refused.
    auto characters = build(GridItemType::Blue);
    ASSERT_EQ(characters.size(), 2u);
    EXPECT_EQ(characters[0]->Id, CharacterId::Vodid);
    EXPECT_EQ(characters[1]->Id, CharacterId::Diz);
    EXPECT_FALSE(characters[0]->HasSkill(Spread));
    EXPECT_THAT(errors, ElementsAre(R"(Unknown CharacterId, characterIdStringValue="Nobody")",
                                    R"(Unknown CharacterId, characterIdStringValue="7")"));
    // Comes after the check of the errors, because another build goes through the same unknown
    // ids.
    EXPECT_TRUE(build(GridItemType::Poisoned)[1]->IsSkillActive(Spread));
}

TEST(LevelCharacters, LostSkillsComeBackAfterSomeShots)
{
    SetAssetsFolder(VELMORA_ASSETS);
    auto config = FindSettings<LevelCharactersConfig>("level/characters");
    LevelCharacterModel reze(CharacterId::Reze, {Spread}), vodid(CharacterId::Vodid, {Spread});
    auto controller = Make<LevelCharactersReactivateSkillsController>(All<LevelCharacterModel>{&reze, &vodid}, *config);
    controller->Initialize();
    auto finishShots = [](int count)
    {
        while (count-- > 0)
            MessageDispatcher::SendMessage(BubbleEvents::ReactionsFinished);
    };
    finishShots(5);
    EXPECT_EQ(reze.ActiveSkills().size(), 1u) << "what wasn't lost isn't given";
    reze.DeactivateSkill(Spread);
    vodid.DeactivateSkill(Spread);
    int shots = config->GetSkillsReactivatesAfterAmountOfShoots(CharacterId::Reze);
    // The configured number of shots isn't enough yet, the next one brings the skill back: with 3
    // configured it would be the fourth. The five shots from before the loss don't shorten the
    // wait.
    finishShots(shots);
    EXPECT_FALSE(reze.IsSkillActive(Spread));
    finishShots(1);
    EXPECT_TRUE(reze.IsSkillActive(Spread));
    finishShots(9);
    EXPECT_FALSE(vodid.IsSkillActive(Spread)) << "hers never does";
}
}
}
