/*
 * Plays levels with a simulated player who is new to the game, and checks which lesson lies over
 * the level, which touches it lets through and what ends it. A test starts its level through Begin
 * or BeginWith, lets game time pass until the lesson or the turn has come, makes a gesture and
 * compares ShotsLeft with the number noted before. Lesson reads the answer from the newest scene,
 * so it always speaks of the level that was loaded last. Pictures are kept along the way, and
 * errors gathered by the player are expected to be none wherever they are checked.
 */
#include "account/user_model.h"
#include "engine/base/assets.h"
#include "engine/outside/files.h"
#include "engine/tasks/time.h"
#include "grid/views/bubble_views_repository.h"
#include "level/records/levels_repository.h"
#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "round/hints/hints_model.h"
#include "round/scene/level_scene_loader.h"
#include "round/sink/water_model.h"
#include "round/tutorials/highlight_tutorial_view.h"
#include "round/tutorials/level_lessons.h"
#include "shooting/aim/i_aim_model.h"
#include "tests/engine/log_notes.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::HasSubstr;
using testing::IsEmpty;

// Somebody new, who looks at what a level teaches.
class LevelTutorials : public testing::Test
{
protected:
    // The reference is good until the next Begin: emplace destroys the player before it builds the
    // new one, so two games of this fixture never run side by side.
    Player& Begin(int level, const std::filesystem::path& content = {})
    {
        _player.emplace(level, 7, content);
        _player->knowsTheGame = false;
        return *_player;
    }
    // The level as if its row in the catalogue listed these.
    Player& BeginWith(int level, const std::vector<TutorialStep>& steps)
    {
        // The catalogue belongs to a running game, so level 1 is started first and the level asked
        // for is loaded over it once its row has been changed.
        auto& player = Begin(1);
        player.WaitForTurn();
        player.Get<IUserModel>().SetUserLevel(level);
        auto& levels = player.Get<ILevelsRepository>();
        // The rows are changed in a list of our own and the repository is emptied before they go
        // back, so that the old row can't stay beside the changed one.
        auto rows = levels.All();
        for (auto& row : rows)
            if (row.ID == level)
                row.TutorialSteps = steps;
        levels.ClearLevels();
        levels.AddLevels(rows);
        // Level 1 is a level too, so IsInLevel alone would be true at once. Only together with a
        // scene other than this one does it mean that the new level is there.
        Scene* before = &Scene::Newest();
        // Nobody awaits the loading here; the frames played by WaitFor below carry it to its end.
        Forget(player.Get<ILevelSceneLoader>().LoadAsync(level));
        player.WaitFor([&] { return &Scene::Newest() != before && player.IsInLevel(); });
        return player;
    }

    // What lies over the level now, by its template's name.
    static std::string Lesson()
    {
        // A lesson on its way out counts as gone, although its object is still among the roots. A
        // copy's name is cut at the bracket, so "AimLesson(Clone)" gives "AimLesson", and a name
        // without one stays whole. An empty string means that no lesson is open.
        for (auto* root : Scene::Newest().Roots())
            if (root->Get<BaseTutorialView>() && !root->IsBeingDestroyed())
                return root->Name().substr(0, root->Name().find('('));
        return "";
    }

private:
    // It is empty until Begin, because a Player needs its level when it is built.
    std::optional<Player> _player;
};

// The hand moves the aim by itself without shooting. The first real shot ends the lesson and
// brings the remark about the goal, which goes by itself within five seconds.
TEST_F(LevelTutorials, AHandAimsUntilThePlayerDoes)
{
    auto& player = Begin(1);
    player.WaitFor([] { return Lesson() == "AimLesson"; });
    player.Tap({0, 0});
    player.WaitForTurn();
    int shots = player.ShotsLeft();
    player.Wait(0.8);
    player.KeepPicture("lesson_aim");
    EXPECT_EQ(Lesson(), "AimLesson") << "nobody has seen it when a touch comes that early";
    auto before = player.Get<IAimModel>().AimTargetPosition();
    player.Wait(0.5);
    // Without this an empty target would differ from a later one, and the next check would pass
    // though no hand had moved.
    ASSERT_TRUE(before);
    EXPECT_NE(player.Get<IAimModel>().AimTargetPosition(), before) << "the hand moves";
    player.Wait(10);
    EXPECT_EQ(player.ShotsLeft(), shots) << "and shoots nothing";

    player.Tap({0, -8.5f});
    EXPECT_EQ(player.ShotsLeft(), shots) << "nor does a touch that aims at nothing";
    // The two taps before cost nothing, so exactly one shot is gone after this one.
    player.Shoot({-3, 0});
    EXPECT_EQ(player.ShotsLeft(), shots - 1);
    player.Wait(1);
    player.KeepPicture("lesson_goal");
    EXPECT_EQ(Lesson(), "LevelGoalRemark");
    player.Wait(4);
    EXPECT_EQ(Lesson(), "");
    EXPECT_THAT(player.errors, IsEmpty());
}

