#include "engine/physics/body.h"
#include "shooting/behaviours/i_shoot_behaviour.h"
#include "tests/shooting/shooting_range.h"

using testing::ElementsAre;

namespace velmora
{
namespace
{
using enum GridItemType;

class Shot : public ShootingRange
{
protected:
    std::vector<GridItemType> Queue()
    {
        std::vector<GridItemType> types;
        for (auto& slot : Get<GridItemTypeQueue>().Items())
            types.push_back(slot ? slot->Type : Empty);
        return types;
    }
    int BubblesInTheAir()
    {
        int count = 0;
        for (auto* bubble : Get<BubbleLevel>().BubbleContainer().GetAllInChildren<BubbleView>(true))
            count += !Get<BubbleViewsRepository>().Get(bubble->Id());
        return count;
    }
    void ExpectPlayGoesOn()
    {
        EXPECT_EQ(Get<RangeLevel>().Judged, 1);
        EXPECT_TRUE(Get<BubbleShooterInteractionModel>().AimingAllowed());
        EXPECT_EQ(BubblesInTheAir(), 0);
        EXPECT_EQ(Queue().size(), 2u);
        EXPECT_NE(Queue()[0], Empty);
    }
};

TEST_F(Shot, FliesToTheCellThatWasAimedAt)
{
    Hang({"BBBBRRGBBB"});
    Start({Red, Green});
    Touch(Cell(4, 1));
    Vec2 target = Get<IAimModel>().AimTargetPosition().value();
    EXPECT_LT(Distance(target, Cell(4, 1)), 0.001f);

    Lift();
    EXPECT_TRUE(Get<BubbleLevelInteractionModel>().IsInteractionLocked()) << "it has left at once";
    FrameLoop::Play(1);
    EXPECT_THAT(Grid(), ElementsAre("BBBBRRGBBB", "....R...."));
    EXPECT_THAT(log, ElementsAre("SnappedBubble", "FiredBubble"));
    EXPECT_EQ(Get<BubbleViewsRepository>().GetTop({4, 1})->Object().Position(), target);
    ExpectPlayGoesOn();
}

TEST_F(Shot, BouncesOffWallsAndPassesThroughGaps)
{
    Hang({"BBBBRRGBBB", "RRRR.RRRR", "BBBB..BBBB"});
    Start({Red, Green});
    Shoot(Cell(4, 1));
    FrameLoop::Play(1);
    EXPECT_THAT(Grid(), ElementsAre("BBBBRRGBBB", "RRRRRRRRR", "BBBB..BBBB"));

    Touch({4.6f, -1});
    EXPECT_EQ(Get<IAimModel>().Points().size(), 3u);
    auto cell = Get<IBubbleDynamicUtils>().GridFromWorldPosition(Get<IAimModel>().AimTargetPosition().value());
    Lift();
    FrameLoop::Play(2);
    EXPECT_EQ(Get<BubbleViewsRepository>().GetTop(cell)->Type(), Green);
}

TEST_F(Shot, WhileTheGridMovesItEndsAtTheFirstBubble)
{
    Hang({"BBBBBBGBBB"});
    Start({Red, Green});
    Shoot(Cell(4, 3));
    FrameLoop::Play(0.1);
    MessageDispatcher::SendMessageData(BubbleEvents::AnimatingLevelViewStarted, true);
    Get<BubbleLevel>().BubbleContainer().SetPosition({0, 6});
    FrameLoop::Play(1);
    EXPECT_THAT(Grid(), ElementsAre("BBBBBBGBBB", "....R...."));
    ExpectPlayGoesOn();
}

TEST_F(Shot, ThatFindsNoRoomTakesTheNearestFreeCell)
{
    Hang({"BBBBBBGBBB"});
    Start({Red, Green});
    Shoot(Cell(4, 1));
    FrameLoop::Play(0.1);
    // The grid fills up meanwhile.
    Hang({"", "BBBBBBBBB", "BBBBBBBBBB"});
    FrameLoop::Play(1);
    EXPECT_THAT(Grid(), ElementsAre("BBBBBBGBBB", "BBBBBBBBB", "BBBBBBBBBB", "....R...."));
    ExpectPlayGoesOn();
}

TEST_F(Shot, ThatMeetsNothingIsLost)
{
    Hang({"BBBBBBGBBB"});
    Start({Red, Green});
    Shoot(Cell(4, 1));
    MessageDispatcher::SendMessageData(BubbleEvents::AnimatingLevelViewStarted, true);
    for (auto& cell : Get<BubbleViewsRepository>().GlobalStorage())
        cell.Views[0]->Object().Destroy();
    FrameLoop::Play(1.5);
    ExpectPlayGoesOn();
}

TEST_F(Shot, WhoseBubbleVanishesDoesNotStopTheLevel)
{
    Hang({"BBBBBBGBBB"});
    Start({Red, Green});
    Shoot(Cell(4, 1));
    FrameLoop::Play(0.1);
    Get<BubbleLevel>().BubbleContainer().GetAllInChildren<Body>().back()->Object().Destroy();
    FrameLoop::Play(1);
    ExpectPlayGoesOn();
}

TEST_F(Shot, ArrivesWhoeverFailsToHearOfIt)
{
    auto fail = [](auto&&...) { throw std::runtime_error("a faulty listener"); };
    Hang({"BBBBBBGBBB"});
    Start({Red, Green});
    auto& shooter = Get<IBubbleShooterController>();
    shooter.ShootTriggered.Add(&fail, fail);
    shooter.BubbleTaking.Add(&fail, fail);
    shooter.BubbleFiring.Add(&fail, fail);
    shooter.BubbleCreated.Add(&fail, fail);
    for (auto* message :
         {BubbleEvents::SnappedBubble, BubbleEvents::ChangingShooterBubble, BubbleEvents::ChangedShooterBubble,
          BubbleEvents::InteractionLocked, BubbleEvents::InteractionUnlocked})
        MessageDispatcher::AddListener(message, &fail, fail);
    Shoot(Cell(4, 1));
    FrameLoop::Play(1);
    EXPECT_THAT(Grid(), ElementsAre("BBBBBBGBBB", "....R...."));
    ExpectPlayGoesOn();
    EXPECT_FALSE(Get<BubbleShooterModel>().IsBubblesSwitching());
    EXPECT_EQ(shooter.View().Object().GetAllInChildren<BubbleView>(true).size(), 2u);
}

TEST_F(Shot, ThatNeverFindsItsCellDoesNotStopTheLevel)
{
    Hang({"BBBBBBGBBB"});
    Start({Red, Red, Red});
    auto& behaviour = Get<RangeBehaviour>();
    behaviour.Type = Red;
    for (auto& shoot :
         std::vector<decltype(behaviour.Shoot)>{
             [](auto, CancellationToken token) { return WaitUntil([] { return false; }, token); },
             [](auto, CancellationToken) { return CompletionSource<>().Task(); },
             [](auto, CancellationToken) { return DoneTask(); },
             [](auto, CancellationToken) -> Task<> { throw std::runtime_error("a faulty behaviour"); }})
    {
        behaviour.Shoot = shoot;
        Shoot(Cell(4, 1));
        FrameLoop::Play(13);
        ExpectPlayGoesOn();
        Get<RangeLevel>().Judged = 0;
    }
}

TEST_F(Shot, IsOverWhenItsBubbleHangsHoweverLongItsEffectsPlay)
{
    Hang({"BBBBBBGBBB"});
    Start({Red, Green});
    auto& behaviour = Get<RangeBehaviour>();
    behaviour.Type = Red;
    behaviour.Shoot = [&](Ref<IBubbleView> bubble, CancellationToken token)
    {
        Get<BubbleViewsRepository>().Add(*bubble, {4, 1});
        MessageDispatcher::SendMessage(BubbleEvents::SnappedBubble);
        return Delay(20, token);
    };
    Shoot(Cell(4, 1));
    FrameLoop::Play(19);
    EXPECT_THAT(log, ElementsAre("SnappedBubble"));
    FrameLoop::Play(2);
    EXPECT_THAT(log, ElementsAre("SnappedBubble", "FiredBubble"));
    ExpectPlayGoesOn();
}

TEST_F(Shot, ATapSwapsTheBubbles)
{
    Hang({"BBBBRRGBBB"});
    Start({Red, Green});
    auto& shooter = Get<IBubbleShooterController>();
    auto swap = [&]
    {
        Touch(shooter.View().Object().Position());
        Lift();
    };
    swap();
    EXPECT_THAT(Queue(), ElementsAre(Green, Red));
    swap();
    EXPECT_THAT(Queue(), ElementsAre(Green, Red)) << "they are still on their way";
    FrameLoop::Play(0.5);
    EXPECT_THAT(log, ElementsAre("SwappedShooterBubble"));
    auto& front = shooter.View().Get(Get<GridItemTypeQueue>().First()->Id).Object();
    EXPECT_EQ(front.Position(), shooter.FrontBubblePosition());
    EXPECT_EQ(front.WorldScale(), (Vec2{1, 1}));

    auto lock = Get<BubbleShooterModel>().LockRotation();
    swap();
    EXPECT_THAT(Queue(), ElementsAre(Green, Red));
}

TEST_F(Shot, ColorsThatAreGoneLeaveTheShooter)
{
    Hang({"BBBBBBBBBB"});
    Start({Red, Green, Blue, Blue});
    Shoot(Cell(4, 1));
    FrameLoop::Play(1);
    EXPECT_THAT(Queue(), ElementsAre(Blue, Blue));
    EXPECT_EQ(Get<IBubbleShooterView>().BubbleViews().size(), 2u);
}

TEST_F(Shot, TheShooterSinksOutOfTheViewWhenItHides)
{
    Start();
    auto& view = Get<IBubbleShooterView>();
    // Where levels of other widths put it.
    view.Object().SetPosition({0, -6.5f});
    auto hiding = view.HideAsync();
    FrameLoop::Play(0.1);
    EXPECT_NEAR(view.Object().Position().y, -6.5f, 0.6f) << "it doesn't jump";
    FrameLoop::Play(0.5);
    EXPECT_TRUE(hiding.IsSuccessful());
    EXPECT_EQ(view.Object().Position(), (Vec2{0, -11.5f}));
}

struct Provider : IShooterAdditionalBubbleProvider
{
    void OnShooterAdditionalBubbleTaken() override { log += "taken "; }
    void OnShooterAdditionalBubbleFiring() override { log += "firing "; }
    std::string log;
};

TEST_F(Shot, ABubbleThatCannotBeMadeDoesNotBlockTheShooter)
{
    Hang({"BBBBRRGBBB"});
    Get<RangeBubbles>().Broken = {Yellow, LineBlastBooster};
    Start({Yellow, Red, Green, Blue});
    EXPECT_THAT(Queue(), ElementsAre(Green, Red));

    Provider provider;
    auto& shooter = Get<IBubbleShooterController>();
    auto adding = shooter.AddBubbleAsync(NewGridItem(LineBlastBooster), provider);
    FrameLoop::Play(0.5);
    EXPECT_TRUE(adding.IsFaulted()) << "whoever paid for it hears of it";
    EXPECT_THAT(Queue(), ElementsAre(Green, Red));

    shooter.View().Get(Get<GridItemTypeQueue>().First()->Id).Object().Destroy();
    FrameLoop::Step();
    Forget(shooter.AdjustBubblesAsync());
    Shoot(Cell(4, 1));
    FrameLoop::Play(1);
    EXPECT_THAT(Grid(), ElementsAre("BBBBRRGBBB", "....G...."));
    EXPECT_THAT(Queue(), ElementsAre(Red, Blue));
    ExpectPlayGoesOn();
}

TEST_F(Shot, AnAdditionalBubbleGoesFirstAndCostsNothing)
{
    Hang({"BBBBRRGBBB"});
    Start({Red, Green});
    auto& level = Get<BubbleLevelModel>();
    level.Init(10, 0, {});
    Provider provider;
    Forget(Get<IBubbleShooterController>().AddBubbleAsync(NewGridItem(Yellow), provider));
    FrameLoop::Play(0.5);
    EXPECT_THAT(Queue(), ElementsAre(Yellow, Red, Green));
    Shoot(Cell(4, 1));
    FrameLoop::Play(1);
    EXPECT_THAT(Queue(), ElementsAre(Red, Green));
    EXPECT_EQ(provider.log, "firing taken ");
    EXPECT_EQ(level.ShotsLeft(), 10);
    Shoot(Cell(2, 1));
    FrameLoop::Play(1);
    EXPECT_EQ(level.ShotsLeft(), 9);
    EXPECT_EQ(Get<IPlayerPrefsRepository>().GetInt("Hints.UserShots"), 2) << "counted over all levels";
}

TEST_F(Shot, BubblesThatTheShooterHasNoPlaceForWaitUnseen)
{
    Hang({"BBBBRRGBBB"});
    Start({Red, Green, Blue});
    Provider provider;
    auto& shooter = Get<IBubbleShooterController>();
    for (auto booster : {LineBlastBooster, Yellow, Purple})
        Forget(shooter.AddBubbleAsync(NewGridItem(booster), provider));
    GridItemId last = Get<GridItemTypeQueue>().Items().back()->Id;
    shooter.View().Destroy(last);
    auto adjusting = shooter.AdjustBubblesAsync();
    FrameLoop::Play(0.5);
    EXPECT_TRUE(adjusting.IsSuccessful());
    EXPECT_FALSE(shooter.View().Get(last).Object().IsActive());
    for (int i = 0; i < 3; i++)
        Forget(shooter.NextFromQueueAsync()), FrameLoop::Play(0.5);
    EXPECT_TRUE(shooter.View().Get(last).Object().IsActive());
    EXPECT_GT(shooter.View().Get(last).Object().LocalScale().x, 0.1f);
}
}
}
