/*
 * Throws from listeners all over a level and checks that the game still reaches its next turn. The
 * fixture hooks into the installing of scenes and binds a Saboteur into the level's container,
 * which subscribes to messages and events and throws from each handler. The tests then win,
 * rescue, lose and retry a level, move the grid and load a broken character, while Player collects
 * what was thrown in errors.
 */
#include "tests/play/player.h"

#include "account/user_model.h"
#include "engine/events/message_dispatcher.h"
#include "engine/outside/files.h"
#include "engine/scene/scene_manager.h"
#include "grid/bubble_events.h"
#include "grid/bubble_level.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/animations/bubble_level_container_controller.h"
#include "shooting/i_bubble_shooter_controller.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Hears of everything in a level before anybody else does, and fails each time.
class Saboteur : public IInitializable
{
public:
    Saboteur(IBubbleLevelController& level, IBubbleShooterController& shooter, BubbleLevelModel& model)
        : _level(level)
        , _shooter(shooter)
        , _model(model)
    {
    }

    void Initialize() override
    {
        // These are global messages found by name; the typed events of the controllers and the
        // model are hooked separately below.
        for (auto name : {BubbleEvents::FiredBubble,
                          BubbleEvents::AnimatingLevelViewStarted,
                          BubbleEvents::AnimatingLevelViewFinished,
                          BubbleEvents::SnappedBubble,
                          BubbleEvents::BubbleViewRemovedFromGrid,
                          BubbleEvents::ChangingShooterBubble,
                          BubbleEvents::ChangedShooterBubble,
                          BubbleEvents::SwappedShooterBubble,
                          BubbleEvents::Aiming,
                          BubbleEvents::AimingPositionChanged,
                          BubbleEvents::AimingFinished,
                          BubbleEvents::ReactionsFinished,
                          BubbleEvents::IntroFinished,
                          BubbleEvents::LevelFailed,
                          BubbleEvents::LevelSuccess,
                          BubbleEvents::LevelResult,
                          BubbleEvents::BubbleTypesAmountChanged,
                          BubbleEvents::InteractionLocked,
                          BubbleEvents::InteractionUnlocked,
                          BubbleEvents::LevelFinished})
            MessageDispatcher::AddListener(name, this, [](const engine::Message&) { Fail(); });
        FailAt(_level.LevelInitialized, _level.LevelFailing, _level.LevelFailingCancelled, _level.LevelFailed,
               _level.LevelStartFailing, _level.LevelIntroduced, _level.LevelIntroStarted, _level.LevelSucceeding,
               _level.LevelWon);
        FailAt(_shooter.ShootTriggered, _shooter.BubbleTaking, _shooter.BubbleFiring, _shooter.BubbleSwapping,
               _shooter.BubbleCreated, _shooter.InitialBubblesCreated);
        FailAt(_model.ShotsLeftChanged);
    }

private:
    static void Fail() { throw std::runtime_error("sabotage"); }
    // The handler accepts any arguments, so one template serves events of different signatures.
    // The fold over the comma subscribes to them one after another.
    template <class... Events>
    void FailAt(Events&... events)
    {
        (events.Add(this, [](auto&&...) { Fail(); }), ...);
    }

    IBubbleLevelController& _level;
    IBubbleShooterController& _shooter;
    BubbleLevelModel& _model;
};

class Faults : public testing::Test
{
protected:
    Faults()
    {
        SceneManager::Installing.Add(this,
                                     [](const std::string& scene, Container& container)
                                     {
                                         // Other scenes are left alone, because Saboteur's
                                         // constructor needs the controllers and the model of a
                                         // level.
                                         if (scene == "Level")
                                             container.Bind<Saboteur>().Order(-1000);
                                     });
    }
    // Installing is static and would otherwise keep the handler for the tests that follow.
    ~Faults() override { SceneManager::Installing.Remove(this); }
};

TEST_F(Faults, OfListenersLeaveThePlayerInAGameThatGoesOn)
{
    Player player(1);
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Press("Continue");
    player.WaitForTurn();
    // The win has to be booked although its own events threw: one level further and one star.
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 2);
    EXPECT_EQ(player.Get<IUserModel>().UserStars(), 1);

    // Taken after the second level has begun, so this is the model of the level being played.
    auto& model = player.Get<BubbleLevelModel>();
    bool isRescued = false;
    player.Get<IBubbleLevelController>().LevelFailing.Add(&isRescued,
                                                          [&](IDeferredInvocation& failing)
                                                          {
                                                              // std::exchange returns the old value: false on the
                                                              // first failure, which goes on to the rescue, and
                                                              // true on the second, which returns and lets the
                                                              // level be lost.
                                                              if (std::exchange(isRescued, true))
                                                                  return;
                                                              // The lock that comes with the added move is
                                                              // released at once, so the extra shot can be played.
                                                              model.AddMovesWithLock(1)->Dispose();
                                                              failing.Cancel();
                                                          });
    // Leaves one shot, so the next one is the last and brings on the failure.
    while (model.ShotsLeft() > 1)
        model.DecrementShotsLeft();
    player.Shoot({4.8f, -4});
    player.WaitForTurn();
    EXPECT_TRUE(isRescued);
    // Uses up the move that was added. This time nothing cancels the failure, so the popups for a
    // lost level have to come.
    player.Shoot({4.8f, -4});
    player.Press("Close");
    player.Press("Try again");
    player.WaitForTurn();
    // Still 2, since losing and trying again doesn't move the player on.
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 2);
    // Whatever was reported must come from the sabotage; an error of another kind would be a
    // consequence of it.
    EXPECT_THAT(player.errors, testing::Each(testing::HasSubstr("sabotage")));
}

TEST_F(Faults, OfListenersLetTheGridMoveOn)
{
    Player player(1);
    player.WaitForTurn();
    auto& grid = player.Get<IBubbleLevelContainerController>();
    auto& settings = player.Get<IDynamicBubbleGameSettings>();
    grid.AnimationStarted.Add(&player, [](ILevelAnimation&) { throw std::runtime_error("sabotage"); });
    // The second change comes before a frame has been played, so it meets the first movement at
    // its start.
    for (int rows : {3, 2})
    {
        settings.SetVisibleAmountOfRows(rows);
        Forget(grid.TryAnimateAsync(true));
    }
    EXPECT_TRUE(grid.IsAnimating());
    // Long enough for the movement to end; a listener that threw at its start must not leave the
    // grid animating for good.
    player.Wait(2);
    EXPECT_FALSE(grid.IsAnimating());
    // The grid must rest where the provider wants it now, after the change to two rows, and not
    // where the first movement was heading.
    EXPECT_FLOAT_EQ(player.Get<BubbleLevel>().BubbleContainer().LocalPosition().y,
                    player.Get<IGirdTargetProvider>().GetTargetY());
}

// Two may have the same name.
TEST_F(Faults, OfACharactersTemplateLetTheLevelBegin)
{
    TemporaryFolder content;
    // Unlike a lone brace this is valid JSON, so it can be parsed but describes nothing.
    WriteFolder(content.Path() / "templates", {{"Diz.json", "{}"}});
    Player player(67, 7, content.Path());
    player.WaitForTurn();
    player.ShootWell();
    player.WaitForTurn();
    // The level goes on, but the trouble has to be reported and not swallowed.
    EXPECT_FALSE(player.errors.empty());
}
}
}
