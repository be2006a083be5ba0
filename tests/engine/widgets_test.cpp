/*
 * Drives widgets as a player would and checks what is heard, touched and seen. Places are given in
 * canvas units from its middle, 100 to a world unit by default; OnScreen turns them into the
 * pixels Pointer takes, and Seen draws the scene and reads the colour there. Layouts, gliding
 * lists and springing buttons get their time from Frames, while presses act at once. Frames leaves
 * Time::Now and Time::RealNow alone, so tests about pauses between taps move these clocks
 * themselves. Pointer, clocks and screen are global and outlast a test.
 */
#include "engine/base/log.h"
#include "engine/drawing/screen.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/tasks/time.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/scene_drawing.h"
#include "engine/visuals/sprite_renderer.h"
#include "engine/widgets/button.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/hole_overlay.h"
#include "engine/widgets/label.h"
#include "engine/widgets/layout.h"
#include "engine/widgets/mask_rect.h"
#include "engine/widgets/pointer.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/toggle.h"
#include "tests/engine/author.h"
#include "tests/engine/test_window.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
using testing::ElementsAre;

MATCHER_P(Looks, color, "")
{
    *result_listener << "which is " << arg.r << " " << arg.g << " " << arg.b;
    // The three differences share the leeway of 0.05; alpha is left out.
    return std::abs(arg.r - color.r) + std::abs(arg.g - color.g) + std::abs(arg.b - color.b) < 0.05f;
}

// Something of the scene that can be touched, as a bubble is.
class Bubble : public Component, public IPointerTarget
{
public:
    // A circle of 2 world units, which is 200 units of the usual canvas.
    bool Covers(Vec2 world) const override { return Distance(world, Object().Position()) < 2; }
};
const RegisterComponent<Bubble> BubbleRegistered;

class Widgets : public testing::Test
{
protected:
    Widgets()
    {
        TestWindow();
        Time::RealNow += 1; // since the last test's clicks
        scene.Run();
        canvas = &SceneObject::Create("Canvas", scene).Add<Canvas>().Object();
    }
    ~Widgets() override
    {
        // A press that a test left open may still concern one of its widgets, so it ends before
        // the objects go.
        Pointer::Cancel();
        ObjectLoop::DestroyPending();
    }

    // At so many units from the canvas's middle.
    template <class T>
    T& Add(std::string name, Vec2 position, Vec2 size = {200, 100}, SceneObject* parent = nullptr)
    {
        // Placed before the component is added, which so finds its object at its full size.
        auto& object = SceneObject::Create(std::move(name), parent ? parent : canvas);
        object.SetPlacement({.position = position, .size = size});
        return object.Add<T>();
    }
    Vec2 OnScreen(Vec2 unit) const { return camera.WorldToScreen(canvas->ToWorld(unit)); }
    // No frame runs between press and release, and the clocks stand still.
    void Tap(Vec2 unit)
    {
        Pointer::Press(OnScreen(unit));
        Pointer::Release(OnScreen(unit));
    }
    // Names what lies there, front first, and marks what isn't a widget. In passing it holds
    // IsOverWidget against the same hits.
    std::vector<std::string> Under(Vec2 unit) const
    {
        std::vector<std::string> names;
        auto hits = Pointer::Hits(OnScreen(unit));
        for (auto& hit : hits)
            names.push_back(hit.object->Name() + (hit.isWidget ? "" : " (scene)"));
        EXPECT_EQ(Pointer::IsOverWidget(OnScreen(unit)), std::ranges::any_of(hits, &PointerHit::isWidget));
        return names;
    }
    void Frames(int count, float seconds = 1.0f / 60)
    {
        // RealDelta keeps this value after the loop.
        for (Time::RealDelta = seconds; count > 0; count--)
        {
            ObjectLoop::RunUpdates();
            ObjectLoop::RunLateUpdates();
            // Destroyed objects go last, so a layout closes up in the frame after the one that
            // removes them.
            ObjectLoop::DestroyPending();
        }
    }
    Color Seen(Vec2 unit)
    {
        // Drawing comes first, as it may itself move the canvas to its camera.
        DrawScenes(TestPainter());
        return ColorAt(canvas->ToWorld(unit));
    }

    Scene scene{"Widgets"};
    // Made in the scene declared above it, so the order of these members matters.
    Camera& camera = SceneObject::Create("Camera", scene).Add<Camera>();
    SceneObject* canvas;
    const Color red{1, 0, 0}, green{0, 1, 0}, black{0, 0, 0};
};

