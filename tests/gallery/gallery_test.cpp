/*
 * Loads the Gallery scene, lets it run, clicks its way to a window and keeps a picture of each
 * state. Drawing, input and frames go through the engine's shared objects, so the fixture hooks
 * its drawing in at the start and takes it out at the end. A problem noted in the log along the
 * way fails the test at its last line.
 */
#include "engine/base/assets.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/screens/ui_frame.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/scene_drawing.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/test_window.h"

#include <gtest/gtest.h>

namespace engine
{
namespace
{
// Everything the engine does, side by side and at the same time. Look at the pictures: build/gallery.png and
// build/widgets.png.
class Gallery : public testing::Test
{
protected:
    Gallery()
    {
        SetAssetsFolder(VELMORA_ASSETS);
        AddAssetsFolder(VELMORA_TESTS "/ui/assets");
        AddAssetsFolder(VELMORA_TESTS "/gallery/assets");
        FrameLoop::Drawing.Add(this, [] { DrawScenes(GamePainter()); });
    }
    ~Gallery() override
    {
        SceneManager::CloseAll();
        // Drawing outlives the fixture, so the listener must go with it.
        FrameLoop::Drawing.Remove(this);
    }
    void Click(std::string_view path)
    {
        auto& object = *Scene::Newest().Find(path);
        // Input wants screen points, so the middle of the object goes from its own space to the
        // world and then through the main camera.
        Input::Press(Camera::Main()->WorldToScreen(object.ToWorld(object.LocalRect().Center())));
        Input::Release();
        FrameLoop::Play(0.1);
    }

    std::string problems;
    LogListener listener = NoteLog(problems);
};

TEST_F(Gallery, ShowsEverythingTogether)
{
    auto load = SceneManager::LoadScene("Gallery");
    FrameLoop::Play(2.4);
    ASSERT_TRUE(load.Done().IsSuccessful()) << load.Done().ErrorMessage();
    KeepPicture("gallery");
    Click("Canvas/Widgets");
    FrameLoop::Play(0.6);
    KeepPicture("widgets");
    auto* window = Scene::Newest().FindFirst<UIFrame>()->FindScreen("WidgetsWindow");
    EXPECT_TRUE(window && window->IsVisible());
    EXPECT_EQ(problems, "");
}
}
}
