/*
 * Plays levels with characters on the top panel and checks what they throw, how they look and that
 * the level goes on without them. Begin wraps a last grid row and some extra level members into a
 * level text, loads it over the level that Player started with and waits for the turn. The tests
 * then shoot and watch the grid through the repository of bubble views and the characters through
 * the container of the newest scene. The later fixtures repeat this with characters destroyed or
 * with templates that cannot be parsed.
 */
#include "actions/bubble_actions_executor.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/widgets/image.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/views/bubble_views_repository.h"
#include "items/energy/power_ball_view.h"
#include "level/characters/level_character_model.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo_factory.h"
#include "round/characters/diz/i_diz_character_progression_model.h"
#include "round/characters/reze/rat_character_view.h"
#include "round/characters/vodid/vodid_character_view.h"
#include "round/level_intro/level_intro_presenter.h"
#include "round/scene/level_scene_loader.h"
#include "round/top_panel/level_top_panel_view.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;

// Levels with somebody on the top panel. The first shot is red, and their last row has room for it in the middle.
class Characters : public testing::Test
{
protected:
    explicit Characters(const std::filesystem::path& content = {})
        : player(1, 7, content)
    {
    }
    // The last row of the grid, with what else the level says.
    void Begin(const std::string& lastRow, const std::string& more)
    {
        player.WaitForTurn();
        // The raw string stops inside the value of "bubbles", so lastRow continues it and the
        // quote after it closes it. Rows take ten entries, the second and fourth ending in an
        // empty one, so lastRow starts the fifth. A semicolon joins what shares a cell, as in
        // "2;64". more must be JSON members without a comma at the end.
        auto text = R"({"id": "characters", "shotsCount": 20, "IsRecolorEnabled": false,
            "goals": [{"LevelGoalType": "CleaAllBubbles"}], "buckets": [{"shotsCount": 1, "weights": [0, 0, 1]}],
            "bubbles": "0,0,1,1,3,3,1,1,0,0,0,1,1,3,3,3,1,1,0,,3,3,0,0,1,1,0,0,3,3,1,1,0,0,3,0,0,1,1,,)" +
                    lastRow + "\"," + more + "}";
        auto file = player.Get<BubbleLevelVoFactory>().ParseLevel(text);
        Forget(player.Get<ILevelSceneLoader>().LoadAsync(1, text, file));
        // The load isn't awaited, so the id tells the new level from the one Player began with.
        // IsInLevel comes first, so that the level data isn't asked for between two levels.
        player.WaitFor([&] { return player.IsInLevel() && player.Get<BubbleLevelVo>().Id == "characters"; });
        player.WaitForTurn();
        player.Wait(1);
    }
    template <class T>
    T& View(CharacterId id)
    {
        // Casting to a reference throws std::bad_cast if the character's view is of another type,
        // so a wrong T fails the test at once.
        return dynamic_cast<T&>(Scene::Newest().GetContainer()->Resolve<ICharacterView>(id));
    }
    // As it looks now.
    std::string Mouth(CharacterId id, const char* path)
    {
        // The sprite is read at the moment of the call, so a test has to ask again after waiting.
        return View<Component>(id).Object().Find(path)->Require<Image>().GetSprite().Name();
    }
    int Count(GridItemType type)
    {
        return static_cast<int>(player.Get<BubbleViewsRepository>().GetByType(type).size());
    }

    Player player;
};

TEST_F(Characters, VodidThrowsOnceForAllEnergyBubblesOfAShot)
{
    Begin("0,0,3,59,59,2,2,3,0,0", R"("characterIds": ["vodid"])");
    player.KeepPicture("vodid");
    int throws = 0;
    // The highest number seen in the air at once, not the sum of all that flew.
    std::size_t balls = 0;
    View<VodidCharacterView>(CharacterId::Vodid).AnimationPlayStarting.Add(&throws, [&](auto&) { throws++; });
    FrameLoop::Ended.Add(&balls,
                         [&]
                         {
                             // Counted from zero in each frame over all roots of the scene, since
                             // balls come and go while the shot plays out.
                             std::size_t flying = 0;
                             for (auto* root : Scene::Newest().Roots())
                                 flying += root->GetAllInChildren<PowerBallView>().size();
                             // A picture is kept when the number rises to a new high above two:
                             // going from 2 to 4 takes one, staying at 4 takes none.
                             if (flying > balls && flying > 2)
                                 player.KeepPicture("vodid_throws");
                             balls = std::max(balls, flying);
                         });
    player.Shoot({0.2f, 0});
    player.WaitForTurn();
    // The handler refers to locals of this test, and FrameLoop::Ended outlives them.
    FrameLoop::Ended.Remove(&balls);
    EXPECT_EQ(throws, 1);
    EXPECT_GE(balls, 4u);
    EXPECT_THAT(player.errors, ElementsAre());
}