TEST_F(Widgets, ACanvasCoversItsCamerasPicture)
{
    EXPECT_EQ(canvas->Size(), Canvas::UsualSize);
    EXPECT_EQ(canvas->ToWorld({100, 0}), Vec2(1, 0));

    // The size is global and is put back at the end. Failed expectations don't leave the test
    // early, so that line is reached.
    auto usual = std::exchange(Screen::Size, {600, 600});
    camera.Object().SetPosition({5, 5});
    camera.SetSize(4.8f);
    Frames(1);
    EXPECT_NEAR(canvas->Size().x, 1920, 0.1f) << "another shape sees more";
    EXPECT_NEAR(canvas->Size().y, 1920, 0.1f);
    // The canvas's unit shrinks with the view: 960 units from the middle are still the edge, 600
    // pixels.
    EXPECT_NEAR(camera.WorldToScreen(canvas->ToWorld({960, 960})).x, 600, 0.1f);
    Screen::Size = usual;
}

TEST_F(Widgets, ACanvasIsShownByItsCameraAlone)
{
    Add<Image>("Sheet", {}).SetTint(red);
    auto& above = SceneObject::Create("Interface camera", scene).Add<Camera>();
    above.Object().SetPosition({50, 0});
    // This camera shows no layers, yet the canvas goes with it: without a chosen camera it takes
    // the topmost one.
    Author(above, R"({"order": 1, "layers": []})");
    DrawScenes(TestPainter());
    EXPECT_THAT(ColorAt({0, 0}), Looks(red)) << "whatever the layers";
    EXPECT_EQ(canvas->Position(), Vec2(50, 0)) << "the camera on top";

    // A camera chosen by hand wins over the order.
    canvas->Get<Canvas>()->SetCamera(&camera);
    Frames(1);
    EXPECT_EQ(canvas->Position(), Vec2(0, 0));
    EXPECT_THAT(Seen({0, 0}), Looks(red));
}

TEST_F(Widgets, ACameraAboveTheInterfaceShowsWhatIsLiftedAndCanNotBeTouched)
{
    canvas->Get<Canvas>()->SetOrder(1);
    Add<Image>("Dark", {}, {400, 400}).SetTint(green);
    auto& bubble = SceneObject::Create("Bubble", scene);
    bubble.Add<Bubble>();
    bubble.Add<SpriteRenderer>().SetSprite(Sprite("bubbles/red"));
    bubble.SetLayer(18);
    auto& above = SceneObject::Create("Above", scene).Add<Camera>();
    // Such a camera is passed over when the canvas looks for its own, although its order is
    // higher. It draws the bubble over the sheet, but a touch still meets the sheet first.
    Author(above, R"({"order": 20, "layers": [18], "aboveInterface": true})");
    above.Object().SetPosition({0, 0});
    EXPECT_GT(Seen({0, 0}).r, 0.5f);
    EXPECT_THAT(Seen({150, 150}), Looks(green));
    EXPECT_EQ(canvas->Get<Canvas>()->GetCamera(), &camera);
    EXPECT_THAT(Under({0, 0}), ElementsAre("Dark", "Bubble (scene)"));
}

TEST_F(Widgets, WidgetsCoverEachOtherInOrderAndFadeTogether)
{
    Add<Image>("Below", {}).SetTint(red);
    auto& above = Add<Image>("Above", {});
    above.SetTint(green);
    EXPECT_THAT(Seen({0, 0}), Looks(green));
    // Later siblings cover earlier ones, so the first place is the one at the back.
    above.Object().SetAsFirstSibling();
    EXPECT_THAT(Seen({0, 0}), Looks(red));

    canvas->Add<CanvasGroup>().SetAlpha(0.5f);
    // Each widget is blended by itself, not the group as a whole: green at half over black gives
    // (0, 0.5, 0), and red at half over that gives (0.5, 0.25, 0).
    EXPECT_THAT(Seen({0, 0}), Looks(Color{0.5f, 0.25f, 0}));
    canvas->Add<MaskRect>();
    EXPECT_THAT(Seen({0, 0}), Looks(Color{0.5f, 0.25f, 0}));
    canvas->Get<CanvasGroup>()->SetAlpha(0);
    EXPECT_THAT(Seen({0, 0}), Looks(black));
}

struct Watched : Component, IVisual
{
    // Counts draws, because the picture alone can't tell what was skipped from what was drawn out
    // of view.
    int drawn = 0;
    void Draw(Painter&) override { drawn++; }
};
const RegisterComponent<Watched> WatchedRegistered;

