/*
 * Follows rewards from a list of goods to the row that shows them, their flight to a target, and
 * the popup that gives them. RewardRow fills its slots from templates and reports each kind as it
 * is collected; GiftPresenter puts such a row in a window and keeps the coins shown apart from the
 * coins owned until they arrive. Frames are played by hand, so tests can stop in the middle of a
 * flight. Much of the care goes to what happens when a popup closes early or a reward can't be
 * shown.
 */
#include "account/user_model.h"
#include "economy/rewards/gift_presenter.h"
#include "engine/scene/settings.h"
#include "engine/widgets/image.h"
#include "foundation/sound/sound_signals.h"
#include "foundation/time/date_extensions.h"
#include "tests/ui/stage.h"

#include <set>

namespace velmora
{
namespace
{
using Line = TaskProgressionGoodsPayload;

TEST(Rewards, BeginWithUnlimitedLives)
{
    GoodsPayloads goods{std::make_shared<BaseGoodsPayload>(GoodsType::Coins, 500),
                        std::make_shared<BaseGoodsPayload>(GoodsType::UnlimitedLives, 3600),
                        std::make_shared<GridItemTypeGoodsPayload>(2, GridItemType::LineBlastBooster),
                        std::make_shared<BaseGoodsPayload>(GoodsType::UnlimitedLives, 1800)};
    // Both unlimited lives move to the front in the order they had, 3600 before 1800, and aren't
    // added up. The others keep their order behind them.
    EXPECT_THAT(Line::Convert(goods),
                testing::ElementsAre(Line("UnlimitedLives", 3600), Line("UnlimitedLives", 1800), Line("Coins", 500),
                                     Line("GridItemType", "LineBlastBooster", 2)));
}

// Coins and tickets have a place to fly to.
struct Targets : ITasksProgressionCheckpointReachedPopupTargetsProvider
{
    Vec2 GetTargetPosition(const std::string& goodsType) override
    {
        // Other kinds throw, which lets a test see what becomes of a reward without a target.
        if (goodsType != "Coins" && goodsType != "TournamentTickets")
            throw std::invalid_argument("nowhere");
        return Place;
    }
    static constexpr Vec2 Place{3, 8};
};

TEST(Rewards, FlyToWhereTheLobbyShowsTheirKind)
{
    struct : IGoodsTargetsProvider
    {
        // Answers with the number of the kind as x, so a result of 7 shows that the name
        // "TournamentTickets" was turned into the right GoodsType.
        Vec2 GetTargetPosition(GoodsType goodsType) override { return {static_cast<float>(goodsType), 0}; }
    } lobby;
    TasksProgressionCheckpointReachedPopupTargetsProvider targets{Lazy<IGoodsTargetsProvider>(lobby)};
    EXPECT_EQ(targets.GetTargetPosition("TournamentTickets"), Vec2(7, 0));
    EXPECT_THROW(targets.GetTargetPosition("tickets"), std::invalid_argument);
}

class RewardsOnScreen : public Stage
{
protected:
    RewardsOnScreen()
    {
        // Notes arrivals in their order, each with a blank behind it, which is why the expected
        // texts end in one.
        row.RewardCollected.Add(this, [this](std::string goodsType) { diary += goodsType + " "; });
    }
    void Show(std::vector<Line> rewards)
    {
        // A second is played after this, so that tests begin with rewards that have already
        // appeared.
        row.ShowRewards(std::move(rewards), views);
        FrameLoop::Play(1);
    }

    TasksProgressionRewardItemViewPlaceholder& SlotAt(int index)
    {
        return row.Object().Child(index).Require<TasksProgressionRewardItemViewPlaceholder>();
    }