TEST_F(Characters, RezeIsAngryWhenHisPoisonGoes)
{
    Begin("0,0,3,3,2;64,2;64,3,3,0,0", R"("characterIds": ["Reze"])");
    auto mouth = [&] { return Mouth(CharacterId::Reze, "Figure/Head/Mouth"); };
    EXPECT_EQ(mouth(), "characters/reze_mouth");
    player.Shoot({0, 0});
    // The face is timed from the moment the poison is gone, not from the shot: sad after 0.3
    // seconds, and back to the first sprite two seconds later.
    player.WaitFor([&] { return Count(GridItemType::Poisoned) == 0; });
    player.Wait(0.3);
    EXPECT_EQ(mouth(), "characters/mouth_sad");
    player.KeepPicture("reze_angry");
    player.Wait(2);
    EXPECT_EQ(mouth(), "characters/reze_mouth");

    // What he throws is poison, too.
    player.WaitForTurn();
    player.Shoot({4.8f, -4});
    player.WaitForTurn();
    // The count was zero before this shot, so the one found now is new.
    EXPECT_EQ(Count(GridItemType::Poisoned), 1);
    EXPECT_THAT(player.errors, ElementsAre());
}

TEST_F(Characters, RezeLetsNothingGrowWhileHeEats)
{
    Begin("0,0,3,67,2,2,3,0;62,0,0", R"("characterIds": ["Vodid", "Reze"])");
    auto& rat = View<IRatCharacterView>(CharacterId::Reze);
    // Waits for the turn before shooting, so it can be called repeatedly; the short wait
    // afterwards lets the shot get under way.
    auto shoot = [&]
    {
        player.WaitForTurn();
        player.Shoot({4.8f, -4});
        player.Wait(0.5);
    };
    shoot();
    player.WaitFor([&] { return rat.IsEating(); });
    player.Wait(1);
    player.KeepPicture("reze_eats");
    int shots = 0;
    // The limit of ten ends the loop even if he never stops eating; the check on the number of
    // shots then fails instead of the test hanging.
    for (player.WaitForTurn(); rat.IsEating() && shots < 10; shots++)
    {
        // Still a single one before each shot he eats through, so the shots so far have let
        // nothing grow.
        EXPECT_EQ(Count(GridItemType::IceHalf), 1);
        shoot();
        player.WaitForTurn();
    }
    EXPECT_THAT(shots, testing::AllOf(testing::Ge(3), testing::Le(4))) << "the cheese may come after the shot";
    // Growth may take more than one shot once he has finished, so up to three are tried, stopping
    // as soon as the count changes.
    for (int shot = 0; shot < 3 && Count(GridItemType::IceHalf) == 1; shot++)
        shoot();
    player.WaitForTurn();
    EXPECT_GT(Count(GridItemType::IceHalf), 1);
    EXPECT_THAT(player.errors, ElementsAre());
}

