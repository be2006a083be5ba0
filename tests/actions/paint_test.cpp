/*
 * Checks paint pots: how they recolour what is around them, in which order their colour moves on,
 * and when it does so during a level. The colours model sits in the middle: the matcher paints
 * with its current colour, and PaintController moves it on among the colours in sight and shows
 * the outcome on the pots. The last test drives that controller with a clock moved by hand and the
 * messages that go with a shot.
 */
#include "actions/paint/i_paint_view.h"
#include "actions/paint/paint_controller.h"
#include "actions/paint/paint_matcher.h"
#include "engine/events/message_dispatcher.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"
#include "foundation/time/date_time_provider.h"
#include "grid/bubble_events.h"
#include "grid/views/bubble_view.h"
#include "tests/actions/game_rules.h"
#include "tests/actions/rule_book.h"
#include "tests/foundation/hand_clock.h"

namespace velmora
{
namespace
{
using enum GridItemType;

TEST(Paint, SplashesOverAllAroundIt)
{
    PaintAvailableColorsModel colors;
    PaintMatcher paint(colors);
    ExpectPlays({&paint}, {{"without a colour it doesn't splash", "[R]p  \np=Paint", ""}});

    colors.SetCurrentColors({Yellow});
    // In the first picture the pot at 1_0 paints itself, then its neighbours, then 3_0, two cells
    // away. The fruit becomes a yellow fruit, the two-coloured bubble plain yellow. In the second
    // the closed box at 1_0 takes the paint itself, and the red inside is left.
    ExpectPlays({&paint}, {
                              {"each thing stays the kind of thing it is", R"(
                                  [R]p f m x b R
                                  p=Paint f=RedFruit m=BlueGreen x=Rock b=Red+RedBoxClosed)",
                               R"(
                                  0: PaintAndChangeGridItemType 1_0 to Yellow from 1_0
                                  0: PaintAndChangeGridItemType 0_0 to Yellow from 1_0
                                  0: PaintAndChangeGridItemType 2_0 to YellowFruit from 1_0
                                  0: PaintAndChangeGridItemType 3_0 to Yellow from 1_0)"},
                              {"but not what a box or a closed golem hides; the first paint reaches it first", R"(
                                  x b[R]p g
                                   p . . .
                                  p=Paint x=Rock b=Red+RedBoxClosed g=Red+GolemClosed)",
                               R"(
                                  0: PaintAndChangeGridItemType 3_0 to Yellow from 3_0
                                  0: PaintAndChangeGridItemType 2_0 to Yellow from 3_0
                                  0: PaintAndChangeGridItemType 1_0.RedBoxClosed to YellowBoxClosed from 3_0)"},
                              {"not when it is covered, or touched by a booster", R"(
                                  [R]c[l]p
                                  p=Paint c=Paint+IceFull l=Red+LineBlastBooster)",
                               ""},
                          });
}

TEST(Paint, GoesThroughTheColoursThatCanBeSeen)
{
    PaintAvailableColorsModel colors;
    std::vector<GridItemType> seen;
    // Eight calls give five reports: a call that leaves the colour as it was is silent, and Pink
    // isn't reported at all. The picks go Blue, Yellow, Green, not in the order in which the
    // colours were given.
    colors.ColorChanged.Add(&seen, [&] { seen.push_back(colors.CurrentColor()); });
    colors.SetCurrentColors({Pink});
    colors.PickNextColor();
    colors.SetCurrentColors({Pink, Green, Yellow, Blue});
    colors.PickNextColor();
    colors.PickNextColor();
    colors.PickNextColor();
    colors.SetCurrentColors({Green, Blue});
    colors.SetCurrentColors({Red});
    EXPECT_EQ(seen, (std::vector{Blue, Yellow, Green, Blue, Red}));
    EXPECT_THROW(colors.SetCurrentColors({Red, Rock}), std::invalid_argument);
    EXPECT_THROW(colors.SetCurrentColors({Blue, Blue}), std::invalid_argument);
}

