/*
 * Tests how a UIFrame opens, closes and stacks windows and panels. The fixture builds the frame
 * from its template and registers screens that write what they are told into one log. Transitions
 * don't run by themselves: a Motion keeps the callback it is given, and the test calls it to end
 * the way in or out, or leaves it hanging to see what a half-finished screen does. Objects
 * destroyed along the way go when ObjectLoop::DestroyPending is called.
 */
#include "engine/base/log.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/screens/panel_layer.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "engine/tasks/time.h"
#include "engine/visuals/camera.h"
#include "tests/engine/author.h"
#include "tests/engine/test_window.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
std::string Log;
std::string Written()
{
    return std::exchange(Log, "");
}

// Moves until the test says that it is done.
class Motion : public ScreenTransition
{
public:
    // Each new start replaces the kept callback. A test that wants to call an outdated one has to
    // copy it first.
    void Animate(SceneObject&, std::function<void()> callWhenFinished) override { finish = callWhenFinished; }
    // Doesn't call finish, so a "+" or "-" after "stopped" comes from the screen and not from
    // here.
    void Stop(SceneObject&) override { Log += "stopped "; }
    std::function<void()> finish;
};
const RegisterComponent<Motion> MotionRegistered;

struct Wish : WindowProperties
{
    std::string text;
};

// Writes the same words for windows and panels, so one log format serves both.
template <class Base>
class Diary : public Base
{
protected:
    void AddListeners() override { Log += "listens "; }
    void RemoveListeners() override { Log += "ends "; }
    void WhileHiding() override { Log += "hides "; }
    void OnPropertiesSet() override
    {
        // The cast gives null both when no properties were given and when they are of another
        // kind; either way the log says "shows ". The base depends on the template parameter, so
        // its members are reached through this->.
        auto* wish = dynamic_cast<Wish*>(this->GivenProperties().get());
        if (wish && wish->text == "impossible")
            throw std::runtime_error("can't show that");
        Log += wish ? wish->text + " " : "shows ";
    }
};
struct Popup : Diary<WindowController>
{
    // Takes over the fields of the base, which lets Author set "popup" and the transitions on this
    // type.
    static void Describe(Fields<Popup>& fields) { fields.Of<WindowController>(); }
};
struct Bar : Diary<PanelController>
{
    static void Describe(Fields<Bar>& fields) { fields.Of<PanelController>(); }
};
const RegisterComponent<Popup> PopupRegistered;
const RegisterComponent<Bar> BarRegistered;

class Screens : public testing::Test
{
protected:
    Screens()
    {
        Log.clear();
        SetAssetsFolder(VELMORA_ASSETS);
        scene.Run();
        SceneObject::Create("Camera", scene).Add<Camera>();
        frame = &Instantiate("UIFrame").Require<UIFrame>();
    }
    // Ends what a test destroyed last while the fixture's scene still exists, as this body runs
    // before the members go.
    ~Screens() override { ObjectLoop::DestroyPending(); }

    // Makes a screen, hands it to the frame and logs the end of its ways as "id+ " and "id- ".
    // Objects are called "id(Clone)", which is what the stacking test sees. A moving screen gets
    // two motions, and in and out point to those of the last one registered so.
    template <class T>
    T& Register(const std::string& id, bool isMoving = false)
    {
        auto& object = SceneObject::Create(id + "(Clone)", scene);
        object.SetPlacement({});
        auto& screen = object.Add<T>();
        if (isMoving)
        {
            in = &object.Add<Motion>();
            // The way out sits on a child because the fields are given objects, and each of the
            // two must lead to its own motion.
            out = &SceneObject::Create("Out", &object).Add<Motion>();
            Author(screen, {{"inTransition", &object}, {"outTransition", &out->Object()}});
        }
        frame->RegisterScreen(id, screen);
        screen.InTransitionFinished.Add(&screen, [id] { Log += id + "+ "; });
        screen.OutTransitionFinished.Add(&screen, [id] { Log += id + "- "; });
        return screen;
    }
    // Registering puts a screen below the layer it belongs to, so the parent's name tells the
    // layer.
    std::string Layer(const ScreenController& screen) { return screen.Object().Parent()->Name(); }

    Scene scene{"Screens"};
    UIFrame* frame;
    Motion* in = nullptr;
    Motion* out = nullptr;
};

