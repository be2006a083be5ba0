#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "engine/scene/settings.h"
#include "foundation/random/numbers.h"
#include "foundation/time/date_extensions.h"
#include "live_events/levels_per_day.h"
#include "live_events/reminders/event_reminders.h"
#include "live_events/rewards/reward_tooltip_presenter.h"
#include "live_events/rivals/avatar_settings.h"
#include "live_events/rivals/player_row.h"
#include "live_events/rivals/race_bot_name_db.h"
#include "tests/account/planned_reminders.h"
#include "tests/foundation/hand_clock.h"
#include "tests/ui/stage.h"

#include <set>

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::HasSubstr;

GoodsPayloadPtr Goods(GoodsType type, int amount)
{
    return std::make_shared<BaseGoodsPayload>(type, amount);
}

// ---- What a place wins

class PlaceRewards : public Stage
{
protected:
    // As the player reads them: "250 + x3 / 1h".
    std::string Shown()
    {
        std::string text;
        float row = 0;
        for (auto* item : tooltip->View()->Object().GetAllInChildren<RewardTooltipItemView>())
        {
            bool isNewRow = !text.empty() && item->Object().LocalPosition().y != row;
            row = item->Object().LocalPosition().y;
            text += isNewRow ? " / " : "";
            text += item->PlusSign().IsActive() ? " + " : "";
            text += item->Object().GetInChildren<TasksProgressionRewardItemView>()->Label().Text();
        }
        return text;
    }
    std::string Description() { return tooltip->View()->Object().GetInChildren<Tooltip>()->Label().Text(); }
    void ShowAt(int place, GoodsPayloads goods, Vec2 at, TooltipPointerPosition pointer)
    {
        Forget(tooltip->Show(place, std::move(goods)));
        FrameLoop::Play(0.1);
        tooltip->Move(at, pointer);
        FrameLoop::Play(0.5);
    }

    TasksProgressionRewardItemViewProvider pictures{FindSettings<RewardItemViews>("reward_item_views")->Entries};
    std::shared_ptr<RewardTooltipPresenter> tooltip = Make<RewardTooltipPresenter>(*frame, pictures);
    GoodsPayloadPtr coins = Goods(GoodsType::Coins, 250);
    GoodsPayloadPtr lives = Goods(GoodsType::UnlimitedLives, 3600);
    GoodsPayloadPtr booster = std::make_shared<GridItemTypeGoodsPayload>(3, GridItemType::MultiColorBooster);
    GoodsPayloadPtr pack =
        std::make_shared<AlbumCollectionsCardsPackGoodsPayload>(1, AlbumCollectionsCardsPackType::Gold);
};

TEST_F(PlaceRewards, StandInTheBubbleThatPointsAtThePlace)
{
    ShowAt(0, {coins}, {0, 4}, TooltipPointerPosition::TopMiddle);
    EXPECT_EQ(Description(), "First place will get these rewards!");
    EXPECT_EQ(Shown(), "250");
    KeepPicture("reward_tooltip_one");
    // Nobody can win stars: there is no picture of them.
    ShowAt(10, {coins, Goods(GoodsType::Stars, 2), booster, lives}, {-3, 4}, TooltipPointerPosition::TopLeft);
    EXPECT_EQ(Description(), "11th place will get these rewards!");
    EXPECT_EQ(Shown(), "250 + x3 + " + DateExtensions::TimeFromInt(3600));
    KeepPicture("reward_tooltip_three");
    ShowAt(1, {coins, booster, lives, pack, coins}, {4, 0}, TooltipPointerPosition::Right);
    EXPECT_THAT(Shown(), HasSubstr(" / x1 + 250"));
    KeepPicture("reward_tooltip_five");
    EXPECT_EQ(Problems(), "");
    ShowAt(3, GoodsPayloads(9, coins), {0, 0}, TooltipPointerPosition::TopRight);
    EXPECT_EQ(Problems(), "Max limit of placeholders reached, not supported amount Length=8\n");

    Touch(tooltip->View()->CloseButton().Object());
    FrameLoop::Play(0.5);
    EXPECT_FALSE(tooltip->View());
    tooltip->Close();
    ShowAt(3, {}, {0, 0}, TooltipPointerPosition::TopRight);
    EXPECT_EQ(Description(), "4th place will get these rewards!");
    tooltip->Close();
    tooltip->Move({0, 0}, TooltipPointerPosition::Right);
}

// ---- Rivals

TEST(Rivals, HaveNamesOfTheirOwn)
{
    std::set<std::string> drawn;
    for (int i = 0; i < 5000; i++)
        drawn.insert(RaceBotNameDb::GetRandomName());
    EXPECT_EQ(drawn.size(), 61u) << "each can be drawn";
    for (auto [asked, given] : {std::pair(5, 5u), {100, 61u}, {0, 0u}})
    {
        auto names = RaceBotNameDb::GetRandomNames(asked);
        EXPECT_EQ(names.size(), given);
        EXPECT_EQ(std::set(names.begin(), names.end()).size(), given);
    }
}

class Faces : public Stage
{
protected:
    std::shared_ptr<AvatarSettings> settings = FindSettings<AvatarSettings>("avatars");
    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
};