TEST_F(Widgets, WhatIsCutOffOutsideTheViewIsntDrawnUntilItComesBack)
{
    auto& screen = Add<MaskRect>("Screen", {2000, 0}, Canvas::UsualSize).Object();
    auto& sheet = Add<Image>("Sheet", {}, {400, 400}, &screen);
    sheet.SetTint(red);
    auto& watched = sheet.Object().Add<Watched>();
    EXPECT_THAT(Seen({0, 0}), Looks(black));
    EXPECT_EQ(watched.drawn, 0);
    // The screen now reaches partly into view, so its sheet is drawn although it doesn't get to
    // the middle. This draw and the last one make the 2.
    screen.SetAnchoredPosition({900, 0});
    EXPECT_THAT(Seen({0, 0}), Looks(black));
    screen.SetAnchoredPosition({});
    EXPECT_THAT(Seen({0, 0}), Looks(red));
    EXPECT_EQ(watched.drawn, 2);
}

TEST_F(Widgets, APictureKeepsItsBorders)
{
    Add<Image>("Button", {}, {1000, 500}).SetSprite(Sprite("ui/button:red"));
    Color face = Seen({0, 0});
    EXPECT_GT(face.r, face.g + 0.5f);
    // This point lies 10 units inside both edges and falls outside the round corner. The next, 50
    // inside, is covered already, so the corner hasn't grown with the button.
    EXPECT_THAT(Seen({-490, 240}), Looks(black)) << "its corners stay small and round";
    EXPECT_THAT(Seen({-450, 200}), testing::Not(Looks(black)));
}

TEST_F(Widgets, WhatLiesUnderAPointFrontFirst)
{
    canvas->Get<Canvas>()->SetOrder(1);
    SceneObject::Create("Bubble", scene).Add<Bubble>();
    auto& panel = Add<Image>("Panel", {}, {400, 400});
    // Lies over the panel, yet a plain text takes no touches and must not turn up among the hits.
    Add<Label>("Text", {}, {400, 400}).SetText("Just to be read");
    auto& button = Add<Button>("Button", {100, 0}, {100, 100}, &panel.Object());
    EXPECT_THAT(Under({0, 0}), ElementsAre("Panel", "Bubble (scene)"));
    EXPECT_THAT(Under({100, 0}), ElementsAre("Button", "Panel", "Bubble (scene)"));
    // 3 world units from the middle, past both the panel's edge at 200 units and the bubble's 2
    // world units.
    EXPECT_THAT(Under({300, 0}), ElementsAre());

    // A canvas within a canvas is ordered against the widgets around it: -1 puts it behind the
    // panel it is a child of, 1 in front. Either way it stays before the scene.
    auto& popup = Add<Canvas>("Popup", {}, {50, 50}, &panel.Object());
    popup.SetOrder(-1);
    popup.Object().Add<Image>();
    EXPECT_THAT(Under({0, 0}), ElementsAre("Panel", "Popup", "Bubble (scene)"));
    popup.SetOrder(1);
    EXPECT_THAT(Under({0, 0}), ElementsAre("Popup", "Panel", "Bubble (scene)"));

    button.Object().SetLocalScale(0);
    EXPECT_THAT(Under({100, 0}), ElementsAre("Panel", "Bubble (scene)"));
    // Counts for everything below the panel too, so the popup no longer stands in the way.
    panel.Object().Add<CanvasGroup>().SetBlocksPointer(false);
    EXPECT_THAT(Under({0, 0}), ElementsAre("Bubble (scene)"));
}

TEST_F(Widgets, AButtonIsClickedOnce)
{
    std::string log;
    LogListener errors([&](Severity, std::string_view line) { log += line; });
    int clicks = 0;
    auto& button = Add<Button>("Button", {});
    Add<Image>("Face", {}, {200, 100}, &button.Object()); // the click reaches the button all the same
    auto& other = Add<Button>("Other", {0, 200});
    // Added first, so the count shows that an error in one listener is logged and doesn't keep the
    // next from being called.
    button.Clicked.Add(&log, [] { throw std::runtime_error("no coins"); });
    button.Clicked.Add(&clicks, [&] { clicks++; });

    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(log, "Canvas/Button: no coins") << "and the next listener hears it";

    // Three presses that are no clicks: released over another button, made with the right button,
    // and cancelled before the release.
    Pointer::Press(OnScreen({0, 0}));
    Pointer::Release(OnScreen({0, 200}));
    Pointer::Press(OnScreen({0, 0}), PointerButton::Right);
    Pointer::Release(OnScreen({0, 0}));
    Pointer::Press(OnScreen({0, 0}));
    Pointer::Cancel();
    Pointer::Release(OnScreen({0, 0}));
    EXPECT_EQ(clicks, 1);

    button.SetInteractable(false);
    Tap({0, 0});
    button.SetInteractable(true);
    // Switches off what lies below it, though the button itself is interactable again.
    canvas->Add<CanvasGroup>().SetInteractable(false);
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    canvas->Get<CanvasGroup>()->SetInteractable(true);

    // A listener may do away with the button.
    button.Clicked.Add(&other, [&] { button.Object().Destroy(); });
    // The click that destroys the button still counts. After the frame it is gone, so the next tap
    // meets nothing.
    Tap({0, 0});
    Frames(1);
    Tap({0, 0});
    EXPECT_EQ(clicks, 2);
}

