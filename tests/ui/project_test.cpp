#include "engine/outside/files.h"
#include "engine/outside/session.h"
#include "engine/scene/scene_manager.h"
#include "engine/widgets/canvas_group.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "tests/engine/temporary_folder.h"
#include "tests/ui/stage.h"
#include "ui/canvas/fade_effect.h"
#include "ui/frame/ui_frame_darken_background.h"
#include "ui/frame/ui_frame_extensions.h"
#include "ui/frame/ui_frame_window_presenters.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
struct Bell
{
    Event<> Rang;
};

class ComingSoonPresenter : public BaseWindowPresenter<>
{
public:
    ComingSoonPresenter(UIFrame& frame, Bell& bell)
        : BaseWindowPresenter(frame, "ComingSoonLevelsPopup")
        , _bell(bell)
    {
    }
    int heard = 0;

protected:
    void InitView() override { Listen(_bell.Rang, &ComingSoonPresenter::OnRang); }

private:
    void OnRang() { heard++; }

    Bell& _bell;
};

// What a feature does with a popup.
class Hall : public IInitializable
{
public:
    Hall(Scene& scene, ComingSoonPresenter& comingSoon, CancellationToken token)
        : _scene(scene)
        , _comingSoon(comingSoon)
        , _token(token)
    {
    }
    void Initialize() override { _scene.Find("Canvas/Play")->Require<Button>().Clicked.Add(this, &Hall::OnPlay); }
    int seen = 0;

private:
    void OnPlay() { Forget(ShowAsync()); }
    Task<> ShowAsync()
    {
        co_await _comingSoon.InstantiateAndOpenWindowAsync();
        co_await WaitWindowClosedAsync(_comingSoon, _token);
        seen++;
    }

    Scene& _scene;
    ComingSoonPresenter& _comingSoon;
    CancellationToken _token;
};

class HallInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<Bell>();
        container.Bind<ComingSoonPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<Hall>().As<IInitializable>().AsSelf();
    }
};
const RegisterNamed<IInstaller, HallInstaller> Registered;

class Project : public ScreenTest
{
protected:
    Project()
    {
        SetDataFolder(data.Path());
        SceneManager::Installing.Add(this,
                                     [this](const std::string&, Container& container)
                                     {
                                         (container.Parent() ? hall : project) = &container;
                                         if (container.Parent())
                                             return;
                                         container.BindInstance(std::ref(session));
                                         container.Bind<InMemoryPlayerPrefsRepository>().As<IPlayerPrefsRepository>();
                                     });
        SceneManager::OpenProject();
        Enter();
        Problems(); // a development build warns that it is one
    }
    ~Project() override
    {
        SceneManager::CloseAll();
        SceneManager::Installing.Remove(this);
        Tweens::KillAll();
        Waits::CancelAll();
    }
    void Enter()
    {
        auto load = SceneManager::LoadScene("Hall");
        FrameLoop::Play(0.1);
        load.Done().Result();
    }

    TemporaryFolder data;
    Session session{data.Path() / "sessions"};
    std::vector<IUIFrameWindowPresenter*> left; // not known any more
    Container* project = nullptr;
    Container* hall = nullptr;
};

TEST_F(Project, APlayerOpensAWindowAndClosesIt)
{
    auto& frame = project->Resolve<UIFrame>();
    auto& play = *Scene::Newest().Find("Canvas/Play");
    Touch(play);
    FrameLoop::Play(1);
    KeepPicture("hall");
    auto* window = GetWindow<BaseWindow>(frame);
    ASSERT_TRUE(window);
    EXPECT_EQ(window->Object().Parent(), &GetWindowLayer(frame).Object());
    Touch(play);
    EXPECT_EQ(Problems(), "") << "the popup covers the button";
    Touch(window->OkButton()->Object());
    FrameLoop::Play(1);
    EXPECT_FALSE(GetWindow<BaseWindow>(frame));
    EXPECT_EQ(hall->Resolve<Hall>().seen, 1);
    EXPECT_EQ(Problems(), "");
}

TEST_F(Project, ScenesHoldTheirScreensAndPresentersOnlyWhileTheyLast)
{
    auto& frame = project->Resolve<UIFrame>();
    auto& presenters = project->Resolve<UIFrameWindowPresentersRepository>();
    presenters.PresenterUnRegistered.Add(&left, [&](IUIFrameWindowPresenter& one) { left.push_back(&one); });
    for (int round = 0; round < 2; round++)
    {
        IUIFrameWindowPresenter* comingSoon = &hall->Resolve<ComingSoonPresenter>();
        EXPECT_TRUE(presenters.IsRegistered(*comingSoon));
        EXPECT_EQ(frame.FindScreen("PlainWindow")->Object().Name(), "PlainWindow(Clone)");
        EXPECT_FALSE(frame.FindScreen("Badge1")->Object().IsActive());
        left.clear();
        Enter();
        EXPECT_THAT(left, testing::ElementsAre(comingSoon));
    }
    EXPECT_EQ(frame.Object().GetAllInChildren<BasePanel>(true).size(), 1);
    EXPECT_EQ(Problems(), "");
}

