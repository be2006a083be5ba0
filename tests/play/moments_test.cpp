/*
 * Checks in which order a level tells what happens to it, from the intro to a win or a loss, and
 * that the game gets through when listeners, a celebration or a verdict fail. The Chronicle
 * gathers messages of the static dispatcher and events of the level and the shooter in one list,
 * so their order against each other can be compared: capitalised entries are messages, lower-case
 * ones are events. Take empties the list before the step a test looks at. Shots at {4.8f, -4}
 * match nothing; with the count brought down to one, they lose a level on demand. Later tests load
 * other levels over the first one.
 */
#include "tests/play/player.h"

#include "account/user_model.h"
#include "engine/events/message_dispatcher.h"
#include "engine/time/clock.h"
#include "foundation/time/time_ticker.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/bubble_events.h"
#include "grid/views/bubble_views_repository.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"
#include "level/session/bubble_level_interaction_model.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/i_bubble_pop_controller.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/intro/level_intro_scroll.h"
#include "round/scene/level_scene_loader.h"
#include "round/success/level_succeed_sequence_controller.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

#include <numeric>

namespace velmora
{
namespace
{
using testing::ElementsAre;

// Writes down what happens in a level, from before its scene is there.
class Chronicle
{
public:
    // Has to be made before the turn is waited for, or the intro is already past. The dispatcher
    // can be listened to at once; the level and the shooter only after the container of their
    // scene can resolve them.
    explicit Chronicle(Player& player)
    {
        for (auto name : {BubbleEvents::InteractionLocked, BubbleEvents::InteractionUnlocked,
                          BubbleEvents::IntroFinished, BubbleEvents::SnappedBubble, BubbleEvents::FiredBubble,
                          BubbleEvents::ReactionsFinished, BubbleEvents::LevelFinished, BubbleEvents::LevelFailed,
                          BubbleEvents::LevelSuccess, BubbleEvents::LevelResult})
            MessageDispatcher::AddListener(name, _moments.get(), [moments = _moments](const engine::Message& message)
                                           { moments->push_back(message.Name()); });
        player.WaitFor(
            []
            {
                auto* container = Scene::Newest().GetContainer();
                return container && container->TryResolve<IBubbleLevelController>();
            });
        auto& level = player.Get<IBubbleLevelController>();
        Follow(level.LevelIntroStarted, "intro started");
        Follow(level.LevelIntroduced, "introduced");
        Follow(level.LevelStartFailing, "start failing");
        Follow(level.LevelFailing, "failing");
        Follow(level.LevelFailingCancelled, "failing cancelled");
        Follow(level.LevelFailed, "failed");
        Follow(level.LevelSucceeding, "succeeding");
        Follow(level.LevelWon, "won");
        auto& shooter = player.Get<IBubbleShooterController>();
        Follow(shooter.ShootTriggered, "shoot triggered");
        Follow(shooter.BubbleTaking, "taking");
        Follow(shooter.BubbleFiring, "firing");
    }

    // Empties the list in place, so the listeners go on writing to the same vector.
    std::vector<std::string> Take() { return std::exchange(*_moments, {}); }

private:
    template <class... Args>
    void Follow(Event<Args...>& event, std::string name)
    {
        event.Add(_moments.get(), [moments = _moments, name](Args...) { moments->push_back(name); });
    }