// Players couldn't see it yet.
TEST_F(Widgets, ADoubleClickPressesNothingThatCameUpInBetween)
{
    int clicks = 0, others = 0;
    auto& button = Add<Button>("Button", {});
    auto& elsewhere = Add<Button>("Elsewhere", {0, 300});
    elsewhere.Clicked.Add(this, [&] { others++; });
    button.Clicked.Add(this, [&] { clicks++; });
    // Moves only RealNow, the clock by which pauses between taps are measured.
    auto tapAfter = [&](double seconds, Vec2 unit = {})
    {
        Time::RealNow += seconds;
        Tap(unit);
    };
    tapAfter(1);
    tapAfter(0.1);
    EXPECT_EQ(clicks, 2) << "the same button is pressed twice";

    auto& next = Add<Button>("Next", {});
    next.Clicked.Add(this, [&] { others++; });
    // These taps come 0.2, 0.4 and 0.65 seconds after the last one that Button took. The first two
    // are too early for a button that has just come up, the third is heard, so steady tapping
    // doesn't keep it deaf.
    tapAfter(0.2);
    tapAfter(0.2);
    EXPECT_EQ(others, 0);
    tapAfter(0.25);
    EXPECT_EQ(others, 1) << "who goes on clicking is heard";

    // Hiding Next bares Button, which then counts as having just come up as well.
    next.Object().SetActive(false);
    tapAfter(0.2);
    EXPECT_EQ(clicks, 2) << "nor what was behind it";
    tapAfter(0.1, {0, 300});
    EXPECT_EQ(others, 2) << "another place is meant";
    // Heard although only 0.1 second has passed, because the tap before it was at another place.
    tapAfter(0.1);
    EXPECT_EQ(clicks, 3);

    next.Object().SetActive(true);
    // The whole pause of 0.8 seconds falls into one long frame, in which the player had no time to
    // see anything new.
    Time::RealDelta = 0.8f;
    tapAfter(0.8);
    Time::RealDelta = 0;
    EXPECT_EQ(others, 2) << "the frame was long, not the pause";

    tapAfter(1, {0, 300});
    // The next tap at this place falls through to the scene, where IsMeant tells that it was aimed
    // at what is gone.
    elsewhere.Object().Destroy();
    Frames(1);
    tapAfter(0.2, {0, 300});
    EXPECT_FALSE(Pointer::IsMeant()) << "for the scene behind it";
}

// A press from before it could be seen means something else, however long its first frame takes.
TEST_F(Widgets, AButtonMayBeDeafAtFirst)
{
    int clicks = 0;
    auto& button = Add<Button>("Button", {});
    Author(button, R"({"deafSeconds": 0.5})");
    button.Clicked.Add(this, [&] { clicks++; });
    // Deafness runs on Now, where only 0.1 second has passed, although RealNow has moved by 2.
    Time::RealNow += 2;
    Time::Now += 0.1;
    Tap({0, 0});
    EXPECT_EQ(clicks, 0);
    // At 0.6 seconds the button is no longer deaf, but this tap follows an unheard one by only 0.3
    // real seconds and is taken as part of the same hammering.
    Time::Now += 0.5;
    Time::RealNow += 0.3;
    Tap({0, 0});
    EXPECT_EQ(clicks, 0) << "who hammers on doesn't mean it, either";
    Time::RealNow += 0.5;
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);

    button.Object().SetActive(false);
    button.Object().SetActive(true);
    // Showing the button again starts its time anew. The tap at 0.45 is too early. The one at 0.65
    // is heard despite the short pause, as the button had already been up for a while when the
    // tapping began.
    for (double seconds : {0.45, 0.2})
    {
        Time::Now += seconds;
        Time::RealNow += seconds;
        Tap({0, 0});
    }
    EXPECT_EQ(clicks, 2) << "but who had seen it when they began does";

    button.Object().SetActive(false);
    button.Object().SetActive(true);
    Time::Now += 0.3;
    // A full second rules out the pause between taps as the reason. The press at 0.3 seconds
    // decides, not the release at 0.6.
    Time::RealNow += 1;
    Pointer::Press(OnScreen({0, 0}));
    Time::Now += 0.3;
    Pointer::Release(OnScreen({0, 0}));
    EXPECT_EQ(clicks, 2) << "a press that began too early is none, however late it ends";
}

