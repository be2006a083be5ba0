/*
 * Shows tutorial overlays on a test stage and checks which touches get through them, how they look
 * and when they go away. The fixture adds buttons that share one click counter, and opens a lobby
 * lesson that writes "dark" into the diary when its tint is touched. Each touch can therefore be
 * told apart by what it left behind: a click, a word or both.
 */
#include "tests/ui/stage.h"
#include "tutorials/animation_framework_base_tutorial_view.h"
#include "tutorials/tutorial_view.h"
#include "ui/canvas/canvas_camera_assigner.h"

#include <filesystem>

namespace velmora
{
namespace
{
// The dark with a hole, over a lobby's worth of buttons.
class Overlay : public Stage
{
protected:
    SceneObject& AddButton(Vec2 at, Vec2 size)
    {
        auto& button = Instantiate("PrimaryButton", frame->Object().Find("Panels"));
        button.SetAnchoredPosition(at);
        button.SetSize(size);
        button.Require<Button>().Clicked.Add(this, [this] { clicks++; });
        return button;
    }
    TutorialView& Open()
    {
        auto& view = Instantiate("LobbyLesson", frame->Object().Find("TutorialPanels")).Require<TutorialView>();
        Note(view.OnTintClicked, "dark");
        return view;
    }

    int clicks = 0;
};

TEST_F(Overlay, StaysOnWhatItShowsAndLetsOnlyThatBeTouched)
{
    struct Place
    {
        const char* picture;
        Vec2 at, size;
    };
    // This button stays through all four rounds, outside the hole, to show that the dark covers
    // it.
    auto& other = AddButton({0, 200}, {300, 120});
    for (auto& [picture, at, size] : {Place{"overlay_low", {110, -780}, {520, 190}},
                                      {"overlay_corner", {-410, -760}, {200, 200}},
                                      {"overlay_right", {430, -100}, {160, 160}},
                                      {"overlay_high", {-200, 840}, {400, 110}}})
    {
        auto& target = AddButton({0, 0}, size);
        auto& view = Open();
        view.PointAt(target);
        view.SetMessageText("Spend your stars to bring\nthe town back to life!");
        // The target moves after PointAt, so the hole must be placed by where the target is when
        // the view is shown, not by where it was when it was named.
        target.SetAnchoredPosition(at); // before it is first shown
        Forget(view.ShowAsync());
        EXPECT_TRUE(view.IsHidden());
        FrameLoop::Play(0.5);
        EXPECT_FALSE(view.IsHidden());
        KeepPicture(picture);
        Touch(target);
        // exchange sets the counter back to 0, so the touch on the other button below starts from
        // nothing and any click it made would show.
        EXPECT_EQ(std::exchange(clicks, 0), 1) << picture;
        EXPECT_EQ(Written(), "");
        Touch(other);
        EXPECT_EQ(clicks, 0) << picture;
        EXPECT_EQ(Written(), "dark");
        view.Object().Destroy();
        target.Destroy();
        FrameLoop::Step();
    }
    EXPECT_EQ(Problems(), "");
}

// Who plays on beneath a hint isn't held up by it.
TEST_F(Overlay, ALevelsHintTakesNoTouches)
{
    auto& target = AddButton({0, -400}, {300, 120});
    auto container = Container::Create("Level");
    // The level's lesson is made with this container, in which the main camera can be found under
    // its id. Its hole is given as a point in the world and needs a camera to become a place on
    // the screen.
    container->BindInstance(Ref<Camera>(Camera::Main())).Id(CameraConfig::MainCameraId);
    auto& view = Instantiate("LevelLesson", nullptr, container.get()).Require<AnimationFrameworkBaseTutorialView>();
    view.SetCutOutPosition({0, 2}, *Camera::Main());
    view.SetMessageText("Match three of a colour!");
    Forget(view.ShowAsync());
    FrameLoop::Play(0.5);
    KeepPicture("overlay_level");
    Touch(target);
    EXPECT_EQ(clicks, 1);
}

// Every lesson as it is shown, also those that no level and no tutorial uses at present: build/lessons.
TEST_F(Overlay, EveryLessonCanBeShown)
{
    auto container = Container::Create("Level");
    container->BindInstance(Ref<Camera>(Camera::Main())).Id(CameraConfig::MainCameraId);
    std::filesystem::create_directories(std::filesystem::path(VELMORA_TESTS).parent_path() / "build" / "lessons");
    for (auto& file : std::filesystem::directory_iterator(VELMORA_ASSETS "/templates/ui/tutorials"))
    {
        auto name = file.path().stem().string();
        auto& lesson = Instantiate(name, frame->Object().Find("TutorialPanels"), container.get());
        // A template without this view is still pictured and its labels are still counted; it just
        // has no hole to place and nothing to show.
        if (auto* view = lesson.Get<BaseTutorialView>())
        {
            view->SetCutOutPosition({0, -5.4f}, *Camera::Main());
            Forget(view->ShowAsync());
        }
        FrameLoop::Play(0.5);
        KeepPicture("lessons/" + name);
        // One line break makes two lines, which is the most a label may have: "a\nb" passes,
        // "a\nb\nc" counts 2 and fails.
        for (auto* label : lesson.GetAllInChildren<Label>())
            EXPECT_LE(std::ranges::count(label->Text(), '\n'), 1) << name << " says too much";
        lesson.Destroy();
        FrameLoop::Step();
    }
    EXPECT_EQ(Problems(), "");
}

TEST_F(Overlay, GoesWithWhatItShows)
{
    auto hidden = [](SceneObject& target) { target.SetActive(false); };
    auto gone = [](SceneObject& target) { target.Destroy(); };
    for (std::function<void(SceneObject&)> end : {std::function<void(SceneObject&)>(hidden), {gone}})
    {
        auto& target = AddButton({0, 0}, {300, 120});
        // A Ref and not a plain reference, because the view is destroyed during the test and the
        // Ref can then be asked whether it is still there.
        Ref<SceneObject> view = Open().Object();
        view->Require<TutorialView>().PointAt(target);
        // This task isn't completed in the loop, so the only thing that can end the lesson is the
        // target being hidden or destroyed.
        CompletionSource<> pressed;
        auto shown = ShowUntilAsync(view->Require<TutorialView>(), pressed.Task(), {});
        FrameLoop::Play(1);
        EXPECT_FALSE(shown.IsDone());
        end(target);
        FrameLoop::Play(1);
        EXPECT_TRUE(shown.IsSuccessful());
        EXPECT_FALSE(view);
    }
    // Nor does an error leave anybody in the dark.
    Ref<SceneObject> view = Open().Object();
    CompletionSource<> pressed;
    auto shown = ShowUntilAsync(view->Require<TutorialView>(), pressed.Task(), {});
    // The awaited task fails instead of finishing. Its error must reach the caller, and the view
    // must be gone all the same.
    pressed.SetError(std::make_exception_ptr(std::runtime_error("no window")));
    FrameLoop::Step();
    EXPECT_EQ(shown.ErrorMessage(), "no window");
    EXPECT_FALSE(view);
}
}
}
