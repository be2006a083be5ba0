/*
 * Takes windows through their whole life by way of their presenters: loading, opening, clicks,
 * closing, and the failures in between. Present() writes each event of a presenter into the diary
 * as a word, so a test can compare the exact order, while Problems() holds what was logged.
 * Opening returns a task, and the tests step or play frames until it and the animations are
 * through. Other tests cover the waits for opening and closing, with their time limits and
 * cancellation, and presenters whose container is gone.
 */
#include "engine/tasks/time.h"
#include "tests/ui/stage.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
using testing::HasSubstr;

struct Greeting : WindowProperties
{
    std::string text;
};

class TestPresenter : public BaseWindowPresenter<BaseWindow, Greeting>
{
public:
    TestPresenter(UIFrame& frame, std::string id)
        : BaseWindowPresenter(frame, std::move(id))
    {
    }
    // Does nothing unless a test replaces it, for example with a function that throws to make a
    // loaded window fail.
    std::function<void()> initView = [] {};

protected:
    void InitView() override { initView(); }
};

// Has a button of its own.
class Asking : public BaseWindowPresenter<>
{
public:
    Asking(UIFrame& frame, std::vector<std::string>& answers)
        : BaseWindowPresenter(frame, "ComingSoonLevelsPopup")
        , _answers(answers)
    {
    }

protected:
    void InitView() override
    {
        auto& other = *View()->Object().Find("Frame/Buttons/Other");
        other.SetActive(true);
        Listen(other.Require<Button>().Clicked, &Asking::OnOtherClicked);
    }

private:
    void OnOtherClicked() { _answers.push_back("other"); }

    // A reference to the test's own list, which has to live as long as the presenter can still be
    // clicked.
    std::vector<std::string>& _answers;
};

class Windows : public Stage
{
protected:
    // The notes are added under the fixture's address, so a test can take one off an event with
    // Remove(this).
    std::shared_ptr<TestPresenter> Present(std::string id)
    {
        auto presenter = Make<TestPresenter>(*frame, std::move(id));
        Note(presenter->WindowInstantiating, "loading");
        Note(presenter->WindowInstantiated, "loaded");
        Note(presenter->WindowInstantiateFailed, "not loaded");
        Note(presenter->WindowOpening, "opening");
        Note(presenter->WindowOpened, "opened");
        Note(presenter->WindowClosing, "closing");
        Note(presenter->WindowClosed, "closed");
        return presenter;
    }
    static void Open(TestPresenter& presenter)
    {
        // Nobody waits for this task; the second of play that follows lets the window load and
        // finish opening.
        Forget(presenter.InstantiateAndOpenWindowAsync());
        FrameLoop::Play(1);
    }
};

TEST_F(Windows, OpenByTheirIdAndCloseByTheirButtons)
{
    auto presenter = Present("ComingSoonLevelsPopup");
    auto greeting = std::make_shared<Greeting>();
    auto opening = presenter->InstantiateAndOpenWindowAsync(greeting, "PlayButton");
    // No frame has passed yet, so the presenter is already opening but has no view.
    EXPECT_TRUE(presenter->IsWindowOpening() && !presenter->View());
    FrameLoop::Step();
    ASSERT_TRUE(opening.IsSuccessful()) << opening.ErrorMessage();
    EXPECT_TRUE(presenter->IsWindowOpen() && !presenter->IsWindowOpening());
    EXPECT_EQ(presenter->OpeningTrigger(), "PlayButton");
    EXPECT_EQ(presenter->Properties(), greeting);
    // Presenter and view must point to the very greeting that was passed in, not to a copy.
    EXPECT_EQ(presenter->View()->WindowProperties<Greeting>(), greeting.get());
    EXPECT_EQ(presenter->ViewSceneObject().Name(), "ComingSoonLevelsPopup(Clone)");
    FrameLoop::Play(1);
    EXPECT_EQ(Written(), "loading, loaded, opening, opened");
    KeepPicture("coming_soon_levels_popup");

    // Kept to see the object go: the reference has to turn false once the window is destroyed.
    Ref<SceneObject> object = presenter->ViewSceneObject();
    // Begun while the window is open, since a wait on a closed one is over at once.
    auto closed = WaitWindowClosedAsync(*presenter);
    Touch(presenter->View()->CloseButton()->Object());
    // The view counts as closed from the touch on, the presenter not until the way out is over.
    EXPECT_TRUE(presenter->IsWindowOpen() && !presenter->View()->IsWindowOpen()) << "it is on its way out";
    FrameLoop::Play(1);
    EXPECT_EQ(Written(), "closing, closed");
    EXPECT_TRUE(closed.IsSuccessful() && !closed.Result());
    EXPECT_FALSE(presenter->IsWindowOpenOrOpening() || presenter->Properties() || object);
    EXPECT_FALSE(frame->IsScreenRegistered("ComingSoonLevelsPopup"));
    EXPECT_EQ(Problems(), "");
}