TEST_F(Screens, AWindowComesAndGoesWithItsTransitions)
{
    auto& popup = Register<Popup>("Popup", true);
    EXPECT_FALSE(popup.Object().IsActive());
    auto wish = std::make_shared<Wish>();
    wish->text = "hello";
    frame->OpenWindow("Popup", wish);
    // Listeners are added at the first opening and before the properties arrive. "Popup+ " is
    // missing until the motion reports its end.
    EXPECT_EQ(Written(), "listens hello ");
    EXPECT_TRUE(popup.IsVisible());
    EXPECT_TRUE(popup.Object().IsActive());
    in->finish();
    EXPECT_EQ(Written(), "Popup+ ");

    frame->CloseWindow("Popup");
    // Closing again while it is closing must neither hide it twice nor start a second way out.
    frame->CloseWindow("Popup");
    EXPECT_EQ(Written(), "hides ");
    // It counts as hidden at once, but its object stays active until the way out is finished. A
    // second finish after that is ignored.
    EXPECT_FALSE(popup.IsVisible());
    EXPECT_TRUE(popup.Object().IsActive());
    out->finish();
    out->finish();
    EXPECT_EQ(Written(), "Popup- ");
    EXPECT_FALSE(popup.Object().IsActive());

    frame->OpenWindow("Popup");
    in->finish();
    frame->CloseWindow("Popup", false);
    // No "listens" this time: the listeners stay on while it is closed and are removed once, when
    // it is destroyed. Closing without animation reports "Popup- " within the call.
    EXPECT_EQ(Written(), "shows Popup+ hides Popup- ");
    popup.Object().Destroy();
    ObjectLoop::DestroyPending();
    EXPECT_EQ(Written(), "ends ");
    EXPECT_FALSE(frame->IsScreenRegistered("Popup"));
}

TEST_F(Screens, AWayCutShortIsReportedToo)
{
    Register<Popup>("Popup", true);
    frame->OpenWindow("Popup");
    // Keeps the callback of the way in, to be called after that way was stopped.
    auto late = in->finish;
    Written();
    frame->CloseWindow("Popup");
    // Closing during the way in stops the motion, reports the way in as finished and only then
    // hides. Whoever waits for "+" gets it although the motion never came to its end.
    EXPECT_EQ(Written(), "stopped Popup+ hides ");
    late();
    EXPECT_EQ(Written(), "") << "what was stopped has no say any more";
    frame->OpenWindow("Popup");
    EXPECT_EQ(Written(), "stopped Popup- shows ");
    frame->HideAll(false);
    EXPECT_EQ(Written(), "stopped Popup+ hides Popup- ");
}

TEST_F(Screens, WindowsOverlapAndTheLastIsTheCurrent)
{
    auto& first = Register<Popup>("First", true);
    auto& second = Register<Popup>("Second");
    auto& page = Register<Popup>("Page");
    // The only one of the three that is no popup, so no backdrop belongs behind it.
    Author(page, R"({"popup": false})");
    auto& windows = frame->Windows();
    auto& backdrop = *windows.Object().Find("Backdrop");
    // Names the active children of the window layer in sibling order, which shows where the
    // backdrop stands.
    auto order = [&]
    {
        std::vector<std::string> names;
        for (auto* child : windows.Object().Children())
            if (child->IsActive())
                names.push_back(child->Name());
        return names;
    };
    using testing::ElementsAre;

    frame->OpenWindow("Page");
    EXPECT_THAT(order(), ElementsAre("Page(Clone)"));
    frame->OpenWindow("First");
    frame->OpenWindow("Second");
    // The backdrop lies directly before the current popup in the list. Opening First again moves
    // it to the end, and the backdrop with it.
    EXPECT_THAT(order(), ElementsAre("Page(Clone)", "First(Clone)", "Backdrop", "Second(Clone)"));
    EXPECT_EQ(windows.CurrentWindow(), &second);
    frame->OpenWindow("First");
    EXPECT_THAT(order(), ElementsAre("Page(Clone)", "Second(Clone)", "Backdrop", "First(Clone)"));

    // The way out of First is never finished here, so it stays active without being the current
    // window.
    frame->CloseCurrentWindow();
    EXPECT_EQ(windows.CurrentWindow(), &second) << "although the other is still on its way out";
    EXPECT_TRUE(first.Object().IsActive());
    second.Object().Destroy();
    ObjectLoop::DestroyPending();
    EXPECT_EQ(windows.CurrentWindow(), &page);

    // A long step of real time lets the backdrop finish fading in a single update once no popup is
    // current.
    Time::RealDelta = 1;
    ObjectLoop::RunUpdates();
    EXPECT_FALSE(backdrop.IsActive());
    EXPECT_EQ(frame->Object().GetInChildren<WindowController>(), &page);

    frame->OpenWindow("First");
    ObjectLoop::RunUpdates();
    // The update before let the backdrop come up in full. After HideAll(false) a step of 0.01 is
    // far too short for a fade, so it has to vanish at once.
    frame->HideAll(false);
    Time::RealDelta = 0.01f;
    ObjectLoop::RunUpdates();
    EXPECT_FALSE(backdrop.IsActive()) << "a new scene doesn't begin in the dark";
}