struct ColorView : Component, IPaintView
{
    // Stays Empty until the controller sends a colour, so a pot that was passed over would show.
    GridItemType Shown = Empty;
    void ChangeColor(GridItemType color) override { Shown = color; }
};
const RegisterComponent<ColorView> Registered;

TEST(Paint, ChangesWhileThePlayerAims)
{
    struct : IBubbleLevelController
    {
        bool IsInitialized() const override { return true; }
        Task<> StartLevelAsync() override { co_return; }
        Task<> InvalidateStateAsync() override { co_return; }
        void LockInteraction() override {}
        void UnlockInteraction() override {}
    } level;
    MovedClock clock;
    GameRules rules;
    BubbleViewsRepository views(rules.Level);
    Scene scene("Level");
    scene.Run();
    ColorView* shown = nullptr;
    std::uint64_t id = 0;
    // Ids count up from 0 and serve as columns too: pot 0, blue 1, yellow 2, red 3, which the
    // calls of Remove rely on. A pot hung later takes over shown.
    auto hang = [&](GridItemType type)
    {
        auto& view = SceneObject::Create("Bubble", scene).Add<BubbleView>();
        view.Construct({.Type = type}, {id});
        views.Add(view, {static_cast<int>(id++), 0});
        if (type == Paint)
            shown = &view.Object().Add<ColorView>();
    };
    for (auto type : {Paint, Blue, Yellow, Red})
        hang(type);

    // The wait is 3 seconds give or take 1, so the colour must still be there after 2 and must
    // have changed after 4; the times below keep to these bounds.
    PaintConfig config{.SecondsBetweenChangingColor = 3, .RandomDelayDelta = 1};
    PaintAvailableColorsModel colors;
    Finder<GridItemType, Finders::VisibleColors> visible{
        rules.Services->Resolve<IGridItemsFinder<GridItemType>>(Finders::VisibleColors)};
    auto controller = Make<PaintController>(config, views, visible, colors, level);
    auto after = [&](double seconds)
    {
        // The clock has to move before Tick, which is where the controller notices the time.
        clock.Pass(TimeSpan::FromSeconds(seconds));
        controller->Tick();
        return shown->Shown;
    };
    controller->InitializeLevel();
    EXPECT_EQ(shown->Shown, Blue);
    EXPECT_EQ(after(2), Blue);
    EXPECT_EQ(after(2), Yellow);
    MessageDispatcher::SendMessage(BubbleEvents::SnappedBubble);
    EXPECT_EQ(after(10), Yellow) << "it waits for the shot's reactions";
    // Yellow is the current colour, and with its last bubble gone the next one, red, comes as soon
    // as the reactions end, without a wait.
    views.Remove({2});
    MessageDispatcher::SendMessage(BubbleEvents::ReactionsFinished);
    EXPECT_EQ(shown->Shown, Red) << "the last yellow bubble is gone";
    EXPECT_EQ(after(4), Blue);

    // With blue and red gone no colour is in sight, and the old one stays. The 4 seconds spent so
    // don't count later: 1 second after new bubbles arrive Blue still shows, and Yellow comes
    // after 3 more.
    views.Remove({1});
    views.Remove({3});
    MessageDispatcher::SendMessage(BubbleEvents::ReactionsFinished);
    EXPECT_EQ(after(4), Blue) << "there is no colour to take";
    hang(Blue);
    hang(Yellow);
    MessageDispatcher::SendMessage(BubbleEvents::ReactionsFinished);
    EXPECT_EQ(after(1), Blue) << "it takes its time again";
    EXPECT_EQ(after(3), Yellow);
    // From here shown is the new pot, which starts Empty and gets the current colour when the
    // reactions end, before any time passes.
    hang(Paint);
    MessageDispatcher::SendMessage(BubbleEvents::ReactionsFinished);
    EXPECT_EQ(shown->Shown, Yellow) << "a new pot is like the others";

    DeferredInvocation winning([] {}, false);
    level.LevelSucceeding(winning);
    EXPECT_EQ(after(10), Yellow) << "a level that is won keeps its colour";
}
}
}