TEST_F(Windows, AreShownUntilTheyClose)
{
    auto presenter = Present("PlainWindow");
    CancellationSource patience;
    auto shown = presenter->ShowAsync();
    FrameLoop::Play(1);
    auto lobbyIsFree = WaitAllWindowsClosedAsync(frame, {});
    // A window that is already shown ends the second call at once with false. It neither waits
    // along with the first call nor fails.
    auto again = presenter->ShowAsync(patience.Token());
    ASSERT_TRUE(again.IsSuccessful());
    EXPECT_FALSE(again.Result()) << "it is there already";
    EXPECT_FALSE(shown.IsDone() || lobbyIsFree.IsDone());
    presenter->CloseWindow(true);
    FrameLoop::Play(1);
    ASSERT_TRUE(shown.IsSuccessful() && lobbyIsFree.IsSuccessful());
    EXPECT_TRUE(shown.Result());

    // The window has closed, so the same presenter can show it again. The token has not been
    // cancelled so far and is still good for this call.
    auto abandoned = presenter->ShowAsync(patience.Token());
    FrameLoop::Play(1);
    patience.Cancel();
    EXPECT_TRUE(abandoned.IsCancelled());
    EXPECT_TRUE(presenter->IsWindowOpen()) << "only the wait ends";
}

TEST_F(Windows, AClickCanBeHeldOrVetoed)
{
    auto presenter = Present("ComingSoonLevelsPopup");
    Open(*presenter);
    Disposable hold;
    bool isVetoed = true;
    presenter->ContinueButtonClicked.Add(this,
                                         [&](IDeferredInvocation& click)
                                         {
                                             // The lock keeps the click undecided until it is
                                             // disposed. A vetoed click leaves the window open
                                             // even then. One without a veto also leaves it open
                                             // while the lock is held, and closes it as soon as
                                             // the lock goes.
                                             hold = click.Lock();
                                             if (isVetoed)
                                                 click.Cancel();
                                         });
    Touch(presenter->View()->OkButton()->Object());
    hold.Dispose();
    EXPECT_TRUE(presenter->View()->IsWindowOpen());

    isVetoed = false;
    Touch(presenter->View()->OkButton()->Object());
    EXPECT_TRUE(presenter->View()->IsWindowOpen());
    hold.Dispose();
    EXPECT_FALSE(presenter->View()->IsWindowOpen());
}

TEST_F(Windows, ThatCannotBeShownLeaveNothingBehind)
{
    // An id to open, a part of the error it must give, and the events expected on the way.
    struct Case
    {
        std::string id;
        std::string error;
        std::string events;
    };
    // The first two fail while loading, so they end with "not loaded". PlainWindow does load and
    // fails in InitView, so it is reported as closed, without having been opening or closing.
    for (auto& [id, error, events] :
         {Case{"Nowhere", "Nowhere", "loading, not loaded"},
          Case{"NoWindow", "The template \"NoWindow\" is no velmora::BaseWindow", "loading, not loaded"},
          Case{"PlainWindow", "no greeting", "loading, loaded, closed"}})
    {
        SCOPED_TRACE(id);
        auto presenter = Present(id);
        // Set in all three cases, but the first two never have a view to set up, so their own
        // errors come first.
        presenter->initView = [] { throw std::runtime_error("no greeting"); };
        // Begun before the opening, so it has to learn of the failure; it must end with the same
        // error and not hang.
        auto wait = WaitWindowOpenedAsync(*presenter, CancellationToken());
        auto opening = presenter->TryInstantiateAndOpenWindowAsync();
        FrameLoop::Play(0.1);
        // The Try form reports failure as a result of false and a line in the log, not as a task
        // that failed.
        ASSERT_TRUE(opening.IsSuccessful());
        EXPECT_FALSE(opening.Result());
        EXPECT_THAT(Problems(), HasSubstr(error));
        EXPECT_EQ(Written(), events);
        ASSERT_TRUE(wait.IsFaulted()) << "nobody waits for ever";
        EXPECT_THAT(wait.ErrorMessage(), HasSubstr(error));
        EXPECT_FALSE(presenter->IsWindowOpenOrOpening() || frame->IsScreenRegistered(id));
        EXPECT_EQ(frame->Object().GetInChildren<WindowController>(true), nullptr);
        EXPECT_EQ(scene.Roots().size(), 2) << "the camera and the frame";
    }
}