TEST_F(Widgets, AButtonSinksUnderTheFingerAndSpringsBack)
{
    auto& button = Add<Button>("Button", {0, 0}, {1000, 1000});
    Add<Image>("Face", {}, {1000, 1000}, &button.Object()).SetTint(red);
    // This point lies 10 units inside the edge, so shrinking by little more than 2 percent
    // uncovers it.
    EXPECT_THAT(Seen({490, 0}), Looks(red));
    Pointer::Press(OnScreen({0, 0}));
    Frames(60);
    EXPECT_THAT(Seen({490, 0}), Looks(black));
    EXPECT_EQ(button.Object().LocalScale(), Vec2(1, 1)) << "effects may change it meanwhile";
    Pointer::Release(OnScreen({0, 0}));
    Frames(60);
    EXPECT_THAT(Seen({490, 0}), Looks(red));
}

TEST_F(Widgets, TogglesOfAGroup)
{
    std::string heard;
    auto& group = canvas->Add<ToggleGroup>();
    std::vector<Toggle*> tabs;
    for (std::string name : {"a", "b", "c"})
    {
        auto& tab = Add<Toggle>(name, {static_cast<float>(tabs.size()) * 300 - 300, 0});
        tab.SetGroup(&group);
        // The name is copied, as the loop's variable is gone by the time a toggle changes.
        tab.ValueChanged.Add(&tab, [&heard, name](bool isOn) { heard += name + (isOn ? "+ " : "- "); });
        tabs.push_back(&tab);
    }
    // Hands over what was heard and empties it, so the next expectation sees only what is new.
    auto written = [&] { return std::exchange(heard, ""); };
    Tap({-300, 0});
    EXPECT_EQ(written(), "a+ ");
    // The one that goes off reports before the one that comes on.
    tabs[1]->SetOn(true);
    EXPECT_EQ(written(), "a- b+ ") << "from code as from a finger";
    tabs[1]->SetOn(true);
    // A tap on the group's chosen toggle doesn't switch it off.
    Tap({0, 0});
    EXPECT_EQ(written(), "") << "one of them stays on";
    // Silent for the whole group: b goes off without a word as well.
    tabs[2]->SetOnSilently(true);
    EXPECT_EQ(written(), "");
    EXPECT_FALSE(tabs[1]->IsOn());
    EXPECT_THAT(group.Toggles(), testing::ElementsAreArray(tabs));

    // Without a group it may go off again, and its look must follow.
    auto& alone = Add<Toggle>("Sound", {0, 300});
    auto& onLook = Add<Image>("On", {}, {50, 50}, &alone.Object());
    Author(alone, {{"onLook", &onLook.Object()}});
    alone.SetOn(true);
    alone.SetOn(false);
    EXPECT_FALSE(onLook.Object().IsActive());
}

TEST_F(Widgets, ASliderShowsItsValueAndFollowsTheFinger)
{
    auto& slider = Add<Slider>("Slider", {}, {400, 50});
    auto& fill = Add<Image>("Fill", {}, {}, &slider.Object());
    fill.Object().SetPlacement({.anchorMin = {0, 0}, .anchorMax = {1, 1}, .size = {}});
    std::vector<float> values;
    slider.ValueChanged.Add(&values, [&](float value) { values.push_back(value); });
    Author(slider, {{"fill", &fill.Object()}}, R"({"wholeNumbers": true})");
    slider.SetRange(0, 10);
    // Rounded to 2, a fifth of the range, so the fill takes 80 of the 400 units. The 99 further
    // down is clamped to 10.
    slider.SetValue(2.4f);
    EXPECT_EQ(fill.Object().Size(), Vec2(80, 50));
    slider.SetValue(99);
    EXPECT_THAT(values, ElementsAre(2, 10));
    Tap({0, 0});
    EXPECT_EQ(slider.Value(), 10) << "a progress bar isn't pulled";

    // Only a handle lets the slider follow the finger. The press alone already sets the value: the
    // middle is 5.
    auto& knob = Add<Image>("Knob", {}, {50, 50}, &slider.Object());
    Author(slider, {{"handle", &knob.Object()}});
    Pointer::Press(OnScreen({0, 0}));
    EXPECT_EQ(slider.Value(), 5);
    // Off the slider, to the left and above: the press keeps its hold, the height doesn't matter
    // and the value stops at 0.
    Pointer::Move(OnScreen({-250, 300}));
    EXPECT_EQ(slider.Value(), 0);
}