    // Shared with listeners that may outlive this.
    std::shared_ptr<std::vector<std::string>> _moments = std::make_shared<std::vector<std::string>>();
};

TEST(Moments, ComeInTheirOrder)
{
    Player player(1);
    Chronicle chronicle(player);
    player.WaitForTurn();
    EXPECT_THAT(chronicle.Take(), ElementsAre("intro started", "InteractionLocked", "introduced", "IntroFinished",
                                              "InteractionUnlocked"));
    player.Shoot({-3, 3});
    player.WaitForTurn();
    EXPECT_THAT(chronicle.Take(),
                ElementsAre("shoot triggered", "taking", "InteractionLocked", "firing", "SnappedBubble", "FiredBubble",
                            "ReactionsFinished", "InteractionUnlocked", "LevelResult"));
}

TEST(Moments, ALostLevelCanBeRescuedBeforeItIsLost)
{
    Player player(2);
    Chronicle chronicle(player);
    player.WaitForTurn();
    auto& model = player.Get<BubbleLevelModel>();
    auto shootInVain = [&]
    {
        // Leaves one shot, so that the next is the last, and then throws away what was written up
        // to here.
        while (model.ShotsLeft() > 1)
            model.DecrementShotsLeft();
        chronicle.Take();
        player.Shoot({4.8f, -4});
    };

    Disposable hold;
    bool isRescued = false;
    auto& level = player.Get<IBubbleLevelController>();
    level.LevelFailing.Add(&hold,
                           [&](IDeferredInvocation& failing)
                           {
                               // The lock is taken each time. The first call then adds three moves
                               // and cancels the failing; the second returns early, and the lock
                               // alone holds the loss back until it is disposed.
                               hold = failing.Lock();
                               if (std::exchange(isRescued, true))
                                   return;
                               model.AddMovesWithLock(3)->Dispose();
                               failing.Cancel();
                           });
    shootInVain();
    player.WaitForTurn();
    EXPECT_THAT(chronicle.Take(), ElementsAre("shoot triggered", "taking", "InteractionLocked", "firing",
                                              "SnappedBubble", "FiredBubble", "ReactionsFinished", "start failing",
                                              "failing", "failing cancelled", "InteractionUnlocked", "LevelResult"));
    EXPECT_EQ(player.Get<FailedLevelsModel>().FailsCount(), 0);

    // The three moves from the rescue are first brought down to one again.
    shootInVain();
    player.Press("Close"); // of the offer of more moves
    player.Wait(5);
    EXPECT_EQ(chronicle.Take().back(), "failing") << "it waits for whoever holds it";
    level.LevelFailing.Remove(&hold);
    hold.Dispose();
    // No frame runs between Dispose and this check: the loss has to go through within the call.
    EXPECT_THAT(chronicle.Take(), ElementsAre("LevelFinished", "LevelFailed", "failed", "LevelResult"));
    EXPECT_EQ(player.Get<FailedLevelsModel>().FailsCount(), 1);

    Forget(level.InvalidateStateAsync());
    player.Wait(3);
    EXPECT_THAT(chronicle.Take(), ElementsAre()) << "a lost level isn't judged again";
    EXPECT_THAT(player.errors, ElementsAre());
}

TEST(Moments, AWinIsBookedBeforeItIsCelebrated)
{
    Player player(1);
    Chronicle chronicle(player);
    player.WaitForTurn();
    auto& record = player.Get<LevelsModel>();
    int coins = player.Get<IUserModel>().UserCoins();
    int shots = 0;
    // The list is emptied on each pass, so only the moments of the winning shot remain. The wait
    // also ends at zero bubbles, since no turn follows the last one.
    while (player.CountBubbles() > 0)
    {
        chronicle.Take();
        player.WaitForTurn();
        // Counted before the shot, as the celebration brings ShotsLeft down to 0.
        shots = player.ShotsLeft() - 1;
        player.ShootWell();
        player.WaitFor([&] { return player.IsTurn() || player.CountBubbles() == 0; });
    }
    player.Wait(6);
    auto moments = chronicle.Take();
    // What comes before the reactions are finished is cut off. Were that entry missing, the range
    // would be empty and the check would fail.
    EXPECT_THAT(std::vector(std::ranges::find(moments, "ReactionsFinished"), moments.end()),
                ElementsAre("ReactionsFinished", "LevelFinished", "succeeding", "won", "LevelResult", "LevelSuccess"));
    EXPECT_EQ(record.ShotsLeft, shots) << "the celebration uses them up, but the win keeps them";
    EXPECT_EQ(player.ShotsLeft(), 0);
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), coins + record.LevelCoinsReward + shots * record.RewardPerShot);
}

TEST(Moments, AWinIsBookedWhateverFailsInItsCelebration)
{
    // Made before the player and so destroyed after it. The frame it waits for puts the exception
    // into a resumed task, not into the call that starts it.
    struct Failing : ILevelSucceedSequenceExecutor
    {
        int Order() const override { return -100; }
        Task<> ExecuteSuccessAsync(CancellationToken) override
        {
            co_await NextFrame();
            throw std::runtime_error("no fireworks");
        }
    } failing;
    Player player(1);
    player.WaitForTurn();
    auto& celebration = player.Get<ILevelSucceedSequenceController>();
    auto registered = celebration.RegisterSequenceExecutor(failing);
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    EXPECT_TRUE(player.Sees("Continue"));
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 2);
    EXPECT_FALSE(celebration.IsExecuting());
    EXPECT_THAT(player.errors, ElementsAre(testing::HasSubstr("no fireworks")));
}