TEST_F(Windows, ComeAndGoWhoeverFailsToHearOfIt)
{
    auto presenter = Make<TestPresenter>(*frame, "ComingSoonLevelsPopup");
    // Each event here gets a listener that throws. The presenter must log this and carry on, or
    // the window would be stuck halfway through opening or closing.
    for (auto* event : {&presenter->WindowInstantiating, &presenter->WindowInstantiated, &presenter->WindowOpening,
                        &presenter->WindowOpened, &presenter->WindowClosing, &presenter->WindowClosed})
        event->Add(this, [] { throw std::runtime_error("a faulty listener"); });
    // The second round shows that the first left the presenter fit to open again.
    for (int i = 0; i < 2; i++)
    {
        Open(*presenter);
        ASSERT_TRUE(presenter->IsWindowOpen());
        Touch(presenter->View()->CloseButton()->Object());
        FrameLoop::Play(1);
        EXPECT_FALSE(presenter->IsWindowOpenOrOpening() || frame->IsScreenRegistered("ComingSoonLevelsPopup"));
    }
    EXPECT_THAT(Problems(), HasSubstr("ComingSoonLevelsPopup: a faulty listener"));
}

TEST_F(Windows, ASecondOpeningIsRefusedAndACancelledOneCanBeRepeated)
{
    auto presenter = Present("PlainWindow");
    CancellationSource source;
    auto first = presenter->TryInstantiateAndOpenWindowAsync(nullptr, {}, source.Token());
    // The refusal is there at once, without a frame, and leaves the first opening untouched.
    EXPECT_FALSE(presenter->TryInstantiateAndOpenWindowAsync().Result());
    EXPECT_THAT(Problems(), HasSubstr("BaseWindow is opening"));
    source.Cancel();
    // Cancelling is no error: the result is false and nothing is logged, though the window is
    // still noted as not loaded.
    EXPECT_FALSE(first.Result());
    EXPECT_EQ(Problems(), "");
    EXPECT_EQ(Written(), "loading, not loaded");

    Open(*presenter);
    EXPECT_EQ(Written(), "loading, loaded, opening, opened");
    // The right side of the || runs only if the left is false, so both refusals are tried, and
    // both messages are expected in the log.
    EXPECT_FALSE(presenter->TryOpenWindow() || presenter->TryChangeWindowId("Other"));
    EXPECT_THAT(Problems(), testing::AllOf(HasSubstr("BaseWindow already open\n"),
                                           HasSubstr("already open. WindowId can not be changed right now")));
    // With false the window closes before a frame has passed. The second call finds no view: it is
    // logged and must not raise the closing events again.
    presenter->CloseWindow(false);
    presenter->CloseWindow(false);
    EXPECT_EQ(Written(), "closing, closed");
    EXPECT_THAT(Problems(), HasSubstr("View is null"));
    // With the window gone the id may change, which was refused while it was open.
    EXPECT_TRUE(presenter->TryChangeWindowId("Other"));
}

TEST_F(Windows, CanBeOpenedAgainByWhoeverHearsThatTheyClosed)
{
    auto presenter = Present("PlainWindow");
    Open(*presenter);
    presenter->WindowClosed.Add(&presenter,
                                [&]
                                {
                                    // Comes off before opening again, or the window would reopen
                                    // each time it closed.
                                    presenter->WindowClosed.Remove(&presenter);
                                    Forget(presenter->InstantiateAndOpenWindowAsync());
                                });
    Written();
    // The frame closes it, not the presenter, so there is no "closing". The note on WindowClosed
    // was added before the test's listener, so "closed" is written before the new "loading".
    frame->CloseWindow("PlainWindow");
    FrameLoop::Play(0.1);
    EXPECT_EQ(Written(), "closed, loading, loaded, opening, opened") << "the frame closed it by itself";
    EXPECT_TRUE(presenter->View()->IsWindowOpen());
    EXPECT_EQ(Problems(), "");
}