TEST_F(Widgets, AListIsPulledAtWhateverLiesInIt)
{
    auto list = [&](const char* name, SceneObject* parent, Vec2 size, Vec2 content, bool isWide)
    {
        auto& view = Add<ScrollView>(name, {}, size, parent);
        auto& rows = Add<Image>("Rows", {}, content, &view.Object()).Object();
        // Doubled braces are how fmt writes single ones. A list gets exactly one direction.
        Author(view, {{"content", &rows}}, fmt::format(R"({{"horizontal": {}, "vertical": {}}})", isWide, !isWide));
        return &rows;
    };
    auto* column = list("Column", canvas, {400, 600}, {400, 1200}, false);
    auto* row = list("Row", column, {400, 300}, {1200, 300}, true);
    // Has a fill but no handle, so it leaves the pull to the lists around it.
    auto& bar = Add<Slider>("Bar", {0, 0}, {200, 60}, row);
    Author(bar, {{"fill", &Add<Image>("Fill", {}, {10, 10}, &bar.Object()).Object()}});
    Frames(2);
    auto pull = [&](Vec2 by)
    {
        Vec2 first = column->LocalPosition(), second = row->LocalPosition();
        // Worked out for each pull, since the bar moves along with its lists.
        Vec2 middle = canvas->ToLocal(bar.Object().ToWorld({}));
        Pointer::Press(OnScreen(middle));
        Pointer::Move(OnScreen(middle + by));
        Pointer::Release(OnScreen(middle + by));
        return std::pair(column->LocalPosition() - first, row->LocalPosition() - second);
    };
    // Mostly upwards, so the outer column takes the pull although the row lies nearer to the
    // finger. The second pull goes sideways and is the row's.
    auto [up, across] = pull({30, 100});
    EXPECT_GT(up.y, 50);
    EXPECT_EQ(across, Vec2());
    // Lets the glide run out, so that it can't add to the next pull.
    Frames(200);
    std::tie(up, across) = pull({-100, 30});
    EXPECT_EQ(up, Vec2());
    EXPECT_LT(across.x, -50);
    EXPECT_EQ(bar.Value(), 0);
}

TEST_F(Widgets, AListScrollsUnderTheFinger)
{
    auto& view = Add<ScrollView>("List", {}, {400, 600});
    view.Object().Add<MaskRect>();
    auto& content = Add<VerticalLayout>("Content", {}, {400, 100}, &view.Object());
    // Hung from the list's upper edge and as wide as the list: it grows downwards, and a larger y
    // means scrolled further.
    content.Object().SetPlacement({.anchorMin = {0, 1}, .anchorMax = {1, 1}, .pivot = {0.5f, 1}, .size = {0, 100}});
    content.SetSpacing(100);
    Author(content.Object().Add<ContentSize>(), R"({"vertical": true})");
    Author(view, {{"content", &content.Object()}});
    int clicks = 0;
    std::vector<Button*> rows;
    for (int i = 0; i < 10; i++)
    {
        rows.push_back(&Add<Button>("Row", {}, {400, 100}, &content.Object()));
        rows.back()->Clicked.Add(&clicks, [&] { clicks++; });
    }
    Frames(2);
    // Ten rows of 100 and nine gaps of 100.
    EXPECT_EQ(content.Object().Size(), Vec2(400, 1900));
    EXPECT_EQ(view.ScrolledPart(), Vec2(0, 0)) << "a list begins at its upper end";
    Tap({0, 250});
    EXPECT_EQ(clicks, 1);
    // The fourth row reaches from -300 to -400, just below the list's lower edge at -300.
    Tap({0, -350});
    EXPECT_EQ(clicks, 1) << "cut off, so not touched";

    auto place = [&] { return content.Object().AnchoredPosition().y; };
    float start = place();
    Pointer::Press(OnScreen({0, 250}));
    for (int y = 260; y <= 450; y += 10)
    {
        Pointer::Move(OnScreen({0, static_cast<float>(y)}));
        Frames(1);
    }
    // The finger went 200 units, but the first 20 are used up before the list begins to follow.
    EXPECT_NEAR(place() - start, 180, 1);
    Pointer::Release(OnScreen({0, 450}));
    EXPECT_EQ(clicks, 1) << "who pulls the list doesn't mean the row";
    Frames(30);
    EXPECT_GT(place() - start, 250) << "it glides on";

    Pointer::Press(OnScreen({0, 0}));
    Pointer::Move(OnScreen({0, -2000}));
    EXPECT_LT(place(), start) << "it gives way at its end";
    Pointer::Release(OnScreen({0, -2000}));
    Frames(120);
    EXPECT_NEAR(place(), start, 0.5f) << "and springs back";

    // Each pull is 220 units, of which 200 count. They follow each other as fast as a double
    // click, which must not swallow them. No frame runs, so no glide adds to the sum.
    for (int pull = 1; pull <= 3; pull++)
    {
        Time::RealNow += 0.3;
        Pointer::Press(OnScreen({0, 250}));
        Pointer::Move(OnScreen({0, 470}));
        Pointer::Release(OnScreen({0, 470}));
        EXPECT_NEAR(place() - start, pull * 200, 1) << "quick pulls count, though each meets another row";
    }
    EXPECT_EQ(clicks, 1);

    view.ScrollTo(rows[5]->Object());
    EXPECT_NEAR(rows[5]->Object().Position().y, 0, 0.01f);
    // The last row can't come to the middle, so the list stops at its end, which is 1.
    view.ScrollTo(rows[9]->Object());
    EXPECT_NEAR(view.ScrolledPart().y, 1, 1e-3f);
    Pointer::TurnWheel(OnScreen({0, 0}), {0, 50});
    EXPECT_NEAR(view.ScrolledPart().y, 0, 1e-3f);

    view.SetEnabled(false);
    Pointer::Press(OnScreen({0, 0}));
    Pointer::Move(OnScreen({0, 200}));
    EXPECT_NEAR(place(), start, 0.5f);
}