    TasksProgressionRewardItemViewProvider views{FindSettings<RewardItemViews>("reward_item_views")->Entries};
    // The row lies inside the popup, so destroying the popup takes the row with it.
    SceneObject& popup = SceneObject::Create("Popup", &frame->Object());
    RewardRow& row = Instantiate("RewardRow", &popup).Require<RewardRow>();
    Targets targets;
};

TEST_F(RewardsOnScreen, EachKindHasItsPictureAndItsWayToCount)
{
    std::vector<std::pair<Line, std::string>> cases{{{"Coins", 1500}, "1,500"},
                                                    {{"UnlimitedLives", 5400}, DateExtensions::TimeFromInt(5400)},
                                                    {{"TournamentTickets", 3}, "3"}};
    // Boosters and packs show a count with an X before it, while coins get thousands and unlimited
    // lives a time.
    for (auto item : {"MultiColorBooster", "LineBlastBooster", "ColumnBlastBooster", "ChargeableBooster"})
        cases.push_back({{"GridItemType", item, 3}, "X3"});
    for (auto booster : {"ExtraSwap", "SuperCharge", "BagOfBlasts"})
        cases.push_back({{"PreLevelBoosters", booster, 3}, "X3"});
    for (auto pack : EnumValues<AlbumCollectionsCardsPackType>())
        if (pack != AlbumCollectionsCardsPackType::None)
            cases.push_back({{"CardsPack", std::string(EnumName(pack)), 1}, "X1"});

    std::set<std::string> pictures;
    for (auto& [reward, text] : cases)
    {
        auto& view = views.GetTemplate(reward.GoodsType, reward.GoodsSubType).Create(&popup);
        // No frame is played in this loop, so the task must be done when it returns, and the label
        // can be read straight away.
        EXPECT_TRUE(view.AppearAsync(reward.GoodsAmount).IsSuccessful());
        EXPECT_EQ(view.Label().Text(), text);
        pictures.insert(view.Object().Find("Icon")->Require<Image>().GetSprite().Name());
    }
    // The names are kept in a set: two rewards with the same picture would make it smaller than
    // the list of cases.
    EXPECT_EQ(pictures.size(), cases.size());

    // A proper kind without a picture, or a sub type nobody knows, is out of range. A sub type
    // left out, or a kind written in the wrong case, is an invalid argument.
    EXPECT_THROW(views.GetTemplate("Stars", {}), std::out_of_range);
    EXPECT_THROW(views.GetTemplate("GridItemType", "Rock"), std::out_of_range);
    EXPECT_THROW(views.GetTemplate("GridItemType", {}), std::invalid_argument);
    EXPECT_THROW(views.GetTemplate("coins", {}), std::invalid_argument);
}

TEST_F(RewardsOnScreen, AnyNumberStandsInTheMiddle)
{
    auto rows = [&]
    {
        // Groups the slots by height, the highest row first. The key is the exact float, so slots
        // of one row must have precisely the same y.
        std::map<float, std::vector<float>, std::greater<>> rows;
        for (auto* slot : row.Object().Children())
            rows[slot->Position().y].push_back(slot->Position().x);
        std::vector<std::size_t> lengths;
        for (auto& [y, places] : rows)
        {
            lengths.push_back(places.size());
            // The first and last place of a row cancel out when the row is centred on x = 0: -1
            // and 1, or a single 0.
            EXPECT_NEAR(places.front() + places.back(), 0, 0.001);
        }
        return lengths;
    };
    Show({{"Coins", 1}});
    EXPECT_THAT(rows(), testing::ElementsAre(1));
    Show(std::vector<Line>(4, {"Coins", 1}));
    EXPECT_THAT(rows(), testing::ElementsAre(4));
    // Four still fit in one row, but five are split into 3 and 2, not 4 and 1.
    Show(std::vector<Line>(5, {"Coins", 1}));
    EXPECT_THAT(rows(), testing::ElementsAre(3, 2));
    // An empty list has to clear away the slots of the one before.
    Show({});
    EXPECT_TRUE(rows().empty());
}

TEST_F(RewardsOnScreen, EachArrivesWhateverHappensToThePopup)
{
    Show({{"Coins", 1}, {"TournamentTickets", 1}});
    // Kept as a Ref because the object is destroyed later; the Ref then turns false, where a plain
    // reference would dangle.
    Ref<SceneObject> coins = SlotAt(0).Target;
    Vec2 start = coins->Position();
    auto flight = row.HideRewardsAsync(targets);
    FrameLoop::Play(0.4);
    // The popup goes 0.4 seconds into the flight. At 0.6 the coin must have moved on and the task
    // still be running; by 0.9 both rewards have arrived.
    popup.Destroy();
    FrameLoop::Play(0.2);
    ASSERT_TRUE(coins);
    EXPECT_GT(Distance(coins->Position(), start), 1) << "goes on without the popup";
    EXPECT_FALSE(flight.IsDone());
    FrameLoop::Play(0.3);
    EXPECT_TRUE(flight.IsSuccessful());
    EXPECT_EQ(Written(), "Coins TournamentTickets ");
    EXPECT_FALSE(coins);
    EXPECT_EQ(frame->Object().Find("Flying"), nullptr) << "nothing stays behind";
    EXPECT_EQ(Problems(), "");
}

TEST_F(RewardsOnScreen, WhatCantBeShownOrHasNoPlaceHoldsNothingUp)
{
    Show({{"Stars", 1}, {"UnlimitedLives", 60}, {"Coins", 1}});
    // The stars are left out with a message, and the two others get their slots.
    EXPECT_EQ(row.Object().ChildCount(), 2);
    EXPECT_THAT(Problems(), testing::HasSubstr("goodsType=\"Stars\""));
    auto flight = row.HideRewardsAsync(targets);
    FrameLoop::Play(1);
    EXPECT_TRUE(flight.IsSuccessful());
    // Unlimited lives have no target, yet they are collected all the same, and the failure goes to
    // the log without stopping the coins.
    EXPECT_EQ(Written(), "UnlimitedLives Coins ");
    EXPECT_THAT(Problems(), testing::HasSubstr("nowhere"));

    Show({{"Coins", 1}});
    // Holds the move back for 1000 seconds. Six seconds are enough for the row to give up waiting,
    // report the coins as collected and log that they were late.
    SlotAt(0).Object().Find("Flying/Disappear/Move")->Require<Effect>().SetStartDelaySeconds(1000);
    ASSERT_EQ(row.Object().ChildCount(), 1) << "in place of those before";
    flight = row.HideRewardsAsync(targets);
    FrameLoop::Play(6);
    EXPECT_TRUE(flight.IsSuccessful()) << "though its effect doesn't end";
    EXPECT_EQ(Written(), "Coins ");
    EXPECT_THAT(Problems(), testing::HasSubstr("still on its way"));
}

TEST_F(RewardsOnScreen, ASlotsNextFlightBeginsWhereTheLastEnded)
{
    Show({{"Coins", 1}});
    auto& slot = SlotAt(0);
    auto fly = [&](Vec2 target)
    {
        auto flight = slot.DisappearAsync(target);
        // One frame puts the target at the start of its flight. It may already have moved a
        // little, which is why the start is compared within 0.1 and the end within 0.001.
        FrameLoop::Step();
        Vec2 start = slot.Target->Position();
        FrameLoop::Play(1);
        EXPECT_TRUE(flight.IsSuccessful());
        EXPECT_NEAR(Distance(slot.Target->Position(), target), 0, 0.001);
        return start;
    };
    fly({1, 2});
    // The second flight must start near {1, 2}, where the first ended, not at the slot's own
    // place.
    EXPECT_NEAR(Distance(fly({-2, 5}), {1, 2}), 0, 0.1);
}
// A popup without a box, with 50 coins in it.
class RewardsPopups : public RewardsOnScreen
{
protected:
    RewardsPopups()
    {
        signalBus.Declare<SoundTriggeredSignal>();
        hearing = signalBus.Subscribe<SoundTriggeredSignal>([](auto&) {});
    }
    void Open(bool isTheirsAtOnce)
    {
        // The 50 coins come in two additions, 20 and 30, so the count on show must wait for their
        // sum rather than for a single change.
        auto gift = Make<GiftProperties>(std::vector<Line>{{"Coins", 50}},
                                         [this] { user.AddUserCoins(20), user.AddUserCoins(30); });
        // GiveAsync hands the gift over on opening, while OfferAsync waits until Collect is
        // pressed. Both run on unobserved, so 1.5 seconds are played for the window to open.
        if (isTheirsAtOnce)
            Forget(window->GiveAsync(gift, sceneLife.Token()));
        else
            Forget(window->OfferAsync(gift, sceneLife.Token()));
        FrameLoop::Play(1.5);
    }
    // First what the player sees, then what the player owns; the two differ while coins are on
    // their way.
    std::string Coins() { return std::to_string(user.UserCoinsVisible()) + " of " + std::to_string(user.UserCoins()); }

    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    std::shared_ptr<Container> container = Container::Create("Test");
    SignalBus signalBus{*container};
    Disposable hearing;
    CancellationSource sceneLife;
    // Declared last, since its parts refer to members above it; it is also the first to be
    // destroyed.
    std::shared_ptr<GiftPresenter> window =
        Make<GiftPresenter>(GiftParts{*frame, views, targets, user, signalBus}, "RewardsPopup");
};
TEST_F(RewardsPopups, GiveWhenCollectIsPressedAndCountWhenItArrives)
{
    Open(false);
    KeepPicture("rewards_popup");
    EXPECT_EQ(Coins(), "0 of 0");
    auto& collect = window->View()->CollectButton();
    // Pressed twice in a row: the gift is given once, 50 and not 100, and the visible count stays
    // at 0 until the coins land.
    collect.Clicked();
    collect.Clicked();
    EXPECT_EQ(Coins(), "0 of 50");
    FrameLoop::Play(2);
    EXPECT_EQ(Coins(), "50 of 50");
    EXPECT_FALSE(window->IsWindowOpen());

    Open(false);
    // Closed without Collect, an offered gift isn't given, so the 50 are those from before.
    window->CloseWindow(true);
    FrameLoop::Play(1);
    EXPECT_EQ(Coins(), "50 of 50") << "who leaves it finds it again another time";
    EXPECT_EQ(Problems(), "");
}

TEST_F(RewardsPopups, LoseAndDoubleNothingWhateverClosesThem)
{
    Open(true);
    // Owned since the window opened, before any press. Closing the window then has to bring the
    // visible count up to it, without giving the gift again.
    EXPECT_EQ(Coins(), "0 of 50");
    window->CloseWindow(true);
    FrameLoop::Play(1);
    EXPECT_EQ(Coins(), "50 of 50");

    Open(true);
    // Collect sets the coins flying but must not grant them a second time. Though the window goes
    // after 0.1 seconds, the visible count still reaches 100, which is 50 from each opening.
    window->View()->CollectButton().Clicked();
    FrameLoop::Play(0.1);
    window->CloseWindow(false); // the lobby is left while they fly
    FrameLoop::Play(2);
    EXPECT_EQ(Coins(), "100 of 100");
    EXPECT_EQ(Problems(), "");

    // With a window that can't be found there is nothing to show or press, but the gift is still
    // given and counted at once.
    ASSERT_TRUE(window->TryChangeWindowId("NoSuchWindow"));
    Open(true);
    EXPECT_EQ(Coins(), "150 of 150");
}
}
}