TEST(Moments, ALevelThatCannotBeJudgedGoesOn)
{
    Player player(1);
    player.WaitForTurn();
    auto& model = player.Get<BubbleLevelModel>();
    while (model.ShotsLeft() > 1)
        model.DecrementShotsLeft();
    // With this goal type the verdict on the last shot ends in an error instead of a win or a
    // loss.
    player.Get<LevelsModel>().LevelGoalType = static_cast<LevelGoalType>(99);
    player.Shoot({4.8f, -4});
    player.WaitFor([&] { return !player.errors.empty(); });
    player.Wait(0.1);
    EXPECT_FALSE(player.Get<BubbleLevelInteractionModel>().IsInteractionLocked());
}

// Bubbles that disappear and listeners that fail, in the middle of what a shot sets off.
TEST(Moments, NothingThatGoesWrongKeepsThePlayerFromTheNextShot)
{
    Player player(1);
    // Falls to false on the first call, so the listener throws just once; later it also proves
    // that the listener was reached.
    bool isFaulty = true;
    // Before the level itself listens.
    MessageDispatcher::AddListener(
        BubbleEvents::ReactionsFinished, &isFaulty, [&](const engine::Message&)
        { return std::exchange(isFaulty, false) ? throw std::runtime_error("another bad listener") : void(); });
    player.WaitForTurn();
    auto& pops = player.Get<IBubblePopController>();
    int popped = 0;
    pops.BubblePopped.Add(&popped,
                          [&](IBubbleView&, bool)
                          {
                              // The second pop takes the remaining reds out of the scene,
                              // including those whose turn to pop is still to come. A third, if
                              // there is one, meets a listener that throws.
                              if (++popped == 2)
                                  for (auto* view : player.Get<BubbleViewsRepository>().GetByType(GridItemType::Red))
                                      view->Object().Destroy();
                              if (popped == 3)
                                  throw std::runtime_error("a bad listener");
                          });
    player.Shoot({-3, 3}); // at the red ones
    player.WaitForTurn();
    EXPECT_GE(popped, 2);
    EXPECT_FALSE(isFaulty);
    // Both listeners use locals that end before the player does, so they have to be removed here.
    pops.BubblePopped.Remove(&popped);
    MessageDispatcher::RemoveListener(BubbleEvents::ReactionsFinished, &isFaulty);
    int shots = player.ShotsLeft();
    player.ShootWell();
    player.WaitForTurn();
    EXPECT_EQ(player.ShotsLeft(), shots - 1);
}

TEST(Moments, ALostLevelEndsWhoeverFailsToHearOfIt)
{
    Player player(2);
    player.WaitForTurn();
    auto fail = [](auto&&...) { throw std::runtime_error("a bad listener"); };
    player.Get<IBubbleLevelController>().LevelFailing.Add(&player, fail);
    MessageDispatcher::AddListener(BubbleEvents::LevelFinished, &player, fail);
    while (player.ShotsLeft() > 1)
        player.Get<BubbleLevelModel>().DecrementShotsLeft();
    player.Shoot({4.8f, -4});
    player.Press("Close");
    player.WaitFor([&] { return player.Sees("Try again"); });
    // One error for each of the two listeners; neither keeps the level from offering another try.
    EXPECT_EQ(player.errors.size(), 2u);
}

TEST(Moments, ALevelThatTheGameCannotShowIsRefusedBeforeItBegins)
{
    Player player(1);
    player.WaitForTurn();
    auto load = [&](const std::string& text)
    {
        // The message is read right after the call, without a frame in between, so a refusal has
        // to come before LoadAsync waits for anything.
        auto level = player.Get<BubbleLevelVoFactory>().ParseLevel(text);
        return player.Get<ILevelSceneLoader>().LoadAsync(5, text, level).ErrorMessage();
    };
    EXPECT_EQ(load(R"({"width": 14, "goals": [{"LevelGoalType": "CleaAllBubbles"}]})"),
              "No sizes for a level of width 14");
    EXPECT_EQ(load(R"({"goals": []})"), "The level has no goal, levelID=\"5\"");
    // Level 5 was asked for, but the record still names the one being played.
    EXPECT_EQ(player.Get<LevelsModel>().LevelId, 1);
}