TEST_F(Widgets, LayoutsPlaceWhatIsShown)
{
    auto& row = Add<HorizontalLayout>("Row", {}, {1000, 200});
    row.SetSpacing(50);
    std::vector<SceneObject*> slots;
    for (float width : {100, 200, 300})
        slots.push_back(&Add<Image>("Slot", {}, {width, 100}, &row.Object()).Object());
    auto places = [&]
    {
        Frames(1);
        std::vector<int> x;
        // From world units back to those of the canvas.
        for (auto* slot : slots)
            x.push_back(static_cast<int>(std::lround(slot->Position().x * 100)));
        return x;
    };
    // Widths of 600 and two gaps of 50 make 700, centred in the row. It starts at -350, which puts
    // the middles at -300, -100 and 200.
    EXPECT_THAT(places(), ElementsAre(-300, -100, 200));
    slots[1]->SetActive(false);
    // The hidden slot keeps its old place while the others close up: 450 wide, starting at -225.
    EXPECT_THAT(places(), ElementsAre(-175, -100, 75));
    slots[0]->SetAnchoredPosition({0, 0});
    // The layout has anchored the slot to the row's left edge, hence -500. It doesn't force the
    // place back until something it depends on changes.
    EXPECT_EQ(places()[0], -500) << "an effect may move it";
    slots[1]->SetActive(true);
    EXPECT_THAT(places(), ElementsAre(-300, -100, 200));
    // Its successor has the same size and stands in the same place of the row, so the layout must
    // notice the change by other means than these.
    slots[0]->Destroy();
    Frames(1);
    slots[0] = &Add<Image>("Slot", {}, {100, 100}, &row.Object()).Object();
    slots[0]->SetAsFirstSibling();
    EXPECT_THAT(places(), ElementsAre(-300, -100, 200)) << "one like it, perhaps in the same memory";

    auto& grid = Add<GridLayout>("Grid", {}, {500, 500});
    // Two cells and a gap take 450 of the 500 units; the third slot gets a row of its own and is
    // centred there. From the top, 250 - 20 of padding - 100 - 10 - half a cell leaves 70 units,
    // 0.7 in the world.
    Author(grid, R"({"cell": [200, 100], "spacing": 50, "rowSpacing": 10, "padding": [20, 0, 0, 0],
                     "vertical": "Top"})");
    for (auto* slot : slots)
        slot->SetParent(&grid.Object());
    EXPECT_THAT(places(), ElementsAre(-125, 125, 0)) << "two fit beside each other";
    EXPECT_FLOAT_EQ(slots[2]->Position().y, 0.7f);
}