TEST_F(Characters, DizThrowsAfterMatchesInARow)
{
    Begin("2,2,3,3,2,2,3,3,2,2", R"("characterIds": ["Diz"], "dizCharacterProgressionConfig": {"checkpoints": [
        {"consecutiveMatches": 2, "gridItemType": 11, "gridItemTypeAmount": 3},
        {"consecutiveMatches": 3, "gridItemType": 33, "gridItemTypeAmount": 1}]})");
    player.KeepPicture("diz");
    auto& model = player.Get<IDizCharacterProgressionModel>();
    player.ShootWell();
    player.WaitForTurn();
    // One match of the two that the first checkpoint asks for: 1 / 2 = 0.5.
    EXPECT_EQ(model.Progress(), 0.5f);
    EXPECT_EQ(Count(GridItemType::CircleBlast), 0);

    player.ShootWell();
    player.WaitFor([&] { return Count(GridItemType::CircleBlast) == 3; });
    // Counted when the three blasts have arrived and the bubbles they replace are still there.
    // Once the grid is at rest, three fewer remain.
    int withBoth = player.CountBubbles();
    player.Wait(0.6);
    player.KeepPicture("diz_throws");
    player.WaitForTurn();
    EXPECT_EQ(player.CountBubbles(), withBoth - 3);
    // Reaching the checkpoint starts the progress over and moves on to the second entry, index 1.
    EXPECT_EQ(model.Progress(), 0);
    EXPECT_EQ(model.CurrentCheckpointIndex(), 1);

    player.Wait(1);
    player.KeepPicture("diz_next");
    EXPECT_THAT(player.errors, ElementsAre());
}

TEST_F(Characters, WhatDizThrowsTakesThePlaceUnderCloudsAndGuests)
{
    // One match is enough, and 99 is more than the 48 cells of the grid (10 + 9 + 10 + 9 + 10), so
    // whatever is left after the shot gets replaced.
    Begin("0;7,0;72,3;7,3,2,2,3,3;72,0;7,0", R"("characterIds": ["Diz"], "dizCharacterProgressionConfig":
        {"checkpoints": [{"consecutiveMatches": 1, "gridItemType": 10, "gridItemTypeAmount": 99}]})");
    player.Shoot({0.2f, 0});
    player.Wait(2);
    player.KeepPicture("diz_replaces_all");
    player.WaitForTurn();
    int cells = 0;
    for (auto& [cell, views] : player.Get<BubbleViewsRepository>().GlobalStorage())
        if (!views.empty() && cell.y >= 0)
        {
            cells++;
            // Exactly one view per cell, so whatever shared the cell with the old bubble must have
            // gone too.
            EXPECT_THAT(views, ElementsAre(testing::Property(&IBubbleView::Type, GridItemType::RowBlast)));
            // Position and scale must be those of a bubble at rest, not of one still flying in or
            // growing.
            EXPECT_EQ(views[0]->Object().LocalPosition(),
                      player.Get<IBubbleDynamicUtils>().LocalPositionFromGridCoordinates(cell));
            EXPECT_EQ(views[0]->Object().LocalScale(), (Vec2{1, 1}));
        }
    // Keeps the loop from passing on a grid that is nearly empty.
    EXPECT_GT(cells, 40);
    EXPECT_THAT(player.errors, ElementsAre());
}

TEST_F(Characters, TwoShareThePanel)
{
    Begin("0,0,3,59,59,2,2;64,3,0,0", R"("characterIds": ["Vodid", "Reze"])");
    player.KeepPicture("vodid_and_reze");
    auto& panel = player.Get<LevelTopPanelView>();
    EXPECT_EQ(panel.CharactersContainer().ChildCount(), 2);
    // The offset is applied once, however many characters share the panel.
    EXPECT_EQ(panel.ElementsRectTransform().AnchoredPosition().y, -panel.CharactersOffsetY());
    player.Shoot({0.2f, 0});
    player.WaitForTurn();
    EXPECT_THAT(player.errors, ElementsAre());
}

TEST_F(Characters, AWonLevelPleasesOneAndAnnoysTheOther)
{
    player.WaitForTurn();
    player.BeginLevel(
        R"({"shotsCount": 2, "IsRecolorEnabled": false, "bubbles": "2,2,2,2", "characterIds": ["Vodid", "Reze"],
        "goals": [{"LevelGoalType": "CleaAllBubbles"}], "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}]})");
    bool isWon = false;
    player.Get<IBubbleLevelController>().LevelSucceeding.Add(&isWon, [&](auto&) { isWon = true; });
    // The grid is a single row of four alike, so one matching shot wins the level.
    player.Shoot({-3.5f, 6});
    player.WaitFor([&] { return isWon; });
    // The handler refers to a local, while the controller lives on with the fixture's player.
    player.Get<IBubbleLevelController>().LevelSucceeding.Remove(&isWon);
    player.Wait(0.5);
    player.KeepPicture("characters_win");
    EXPECT_EQ(Mouth(CharacterId::Vodid, "Figure/Head/Face/Mouth"), "characters/mouth_open");
    EXPECT_EQ(Mouth(CharacterId::Reze, "Figure/Head/Mouth"), "characters/mouth_sad");
    EXPECT_THAT(player.errors, ElementsAre());
}

