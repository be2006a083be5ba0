#include "engine/widgets/layout.h"
#include "foundation/time/date_extensions.h"
#include "tests/foundation/hand_clock.h"
#include "tests/ui/stage.h"
#include "ui/parts/event_icon.h"
#include "ui/parts/inventory_panel_item_tooltip_view.h"
#include "ui/parts/tooltip.h"

namespace velmora
{
namespace
{
TEST(TimeTexts, EachFormReadsAsItsScreensWantIt)
{
    auto time = [](int days, int hours, int minutes, int seconds)
    { return TimeSpan::FromSeconds(((days * 24 + hours) * 60 + minutes) * 60 + seconds); };
    auto brief = [](TimeSpan time) { return DateExtensions::TimeFromTimeSpan(time); };
    struct Case
    {
        TimeForm form;
        TimeSpan time;
        std::string text;
    };
    TimeSpan twoDays = time(2, 3, 4, 5), hours = time(0, 2, 5, 9), minutes = time(0, 0, 59, 30);
    for (auto& [form, span, text] : std::vector<Case>{{TimeForm::Minutes, time(0, 1, 5, 10), "05:10"},
                                                      {TimeForm::Clock, time(0, 1, 0, 0), "01:00:00"},
                                                      {TimeForm::Clock, minutes, "59:30"},
                                                      {TimeForm::Clock, time(1, 2, 0, 0), "02:00:00"},
                                                      {TimeForm::Hours, time(1, 2, 5, 10), "26:05:10"},
                                                      {TimeForm::Event, time(0, 23, 59, 59), "23:59:59"},
                                                      {TimeForm::Event, twoDays, brief(twoDays)},
                                                      {TimeForm::Offer, hours, "Time left: " + brief(hours)},
                                                      {TimeForm::Offer, minutes, "00:59:30"},
                                                      {TimeForm::Lives, twoDays, "<size=50%>2d 3h 4m</size>"},
                                                      {TimeForm::Lives, hours, "<size=70%>02:05:09</size>"},
                                                      {TimeForm::Lives, time(0, 0, 4, 5), "04:05"}})
        EXPECT_EQ(TimeText(span, form), text);
}

class Parts : public Stage
{
protected:
    ClockInUse<HandClock> clock;
};

TEST_F(Parts, ACountdownStaysTrue)
{
    auto& pill = Instantiate("TimerPill", &frame->Object());
    auto& countdown = pill.Require<Countdown>();
    Note(countdown.Ended, "ended");
    countdown.SetTimeLeft(TimeSpan::FromSeconds(3600));
    auto text = [&]
    {
        FrameLoop::Step();
        return countdown.Label()->Text();
    };
    EXPECT_EQ(text(), "01:00:00");
    clock->Pass(0.1);
    EXPECT_EQ(text(), "00:59:59");
    clock->Pass(-60.1);
    EXPECT_EQ(text(), "01:01:00");
    pill.SetActive(false);
    clock->Pass(120);
    pill.SetActive(true);
    EXPECT_EQ(countdown.Label()->Text(), "00:59:00") << "before anybody sees it";
    EXPECT_EQ(Written(), "");
    clock->Pass(7200);
    EXPECT_EQ(text(), "Finished");
    EXPECT_EQ(text(), "Finished");
    EXPECT_EQ(Written(), "ended");
    countdown.SetTimeLeft(TimeSpan::FromSeconds(-5));
    EXPECT_EQ(text(), "Finished");
    EXPECT_EQ(Written(), "ended") << "nobody waits for an end that was before";
}

TEST_F(Parts, ATooltipPointsAtItsPlaceAndStaysInTheView)
{
    auto& tooltip = Instantiate("Tooltip", &frame->Object()).Require<Tooltip>();
    auto& bubble = *tooltip.Object().Find("Content/Bubble");
    auto& tip = *tooltip.Object().Find("Content/Tip");
    Vec2 view = frame->Object().Size() / 200; // half of it, in world units
    for (auto text : {"Soon", "Get a ticket by beating levels and winning events! There are many of them in town."})
    {
        tooltip.Label().SetText(text);
        for (auto side : EnumValues<TooltipSide>())
            for (float x : {-1.0f, -0.6f, 0.0f, 0.6f, 1.0f})
                for (float y : {-1.0f, -0.6f, 0.0f, 0.6f, 1.0f})
                {
                    SCOPED_TRACE(fmt::format("{} {} {} {}", text, EnumName(side), x, y));
                    Vec2 place{x * (view.x - 0.1f), y * (view.y - 0.1f)};
                    tooltip.PointAt(place, side);
                    Rect box = bubble.LocalRect();
                    Vec2 low = bubble.ToWorld({box.x, box.y}), high = bubble.ToWorld({box.Right(), box.Top()});
                    EXPECT_TRUE(low.x > -view.x && low.y > -view.y && high.x < view.x && high.y < view.y);
                    EXPECT_FALSE(place.x > low.x && place.x < high.x && place.y > low.y && place.y < high.y)
                        << "the place can be seen";
                    EXPECT_LT(Distance(tip.Position(), place), std::abs(x) < 1 && std::abs(y) < 1 ? 0.01 : 1);
                }
    }
    tooltip.PointAt({0, 0}, TooltipSide::Left);
    EXPECT_LT(bubble.Position().x, 0);
    tooltip.PointAt({0.3f - view.x, 0}, TooltipSide::Left);
    EXPECT_GT(bubble.Position().x, 0.3f - view.x) << "there is no room on the left";
}

TEST_F(Parts, ANewMessageTakesTheOldOnesPlace)
{
    auto& tooltip = Instantiate("MessageTooltip", &frame->Object()).Require<InventoryPanelItemTooltipView>();
    Forget(tooltip.HideAsync());
    FrameLoop::Play(0.1);
    EXPECT_FALSE(tooltip.Content().IsActive()) << "there was none to hide";
    auto first = tooltip.ShowAsync("Coming soon");
    FrameLoop::Play(2);
    auto second = tooltip.ShowAsync("Unlocks at level 20");
    EXPECT_TRUE(first.IsCancelled());
    FrameLoop::Play(2);
    EXPECT_TRUE(tooltip.Content().IsActive());
    EXPECT_EQ(tooltip.Message(), "Unlocks at level 20");
    FrameLoop::Play(0.6);
    EXPECT_TRUE(second.IsSuccessful());
    FrameLoop::Play(0.3);
    EXPECT_FALSE(tooltip.Content().IsActive());
    EXPECT_EQ(Problems(), "");
}

TEST_F(Parts, AnEventIconIsShownAsItsLastCallSaid)
{
    auto& icon = Instantiate("EventIcon", &frame->Object()).Require<EventIcon>();
    auto& content = icon.Button().Object();
    auto disappearing = icon.DisappearAsync(true);
    FrameLoop::Play(0.1);
    auto appearing = icon.AppearAsync(true);
    FrameLoop::Play(0.5);
    EXPECT_TRUE(disappearing.IsDone() && appearing.IsSuccessful());
    EXPECT_TRUE(icon.Object().IsActive());
    EXPECT_EQ(content.LocalScale(), Vec2(1, 1));

    EXPECT_TRUE(icon.DisappearAsync(false).IsSuccessful());
    EXPECT_FALSE(icon.Object().IsActive());
    EXPECT_TRUE(icon.AppearAsync(false).IsSuccessful());
    EXPECT_TRUE(icon.Object().IsActive());
    EXPECT_EQ(content.LocalScale(), Vec2(1, 1));

    Forget(icon.AppearAsync(true));
    EXPECT_TRUE(icon.DisappearAsync(false).IsSuccessful());
    EXPECT_FALSE(icon.Object().IsActive());
    FrameLoop::Play(0.5);
    Forget(icon.AppearAsync(true));
    FrameLoop::Play(0.5);
    EXPECT_EQ(content.LocalScale(), Vec2(1, 1));
    EXPECT_EQ(Problems(), "");
}
}
}