// What stays the same isn't worked out anew in each frame. Whatever changes must be.
TEST_F(Widgets, ALayoutFollowsWhatChangesInIt)
{
    auto& card = Add<VerticalLayout>("Card", {}, {600, 400}).Object();
    Author(card.Add<ContentSize>(), R"({"vertical": true})");
    auto addText = [&]() -> Label&
    {
        auto& label = Add<Label>("Text", {}, {300, 50}, &card);
        label.SetText("One line");
        Author(label.Object().Add<ContentSize>(), R"({"vertical": true})");
        return label;
    };
    auto height = [&]
    {
        Frames(1);
        return card.Size().y;
    };
    auto &first = addText(), &last = addText();
    // Measured rather than written down, so the expectations below don't depend on the font.
    float line = height() / 2;
    EXPECT_FLOAT_EQ(height(), 2 * line);
    last.SetText("Two<br>lines");
    EXPECT_FLOAT_EQ(height(), 3 * line);
    last.SetSize(2 * last.Style().size);
    // Two lines at twice the size count as four, and the first label adds one.
    EXPECT_FLOAT_EQ(height(), 5 * line);

    first.Object().Destroy();
    Frames(1);
    EXPECT_FLOAT_EQ(height(), 4 * line);
    addText();
    EXPECT_FLOAT_EQ(height(), 5 * line);

    Author(*card.Get<VerticalLayout>(), R"({"stretchesChildren": true})");
    last.SetSize(last.Style().size / 2);
    last.SetText("One line");
    EXPECT_FLOAT_EQ(height(), 2 * line);
    // The children now take the card's width, so narrowing it wraps both texts. The width goes
    // down to the labels and their new heights come back up within a single frame.
    card.SetSize({100, card.Size().y});
    EXPECT_FLOAT_EQ(height(), 4 * line) << "each takes two lines now";

    auto& row = Add<HorizontalLayout>("Row", {}, {1000, 100}).Object();
    auto& word = Add<Label>("Word", {}, {100, 50}, &row);
    Author(word.Object().Add<ContentSize>(), R"({"horizontal": true})");
    auto& icon = Add<Image>("Icon", {}, {50, 50}, &row).Object();
    Frames(1);
    float before = icon.Position().x;
    word.SetText("A longer one");
    // One frame must do, so the word has to take its new size before the row is laid out.
    Frames(1);
    EXPECT_GT(icon.Position().x, before + 0.5f) << "at once";
}

TEST_F(Widgets, ALabelTakesTheRoomItNeeds)
{
    auto& label = Add<Label>("Text", {}, {300, 50});
    label.SetText("A text that needs a few lines to fit, as it is long");
    Author(label.Object().Add<ContentSize>(), R"({"vertical": true})");
    Frames(1);
    EXPECT_EQ(label.Object().Size().x, 300);
    EXPECT_GT(label.Object().Size().y, 3 * label.Style().size);
    label.SetText("<link=terms>Terms</link>");
    Frames(1);
    EXPECT_EQ(label.LinkAt(label.Object().Position()), "terms");
    // 2 world units to the side, past the label's half width of 150 units.
    EXPECT_EQ(label.LinkAt({2, 0}), std::nullopt);
}

TEST_F(Widgets, AShortTextTakesLittleRoomAndALongOneGoesOnBelow)
{
    auto& parent = Add<Image>("Card", {}, {400, 400}).Object();
    auto& label = Add<Label>("Text", {}, {300, 50}, &parent);
    auto size = [&](const char* text, const char* fields)
    {
        label.SetText(text);
        // Only the fields named here change, so later calls keep horizontal and vertical from the
        // first.
        Author(*label.Object().Get<ContentSize>(), fields);
        Frames(1);
        return label.Object().Size();
    };
    label.Object().Add<ContentSize>();
    label.SetAlign(HorizontalAlign::Left);
    Vec2 soon = size("Soon", R"({"horizontal": true, "vertical": true, "mostWidth": 250})");
    EXPECT_LT(soon.x, 150);
    Vec2 late = size("A text that needs a few lines to fit", R"({"mostWidth": 250})");
    EXPECT_LE(late.x, 250);
    EXPECT_GT(late.y, soon.y * 1.9f);
    // A negative width is taken off the parent's: 400 - 100 = 300 at most.
    late = size("A text that needs a few lines to fit", R"({"mostWidth": -100})");
    EXPECT_GT(late.x, 250);
    EXPECT_LE(late.x, 300) << "as much as its parent leaves it";
}

TEST_F(Widgets, AnOverlayHasAHole)
{
    int clicks = 0;
    for (float x : {-300, 300})
        Add<Button>("Button", {x, 0}).Clicked.Add(&clicks, [&] { clicks++; });
    Add<Image>("Floor", {}, {1080, 600}).SetTint(red);
    // Behind the buttons, or the floor would take the taps meant for them.
    canvas->Find("Floor")->SetAsFirstSibling();
    auto& overlay = Add<HoleOverlay>("Overlay", {}, {1080, 1920});
    overlay.SetTint({0, 0, 0, 0.5f});
    // The hole reaches from 250 to 350: 300 is seen clearly, 360 through the half black tint.
    // Touches pass through it as well, although the image that marks it lies there.
    overlay.SetHole(&Add<Image>("Hole", {300, 0}, {100, 100}, &overlay.Object()));
    EXPECT_THAT(Seen({300, 0}), Looks(red));
    EXPECT_THAT(Seen({360, 0}), Looks(Color{0.5f, 0, 0}));
    Tap({-300, 0});
    EXPECT_EQ(clicks, 0);
    Tap({300, 0});
    EXPECT_EQ(clicks, 1);
}
}
}