TEST_F(Screens, PanelsLieWhereTheirPrioritySays)
{
    auto& coins = Register<Bar>("Coins");
    frame->ShowPanel("Coins");
    EXPECT_EQ(Layer(coins), "Panels");
    // Showing a panel that is already shown applies the new properties and moves it to the layer
    // of its priority, without hiding it in between.
    frame->ShowPanel("Coins", std::make_shared<PanelProperties>(PanelPriority::Tutorial));
    EXPECT_EQ(Layer(coins), "TutorialPanels");
    EXPECT_EQ(Written(), "listens shows Coins+ shows Coins+ ");
    // Panels never become the current window.
    EXPECT_EQ(frame->Windows().CurrentWindow(), nullptr);
    frame->HidePanel("Coins");
    frame->HidePanel("Coins");
    EXPECT_EQ(Written(), "hides Coins- ");
}

TEST_F(Screens, AllAreHiddenWhoeverFailsToHearOfIt)
{
    std::vector<ScreenController*> screens{&Register<Popup>("First"), &Register<Popup>("Second"),
                                           &Register<Bar>("Bar")};
    // These listeners come on top of those that Register added. Opening isn't wrapped in a check
    // for exceptions, so a throw from "+" must not reach the caller either, and HideAll has to go
    // on to the next screen after each failure.
    for (auto* screen : screens)
    {
        screen->InTransitionFinished.Add(this, [] { throw std::runtime_error("a faulty listener"); });
        screen->OutTransitionFinished.Add(this, [] { throw std::runtime_error("a faulty listener"); });
    }
    frame->OpenWindow("First");
    frame->OpenWindow("Second");
    frame->ShowPanel("Bar");
    frame->HideAll();
    for (auto* screen : screens)
        EXPECT_FALSE(screen->Object().IsActive()) << screen->ScreenId();
}

TEST_F(Screens, NothingStaysHalfOpen)
{
    auto& popup = Register<Popup>("Popup", true);
    auto wish = std::make_shared<Wish>();
    wish->text = "impossible";
    // The exception reaches the caller, but by then the screen is put away again: no "hides", as
    // it was never shown, yet "Popup- " is reported.
    EXPECT_THROW(frame->OpenWindow("Popup", wish), std::runtime_error);
    EXPECT_EQ(Written(), "listens Popup- ") << "who waits for it to close needn't wait for ever";
    EXPECT_FALSE(popup.Object().IsActive());
    EXPECT_EQ(frame->Windows().CurrentWindow(), nullptr);

    std::string errors;
    // Joins the messages without anything between them, so the expected text runs on. "Popup" is
    // known, but as a window, and so is no panel.
    LogListener listener([&](Severity, std::string_view line) { errors += line; });
    frame->OpenWindow("Nonsense");
    frame->ShowPanel("Popup");
    EXPECT_EQ(errors, "There is no window \"Nonsense\"There is no panel \"Popup\"");

    // A screen that was never shown goes without a word.
    auto& sleeper = SceneObject::Create("Sleeper", scene);
    // Hidden before the component is added, so the screen never wakes, and the frame has to drop
    // it all the same when it is destroyed.
    sleeper.SetActive(false);
    frame->RegisterScreen("Sleeper", sleeper.Add<Popup>());
    sleeper.Destroy();
    ObjectLoop::DestroyPending();
    EXPECT_FALSE(frame->IsScreenRegistered("Sleeper"));
    frame->HideAll();

    // Who hears that it is gone may put it away, although somebody is just showing it again.
    frame->OpenWindow("Popup");
    // The way out is left unfinished, so opening again cuts it short and reports "-" from inside
    // OpenWindow. The listener unregisters the screen at that point, and the opening must then
    // stop instead of showing it.
    frame->CloseWindow("Popup");
    popup.OutTransitionFinished.Add(frame, [&] { frame->UnregisterScreen("Popup", popup); });
    frame->OpenWindow("Popup");
    EXPECT_FALSE(popup.Object().IsActive());
    EXPECT_EQ(frame->Windows().CurrentWindow(), nullptr);
}
}
}