TEST_F(Faces, AreKnownByTheirIds)
{
    std::set<std::string> drawn;
    for (int i = 0; i < 2000; i++)
        drawn.insert(settings->GetRandomAvatarGuid());
    EXPECT_EQ(drawn.size(), settings->Avatars.size()) << "each can be drawn, and no two share an id";
    EXPECT_GE(drawn.size(), 12u);
    for (auto& guid : drawn)
        EXPECT_TRUE(settings->GetAvatar(guid)) << guid;
    EXPECT_FALSE(settings->GetAvatar("gone"));
    EXPECT_TRUE(settings->GetAvatarOrRandom("gone"));
    EXPECT_EQ(Problems(), "Cannot find sprite for avatar, spriteGuid=\"gone\"\n");
    AvatarSettings unseen{{{"1", "faces/nobody"}}};
    EXPECT_FALSE(unseen.GetAvatarOrRandom("1")) << "and the search ends";
}

TEST_F(Faces, BelongToPlayersForGood)
{
    Make<AvatarInitializer>(user, *settings)->Initialize();
    auto first = user.UserAvatarGuid();
    ASSERT_TRUE(first && settings->GetAvatar(*first));
    for (int i = 0; i < 20; i++)
        Make<AvatarInitializer>(user, *settings)->Initialize();
    EXPECT_EQ(user.UserAvatarGuid(), first);
    user.SetUserAvatarGuid("gone");
    Make<AvatarInitializer>(user, *settings)->Initialize();
    EXPECT_TRUE(settings->GetAvatar(*user.UserAvatarGuid()));
}

// build/rivals.png
TEST_F(Faces, StandInTheRowsOfABoard)
{
    std::optional<Vec2> clicked;
    std::vector<PlayerRow*> rows;
    for (int i = 0; i < std::ssize(settings->Avatars); i++)
    {
        auto& row = Template<PlayerRow>("PlayerRow").Create(&frame->Object());
        row.Object().SetLocalPosition({0, 880.f - 134 * static_cast<float>(i)});
        row.SetPlace(IntExtensions::ToOrdinal(i + 1));
        row.SetFace(*settings->GetAvatar(settings->Avatars[i].Guid));
        row.SetName(i == 1 ? std::nullopt : std::optional(RaceBotNameDb::GetRandomName()));
        row.SetScore(std::to_string(9000 - 500 * i));
        row.SetReward(i < 3 ? &Instantiate("ChestReward") : nullptr);
        if (i == 0)
            row.SetLook({"ui/ribbon:yellow", "ui/round_button:yellow", "icons/crown:yellow"});
        row.RewardClicked.Add(this, [&](Vec2 at) { clicked = at; });
        rows.push_back(&row);
    }
    FrameLoop::Play(0.1);
    KeepPicture("rivals");
    EXPECT_EQ(rows[1]->Object().Find("Name")->Require<Label>().Text(), "Me");
    Touch(*rows[2]->Object().Find("Reward"));
    ASSERT_TRUE(clicked);
    EXPECT_NEAR(clicked->y, rows[2]->Object().Position().y, 0.2);
    EXPECT_FALSE(rows[3]->Object().Find("Reward")->IsActive());
    EXPECT_EQ(Problems(), "");
}

// ---- Reminders

class EventReminder : public Clocks
{
protected:
    static EventConfig Event(int day, int hour, double hours)
    {
        DateTime start(2026, 1, day, hour);
        return {false, start.Ticks(), start, TimeSpan::FromHours(hours)};
    }

    PlannedReminders planned;
    InMemoryPlayerPrefsRepository preferences;
    EventReminders reminders{"Test", {"Test", "", ""}, {}, {TimeSpan::FromHours(13)}, planned, preferences};
    std::function<NotificationText(const EventConfig&)> text = [](const EventConfig& event)
    { return NotificationText{event.StartDate.Day() == 9 ? "" : "Go", "text"}; };
};

TEST_F(EventReminder, ComesWhenItHelps)
{
    clock->now = {2026, 1, 1, 9};
    struct Case
    {
        EventConfig event;
        std::vector<std::string> daily;
    };
    for (auto& [event, daily] : std::vector<Case>{{Event(1, 10, 72), {"Go 02T13:00", "Go 03T13:00"}},
                                                  {Event(2, 0, 24), {"Go 02T13:00"}},
                                                  {Event(2, 0, 18), {}},
                                                  {Event(9, 0, 24), {}}})
    {
        reminders.PlanDaily(std::vector{event}, text);
        EXPECT_EQ(planned.Texts(), daily) << event.StartDate.ToIso();
    }
    reminders.PlanAlmostOver(std::vector{Event(1, 10, 72)}, text);
    EXPECT_THAT(planned.Texts(), ElementsAre("Go 04T06:00"));
    reminders.PlanStarts(std::vector{Event(1, 8, 72), Event(7, 8, 72)}, text);
    EXPECT_THAT(planned.Texts(), ElementsAre("Go 04T06:00", "Go 07T08:00")) << "one that has begun isn't announced";
}

TEST_F(EventReminder, TakesThePlaceOfTheOneBefore)
{
    clock->now = {2026, 1, 2, 14};
    reminders.PlanDaily(std::vector{Event(1, 0, 96), Event(10, 0, 240)}, text);
    EXPECT_THAT(planned.Texts(), ElementsAre("Go 03T13:00", "Go 04T13:00", "Go 10T13:00", "Go 11T13:00", "Go 12T13:00"))
        << "five of a kind, the present event first";
    EventReminders later{"Test", {"Test", "", ""}, {}, {TimeSpan::FromHours(15)}, planned, preferences};
    later.PlanDaily(std::vector{Event(1, 0, 96)}, text);
    EXPECT_THAT(planned.Texts(), ElementsAre("Go 02T15:00", "Go 03T15:00", "Go 04T15:00"));
    later.PlanDaily(std::vector<EventConfig>(), text);
    EXPECT_THAT(planned.Texts(), ElementsAre());
    EXPECT_TRUE(preferences.All().empty());
}
}
}