// Three touches are tried: one at the middle, one that starts at the wall and leaves it, and one
// whose shot goes off the wall. The first two must cost no shot and leave the lesson open.
TEST_F(LevelTutorials, OnlyAShotAtTheWallEndsTheOneAboutBouncing)
{
    auto& player = Begin(2);
    player.WaitForTurn();
    int shots = player.ShotsLeft();
    player.Wait(0.8);
    player.KeepPicture("lesson_bounce");
    player.PressAt({0, 2});
    player.Wait(0.5);
    player.Release();
    player.Wait(0.5);
    EXPECT_EQ(player.ShotsLeft(), shots);

    // The wall is at -5, so this touch is right beside it. It is the place where the finger is
    // lifted that decides, not the one where it came down.
    player.PressAt({-4.8f, 1});
    player.Wait(0.5);
    player.KeepPicture("lesson_bounce_followed");
    player.MoveTo({0, 2});
    player.Wait(0.2);
    player.Release();
    player.Wait(3);
    EXPECT_EQ(player.ShotsLeft(), shots) << "the finger had left the wall";
    EXPECT_EQ(Lesson(), "BounceLesson");

    // The touch needn't lie on the wall: at 2.5 it is half way to the right one, and the shot
    // through it still counts.
    player.PressAt({2.5f, -4});
    player.Wait(0.5);
    player.Release();
    player.Wait(1);
    EXPECT_EQ(player.ShotsLeft(), shots - 1);
    EXPECT_NE(Lesson(), "BounceLesson");
    player.WaitForTurn();
    player.Shoot({0, 2});
    EXPECT_EQ(player.ShotsLeft(), shots - 2) << "from then on anything can be aimed at";
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(LevelTutorials, WhoKnowsHowToBounceGoesOnAtOnce)
{
    auto& player = Begin(2);
    // Begin has just made the player a newcomer, so this is turned back before the wait for the
    // turn, not after it.
    player.knowsTheGame = true;
    player.WaitForTurn();
    int shots = player.ShotsLeft();
    EXPECT_EQ(Lesson(), "");
    // The bounce lesson ignores a touch at this very place, so a shot that goes off shows that no
    // lesson holds the finger.
    player.Shoot({0, 2});
    EXPECT_EQ(player.ShotsLeft(), shots - 1);
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(LevelTutorials, BubblesAreSwappedWhereTheHandIs)
{
    auto& player = Begin(3);
    player.WaitForTurn();
    int shots = player.ShotsLeft();
    player.Wait(0.8);
    player.KeepPicture("lesson_swap");
    EXPECT_EQ(Lesson(), "SwapLesson");
    // The tap lands on the bubbles at the shooter, not on the field. It ends the lesson as a swap,
    // which is why the number of shots must stay the same.
    player.Tap({2.3f, -7});
    player.Wait(1);
    EXPECT_EQ(Lesson(), "");
    EXPECT_EQ(player.ShotsLeft(), shots);
    EXPECT_THAT(player.errors, IsEmpty());
}

// The popup holds the level back: after three seconds the turn still hasn't come, and it does once
// the button is pressed.
TEST_F(LevelTutorials, APopupIsReadBeforeTheLevelBegins)
{
    auto& player = Begin(11);
    player.WaitFor([&] { return player.Sees("Got it!"); });
    player.Wait(3);
    player.KeepPicture("lesson_popup");
    EXPECT_FALSE(player.IsTurn());
    player.Press("Got it!");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(LevelTutorials, WhatIsInTheLevelsFileComesOutOfTheDark)
{
    // The step is put into the row by hand, so the test doesn't depend on what the catalogue lists
    // for this level.
    auto& player = BeginWith(53, {TutorialStep::Highlight});
    player.WaitFor([] { return Lesson() == "HighlightLesson"; });
    player.Tap({0, 0});
    player.Wait(1);
    player.KeepPicture("lesson_highlight");
    EXPECT_EQ(Lesson(), "HighlightLesson") << "nobody has seen it when a touch comes that early";
    // A bubble is lit when its picture has been moved to the tutorial's layer. The cell must hold
    // a bubble, since the view is used without asking whether there is one. Cells are column and
    // row, and rows count downwards from 0.
    auto isLit = [&](Vec2Int cell)
    {
        auto* picture = player.Get<BubbleViewsRepository>().GetTop(cell)->Object().GetInChildren<Renderer>(true);
        return picture->Object().Layer() == HighlightTutorialView::TutorialLayer;
    };
    EXPECT_TRUE(isLit({2, 12}));
    EXPECT_FALSE(isLit({2, 0})) << "it is higher than the field";
    // The first tap came the moment the lesson opened and was ignored; this one comes a second
    // later and closes it.
    player.Tap({0, 0});
    player.Wait(1);
    EXPECT_EQ(Lesson(), "");
    player.WaitForTurn();
    player.KeepPicture("lesson_highlight_over");

    // The same, when the water is high.
    auto& water = player.Get<IWaterModel>();
    while (water.FillProgress() < 0.5f)
        water.FillUp();
    EXPECT_EQ(Lesson(), "");
    EXPECT_THAT(player.errors, IsEmpty());
}

// The fourth argument puts a file in the place of the level's own. Level 1 would teach aiming, but
// with this file it shows the highlight, so lessons follow the file and not the number. These
// players are local, and each is gone before the next one starts.
TEST_F(LevelTutorials, OfAFileOnTrialAreItsOwn)
{
    for (auto [level, file, lesson] :
         {std::tuple{1, "levels/level_96.json", "HighlightLesson"}, {46, "levels/level_30.json", ""}})
    {
        Player player(level, 7, {}, AssetPath(file));
        player.WaitFor([&] { return player.IsInLevel(); });
        player.Wait(4);
        EXPECT_EQ(Lesson(), lesson) << file;
        EXPECT_THAT(player.errors, IsEmpty());
    }
}

TEST_F(LevelTutorials, TheWaterIsExplainedWhenItIsHigh)
{
    auto& player = Begin(53);
    player.WaitForTurn();
    auto& water = player.Get<IWaterModel>();
    // The lesson must stay away for every filling below one half. The loop ends with the first
    // that reaches it, and the second after it gives the lesson time to open.
    while (water.FillProgress() < 0.5f)
    {
        EXPECT_EQ(Lesson(), "");
        water.FillUp();
    }
    player.Wait(1);
    player.KeepPicture("lesson_water");
    EXPECT_EQ(Lesson(), "HighlightLesson");
    EXPECT_TRUE(player.Get<HintsModel>().IsHintLocked()) << "no other hand comes in the dark";
    // The text is declared before its listener, so it is destroyed after it. It gathers what is
    // logged in the eleven seconds without a touch.
    std::string problems;
    auto log = NoteLog(problems);
    player.Wait(11);
    EXPECT_EQ(problems, "") << "they read as long as they like";
    player.Tap({0, 0});
    player.Wait(1);
    EXPECT_EQ(Lesson(), "");
    // The lock on the hints has to go with the lesson, or the player would get no hint for the
    // rest of the level.
    EXPECT_FALSE(player.Get<HintsModel>().IsHintLocked());
    EXPECT_THAT(player.errors, IsEmpty());
}

// The jar: what fills it, what a tap does, and what comes out.
TEST_F(LevelTutorials, TheBoostersJarIsExplainedAsItFills)
{
    // Four steps follow each other here: a popup, a lesson ended by tapping the jar, a remark
    // ended by the next shot, and a second popup once the jar is charged. Each wait is for the
    // next one to show, so a step that never opens stops the test there.
    auto& player =
        BeginWith(4, {TutorialStep::TapToChargeBoosterLevelLoad, TutorialStep::MatchToChargeBoosterInteractive,
                      TutorialStep::ShootTheChargeBoosterInteractive, TutorialStep::ChargeableBooster});
    player.WaitFor([&] { return player.Sees("Got it!"); });
    player.Press("Got it!");
    player.WaitFor([] { return Lesson() == "TapToChargeBoosterLesson"; });
    player.Wait(1);
    player.KeepPicture("lesson_jar_tap");
    // The place is asked of the controller, so the tap still hits the jar if the layout changes.
    player.Tap(player.Get<IChargeableBoosterController>().ChargeableBoosterPosition());
    player.WaitFor([] { return Lesson() == "MatchToChargeBoosterRemark"; });
    player.Wait(1);
    player.KeepPicture("lesson_jar_match");
    player.WaitForTurn();
    player.ShootWell();
    player.Wait(0.5);
    EXPECT_EQ(Lesson(), "") << "the next shot ends it";
    // The jar is charged through its model and not by matches, so the last popup doesn't depend on
    // how well the test shoots.
    player.Get<IChargeableBoosterModel>().Charge(100);
    player.WaitFor([&] { return player.Sees("Got it!"); });
    player.Wait(1);
    player.KeepPicture("lesson_jar_full");
    player.Press("Got it!");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, IsEmpty());
}

// A popup first, then what it is about.
TEST_F(LevelTutorials, GoThroughTheirStepsInOrder)
{
    // One popup and two lessons come of these two steps: after the popup the remark about sounds
    // is up, and the swap lesson takes its place later.
    auto& player = BeginWith(9, {TutorialStep::ShooterBubblesSwitch, TutorialStep::MuteSoundsInteractive});
    player.WaitFor([&] { return player.Sees("Got it!"); });
    player.Press("Got it!");
    player.WaitFor([] { return Lesson() == "MuteSoundsRemark"; });
    player.WaitFor([] { return Lesson() == "SwapLesson" || Lesson() == "MuteSoundsRemark"; });
    player.Wait(1);
    player.KeepPicture("lesson_two");
    // Opening the settings makes way for the swap lesson while their window is still open. The
    // window is closed before the tap, which has to reach the shooter's bubbles.
    player.Press("LevelSettingsButton(Clone)");
    player.Wait(1);
    EXPECT_EQ(Lesson(), "SwapLesson");
    player.Press("Close");
    player.Wait(1);
    player.Tap({2.3f, -7});
    player.Wait(1);
    EXPECT_EQ(Lesson(), "");
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(LevelTutorials, ThePlayerHearsWhatIsMissing)
{
    auto& player = Begin(3);
    player.WaitForTurn();
    player.Get<LevelsModel>().ShotsLeft = 0;
    auto& level = player.Get<BubbleLevelModel>();
    // The shots are run down to 6, so the miss that follows leaves no more than 5 and the remark
    // about them appears.
    while (level.ShotsLeft() > 6)
        level.DecrementShotsLeft();
    player.Shoot({0, 2}); // green on red
    player.WaitFor([] { return Lesson() == "ShootsLeftRemark"; });
    player.Wait(1);
    player.KeepPicture("lesson_shots");
    // A second miss in a row brings the other remark in place of the first.
    player.Shoot({0, 2});
    player.WaitForTurn();
    player.Wait(0.5);
    EXPECT_EQ(Lesson(), "CreateMatchRemark");
    player.KeepPicture("lesson_match");
    player.Press("End");
    player.Wait(0.5);
    EXPECT_EQ(Lesson(), "");
    EXPECT_THAT(player.errors, IsEmpty());
}

// What can't be shown costs only itself.
TEST_F(LevelTutorials, AreLeftOutWhenTheyAreDamaged)
{
    // A template of the same name with nothing in it takes the lesson's place. The level must then
    // reach its turn and let the first touch shoot, where an intact lesson could have held it
    // back. Level 11 comes twice, once for the popup itself and once for the tip it shows.
    for (auto& [level, damaged] : std::vector<std::pair<int, std::string>>{
             {1, "AimLesson"}, {2, "BounceLesson"}, {3, "SwapLesson"}, {11, "TutorialPopup"}, {11, "BombTip"}})
    {
        TemporaryFolder content;
        WriteFolder(content.Path() / "templates", {{damaged + ".json", "{}"}});
        auto& player = Begin(level, content.Path());
        player.WaitForTurn();
        int shots = player.ShotsLeft();
        player.Shoot({0, 2});
        EXPECT_EQ(player.ShotsLeft(), shots - 1) << damaged;
    }
}

// A level that starts failing takes its lesson along. The bounce lesson had refused shots at the
// middle, so the shot at the end proves that its hold on the input is gone too.
TEST_F(LevelTutorials, EndWithTheLevel)
{
    auto& player = Begin(2);
    player.WaitForTurn();
    int shots = player.ShotsLeft();
    player.Wait(1);
    EXPECT_EQ(Lesson(), "BounceLesson");
    player.Get<IBubbleLevelController>().LevelStartFailing();
    player.Wait(0.5);
    EXPECT_EQ(Lesson(), "");
    player.Shoot({0, 2});
    EXPECT_EQ(player.ShotsLeft(), shots - 1) << "the finger is the player's again";
    EXPECT_THAT(player.errors, IsEmpty());
}
}
}