TEST_F(Project, ASceneIsForgottenWhoseWindowsListenedToItsModels)
{
    auto& presenter = hall->Resolve<ComingSoonPresenter>();
    auto& bell = hall->Resolve<Bell>();
    auto home = FindLife(&presenter)->home;
    Forget(presenter.InstantiateAndOpenWindowAsync());
    FrameLoop::Play(1);
    bell.Rang();
    presenter.CloseWindow(false);
    FrameLoop::Play(1);
    bell.Rang();
    EXPECT_EQ(presenter.heard, 1);
    Forget(presenter.InstantiateAndOpenWindowAsync());
    FrameLoop::Play(1);
    presenter.CloseWindow(false);
    FrameLoop::Play(1);
    Enter();
    FrameLoop::Play(1);
    EXPECT_TRUE(home.expired());
    EXPECT_EQ(Problems(), "");
}

// It has no place in the frame yet: there it would be drawn a hundred times as large.
TEST_F(Project, NobodySeesAWindowThatComesWhileTheSceneChanges)
{
    Bell bell;
    auto ofNoScene = Make<ComingSoonPresenter>(project->Resolve<UIFrame>(), bell);
    auto load = SceneManager::LoadScene("Hall");
    Forget(hall->Resolve<ComingSoonPresenter>().InstantiateAndOpenWindowAsync());
    int waited = 0, seen = 0;
    auto look = [&]
    {
        for (auto* scene : Scene::All())
            for (auto* root : scene->Roots())
                if (root->Get<BaseWindow>())
                    waited++, seen += root->IsActive();
    };
    FrameLoop::Drawing.Add(&look, look);
    for (int i = 0; i < 6; i++, FrameLoop::Step())
        if (!ofNoScene->IsWindowOpenOrOpening())
            Forget(ofNoScene->InstantiateAndOpenWindowAsync());
    FrameLoop::Drawing.Remove(&look);
    EXPECT_GT(waited, 0) << "it came too late to tell";
    EXPECT_EQ(seen, 0);
    EXPECT_TRUE(load.Done().IsSuccessful());
    EXPECT_TRUE(ofNoScene->IsWindowOpen()) << "a missing network is told in the next one";
    EXPECT_EQ(Problems(), "");
}

TEST_F(Project, ASignTellsThatWindowsAreOnTheirWay)
{
    // Loads for as long as the test wants.
    class Slow : public BaseWindowPresenter<>
    {
    public:
        explicit Slow(UIFrame& frame)
            : BaseWindowPresenter(frame, "PlainWindow")
        {
        }
        CompletionSource<> more;

    protected:
        Task<> InstantiateAssets(CancellationToken token, ScreenLoad load) override
        {
            co_await BaseWindowPresenter::InstantiateAssets(token, load);
            co_await WaitFor(more.Task(), token);
        }
    };
    auto& frame = project->Resolve<UIFrame>();
    auto& presenters = project->Resolve<UIFrameWindowPresentersRepository>();
    auto& sign = *frame.Object().Find("WindowInstantiateLoading");
    frame.UnregisterScreen("PlainWindow", *frame.FindScreen("PlainWindow"));
    std::vector<std::shared_ptr<Slow>> windows;
    CancellationSource source;
    for (int i = 0; i < 3; i++)
    {
        windows.push_back(Make<Slow>(frame));
        presenters.Register(*windows.back());
        EXPECT_EQ(sign.IsActive(), i > 0);
        Forget(windows.back()->TryInstantiateAndOpenWindowAsync(nullptr, {}, source.Token()));
    }
    FrameLoop::Play(0.2);
    EXPECT_EQ(sign.Require<CanvasGroup>().Alpha(), 0) << "most windows are quicker";
    FrameLoop::Play(1);
    KeepPicture("loading_sign");
    EXPECT_EQ(sign.Require<CanvasGroup>().Alpha(), 1);
    windows[0]->more.SetResult();
    presenters.UnRegister(*windows[1]);
    EXPECT_TRUE(sign.IsActive());
    source.Cancel();
    EXPECT_FALSE(sign.IsActive());
    EXPECT_EQ(Problems(), "");
}

TEST_F(Project, TheScreenFadesToBlackAndBack)
{
    auto& fade = project->Resolve<FadeEffectPresenter>();
    auto& image = project->Resolve<FadeEffectView>().FillImage();
    auto black = fade.FadeInAsync();
    FrameLoop::Play(0.1);
    EXPECT_TRUE(image.Alpha() > 0 && image.Alpha() < 0.3f) << "slowly at first";
    FrameLoop::Play(0.3);
    EXPECT_TRUE(black.IsSuccessful() && image.Tint() == Color(0, 0, 0, 1));
    Forget(fade.FadeOutAsync());
    FrameLoop::Play(0.4);
    EXPECT_EQ(image.Alpha(), 0);

    auto& background = project->Resolve<UIFrameDarkenBackground>();
    float usual = background.Intensity();
    background.SetIntensity(0.2f);
    EXPECT_FLOAT_EQ(background.Intensity(), 0.2f);
    background.ResetIntensity();
    EXPECT_EQ(background.Intensity(), usual);
}
}
}