// Also one of few columns, whose bubbles are the largest.
TEST(Moments, ADeepGridPassesByUntilItsLastRowsAreInView)
{
    Player player(1);
    player.WaitForTurn();
    for (int width : {10, 7})
    {
        auto id = fmt::format("deep {}", width);
        auto text = fmt::format(R"({{"id": "{}", "width": {}, "shotsCount": 20, "bubbles": "0)", id, width);
        // Entry 0 is already in the text. Two rows take 2 * width entries, and the last of them
        // stays empty because odd rows are one bubble shorter: for width 10 that is 19, 39 and so
        // on to 299.
        for (int cell = 1; cell < 30 * width; cell++)
            text += cell % (2 * width) == 2 * width - 1 ? "," : ",0";
        text += R"(", "goals": [{"LevelGoalType": "CleaAllBubbles"}]})";
        auto level = player.Get<BubbleLevelVoFactory>().ParseLevel(text);
        Forget(player.Get<ILevelSceneLoader>().LoadAsync(1, text, level));
        // The old level still answers until the new one is in place, so the id is compared.
        // Listening before that would mean listening to the old scroll.
        player.WaitFor([&] { return player.IsInLevel() && player.Get<BubbleLevelVo>().Id == id; });
        std::vector<int> rows;
        player.Get<LevelIntroScroll>().RowScrolledIntoView.Add(&rows, [&](int row) { rows.push_back(row); });
        player.WaitForTurn();
        std::vector<int> all(30);
        std::iota(all.begin(), all.end(), 0);
        EXPECT_EQ(rows, all) << width;
        float lowest = player.Get<IBubbleDynamicUtils>().WorldFromGridPosition({0, 29}).y;
        EXPECT_TRUE(lowest > -4.5f && lowest < 3) << lowest;
    }
}

// A level against time, in place of the first one. The calendar keeps up with the frames.
class TimedLevel : public testing::Test
{
protected:
    TimedLevel()
    {
        player.WaitForTurn();
        std::string text = R"({"id": "timed", "shotsCount": 20, "bubbles": "0,0,0,0,0,1,1,1,1,1",
                               "goals": [{"LevelGoalType": "CleaAllBubbles"}],
                               "failConditions": [{"LevelFailConditionType": "TimeSpan", "seconds": 5}]})";
        auto level = player.Get<BubbleLevelVoFactory>().ParseLevel(text);
        Forget(player.Get<ILevelSceneLoader>().LoadAsync(1, text, level));
        player.WaitFor([&] { return player.IsInLevel() && player.Get<BubbleLevelVo>().Id == "timed"; });
        // A Chronicle follows whichever level is there when it is made, so it comes after the new
        // level has replaced the first one.
        chronicle.emplace(player);
        player.WaitForTurn();
        chronicle->Take();
    }

    // Stands before the player, so the game starts on this clock and never outlives it.
    ClockInUse<FrameClock> clock{DateTime(2026, 6, 1, 12)};
    Player player{1};
    std::optional<Chronicle> chronicle;
};

TEST_F(TimedLevel, IsLostWhenTheTimeIsOver)
{
    player.Wait(4.9);
    EXPECT_THAT(chronicle->Take(), ElementsAre());
    player.Wait(5);
    // No shot has locked the interaction here, so the loss itself begins with the lock.
    EXPECT_THAT(chronicle->Take(), ElementsAre("InteractionLocked", "start failing", "failing", "LevelFinished",
                                               "LevelFailed", "failed", "LevelResult"));
}

TEST_F(TimedLevel, LeavesTheVerdictToAShotThatIsOnItsWay)
{
    bool isOver = false;
    // Zero seconds remaining isn't the verdict yet: 0.9 seconds later the shooter still has to
    // take a shot.
    player.Get<PausableTimeTicker>().TimeChanged.Add(
        &isOver, [&] { isOver = player.Get<TimeSpanLevelFailModel>().SecondsRemains() == 0; });
    player.WaitFor([&] { return isOver; });
    player.Get<PausableTimeTicker>().TimeChanged.Remove(&isOver);
    player.Wait(0.9);
    player.Shoot({4.8f, -4});
    player.Wait(6);
    // The time is already over when the bubble is fired, yet the failing begins only after
    // ReactionsFinished, and just once.
    EXPECT_THAT(chronicle->Take(), ElementsAre("shoot triggered", "taking", "InteractionLocked", "firing",
                                               "SnappedBubble", "FiredBubble", "ReactionsFinished", "start failing",
                                               "failing", "LevelFinished", "LevelFailed", "failed", "LevelResult"));
}
}
}