TEST_F(Windows, KeepWorkingWhenTheSceneTheyWereOpenedFromEnds)
{
    auto container = Container::Create("Level");
    container->BindInstance(Ref(frame));
    container->Bind<Asking>();
    std::vector<std::string> answers;
    container->BindInstance(std::ref(answers));
    // The test keeps no pointer to this presenter. The open window has to keep it alive and
    // listening when the container is disposed and then let go.
    Forget(container->Resolve<Asking>().InstantiateAndOpenWindowAsync());
    FrameLoop::Play(1);
    container->Dispose();
    // The view is found through the frame, since the test has no presenter to ask.
    auto* view = dynamic_cast<BaseWindow*>(frame->FindScreen("ComingSoonLevelsPopup"));
    ASSERT_TRUE(view);
    Touch(*view->Object().Find("Frame/Buttons/Other"));
    EXPECT_THAT(answers, testing::ElementsAre("other"));
    container.reset();
    Touch(view->OkButton()->Object());
    FrameLoop::Play(1);
    EXPECT_FALSE(frame->FindScreen("ComingSoonLevelsPopup"));
    EXPECT_EQ(Problems(), "");
}

TEST_F(Windows, WaitsEndInTimeAndLeaveNoListener)
{
    auto presenter = Present("PlainWindow");
    EXPECT_TRUE(WaitWindowClosedAsync(*presenter).IsSuccessful()) << "it isn't open";
    // Nobody opens the window, so half a second of play goes past the limit of 0.3.
    auto late = WaitWindowOpenedAsync(*presenter, 0.3);
    FrameLoop::Play(0.5);
    EXPECT_THROW(late.Result(), TimedOut);

    Open(*presenter);
    // An open window ends this wait at once with its view, before a frame passes.
    EXPECT_EQ(WaitWindowOpenedAsync(*presenter, 1).Result(), presenter->View());
    // The limits must run out although the game's time stands still.
    Time::Scale = 0;
    auto untilClosed = WaitWindowClosedAsync(*presenter, 0.3);
    auto nextOpening = WaitWindowOpenedAsync(*presenter->View(), 0.3);
    FrameLoop::Play(0.5);
    Time::Scale = 1;
    // Running out of time cancels a wait for closing, while a wait for opening throws TimedOut.
    EXPECT_TRUE(untilClosed.IsCancelled());
    EXPECT_THROW(nextOpening.Result(), TimedOut) << "a view's wait is for the next time";
    diary.clear();
    // Once the fixture's own note is off, a listener still there would be one that a wait left
    // behind.
    presenter->WindowClosed.Remove(this);
    EXPECT_FALSE(presenter->WindowClosed.HasListeners());
}

TEST_F(Windows, OfTheSceneAreOpenedAndWaitedForInOne)
{
    class Plain : public BaseWindowPresenter<>
    {
    public:
        explicit Plain(UIFrame& frame)
            : BaseWindowPresenter(frame, "PlainWindow")
        {
        }
    };
    auto presenter = Make<Plain>(*frame);
    // The wait must end even though nothing could be opened: the task succeeds and the trouble is
    // in the log.
    EXPECT_TRUE(TryOpenWindowAndWaitForCloseAsync(*presenter).IsSuccessful());
    EXPECT_THAT(Problems(), HasSubstr("There is no velmora::BaseWindow")) << "nobody has registered it";

    auto& screen = Instantiate("PlainWindow").Require<BaseWindow>();
    // This window is made by the test and registered with the frame, so the presenter finds it
    // there instead of loading it.
    frame->RegisterScreen("PlainWindow", screen);
    // The second round shows that the registered window outlasts its closing and can be opened
    // again.
    for (int round = 0; round < 2; round++)
    {
        auto wait = TryOpenWindowAndWaitForCloseAsync(*presenter);
        FrameLoop::Play(0.1);
        EXPECT_TRUE(presenter->IsWindowOpen() && !wait.IsDone());
        presenter->CloseWindow(true);
        FrameLoop::Step();
        EXPECT_TRUE(wait.IsSuccessful() && !presenter->IsWindowOpen());
    }
    EXPECT_EQ(Problems(), "");
}
}
}