TEST_F(Characters, RezeInvitesIntoHisLevels)
{
    player.WaitForTurn();
    player.GoHome();
    player.Wait(2);
    player.Get<IFeaturesModel>().SetFeatureEnabled(FeatureType::PreLevelBoosters, true);
    auto& intro = player.Get<LevelIntroPresenter>();
    // The first pair is spelled out to give the list its type; the braces after it follow.
    for (auto [level, character] : {std::pair(53, "RatLemonade"), {83, "RatGum"}, {76, "RatOil"}})
    {
        // The popup of the round before has to be gone before the next one is asked for.
        if (intro.IsIntroducing())
            player.Press("Close");
        player.WaitFor([&] { return !intro.IsIntroducing(); });
        auto opening = intro.TryShowPopupAsync(level);
        player.WaitFor([&] { return opening.IsDone(); });
        player.Wait(2);
        auto view = intro.View()->LevelCharacterView();
        // An assertion that ends the test, because the view is dereferenced right after it.
        ASSERT_TRUE(view) << level;
        EXPECT_THAT(view->Object().Name(), testing::StartsWith(character));
        player.KeepPicture(fmt::format("reze_invites_{}", level));
    }
    EXPECT_THAT(player.errors, ElementsAre());
}

// Whatever becomes of a character, the player can go on.
class MissingCharacters : public Characters
{
protected:
    explicit MissingCharacters(const std::filesystem::path& content = {})
        : Characters(content)
    {
    }
    void BeginWithAll()
    {
        // Something for each of the three: 59 for Vodid and 64 and 67 for Reze, as in the tests
        // above, and a checkpoint that Diz reaches with a single match.
        Begin("2,2,3,59,59,2;64,2;64,67,2,2",
              R"("characterIds": ["Vodid", "Reze", "Diz"], "dizCharacterProgressionConfig":
              {"checkpoints": [{"consecutiveMatches": 1, "gridItemType": 11, "gridItemTypeAmount": 3}]})");
    }
    void PlayOn()
    {
        player.Shoot({0.2f, 0});
        player.WaitForTurn();
        // The three blasts must arrive even when there is no Diz on the panel to throw them.
        EXPECT_EQ(Count(GridItemType::CircleBlast), 3);
        player.Shoot({4.8f, -4});
        player.Wait(0.5);
        player.WaitForTurn();
    }
};

TEST_F(MissingCharacters, MayLeave)
{
    BeginWithAll();
    // They are destroyed after the level has begun, so the shots that follow find characters that
    // were there and left.
    for (auto* character : player.Get<LevelTopPanelView>().CharactersContainer().Children())
        character->Destroy();
    PlayOn();
}

struct BrokenTemplates
{
    BrokenTemplates()
    {
        WriteFolder(folder.Path() / "templates", {{"Vodid.json", "{"}, {"Reze.json", "{"}, {"Diz.json", "{"}});
    }
    TemporaryFolder folder;
};
// BrokenTemplates has to stay the first base. Bases are built in the order they are listed, and
// the constructor of MissingCharacters needs the path of a folder already filled. Destruction runs
// the other way round, so the folder also outlives the player.
class BrokenCharacters : BrokenTemplates, public MissingCharacters
{
protected:
    BrokenCharacters()
        : MissingCharacters(folder.Path())
    {
    }
};

TEST_F(BrokenCharacters, StayAway)
{
    BeginWithAll();
    // None of the three made it onto the panel, and yet the level began.
    EXPECT_EQ(player.Get<LevelTopPanelView>().CharactersContainer().ChildCount(), 0);
    PlayOn();
}
}
}
