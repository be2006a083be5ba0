/*
 * Gives screen tests a drawn game, a finger and two texts: the diary of what happened and the
 * problems that were logged. ScreenTest sets up the assets and the drawing, and Stage adds a
 * running scene with a camera and a UIFrame. Reading either text through Written() or Problems()
 * empties it, so a check sees just what came since the last reading.
 */
#pragma once

#include "engine/base/assets.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/screens/ui_frame.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tween.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/scene_drawing.h"
#include "game.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/test_window.h"

#include <gmock/gmock.h>

namespace velmora
{
// Tests of screens: the game is drawn, and there is a finger. What happens is written down, and what goes wrong.
class ScreenTest : public testing::Test
{
protected:
    ScreenTest()
    {
        SetAssetsFolder(VELMORA_ASSETS);
        AddAssetsFolder(VELMORA_TESTS "/ui/assets");
        // Added under this fixture's address, by which the destructor takes it off again;
        // otherwise it would go on drawing after the test.
        FrameLoop::Drawing.Add(this, [] { DrawScenes(GamePainter()); });
    }
    ~ScreenTest() override { FrameLoop::Drawing.Remove(this); }

    void Touch(const SceneObject& object)
    {
        Input::Press(Camera::Main()->WorldToScreen(object.ToWorld(object.LocalRect().Center())));
        Input::Release();
        FrameLoop::Step();
        FrameLoop::Step();
    }
    void Note(Event<>& event, std::string word)
    {
        event.Add(this, [this, word] { diary += (diary.empty() ? "" : ", ") + word; });
    }
    std::string Written() { return std::exchange(diary, ""); }
    std::string Problems() { return std::exchange(problems, ""); }

    std::string diary;
    std::string problems;
    // Must stay below the text it is handed when it is built.
    LogListener listener = NoteLog(problems);
};

// A scene with nothing but a frame for screens.
class Stage : public ScreenTest
{
protected:
    Stage()
    {
        scene.Run();
        auto& camera = SceneObject::Create("Camera", scene).Add<Camera>();
        camera.SetBackground(Color{0.6f, 0.85f, 1, 1});
        frame = &Instantiate("UIFrame").Require<UIFrame>();
    }
    ~Stage() override
    {
        // Tweens and waits end while their objects still exist. Objects marked for destruction go
        // last, so nothing is left over for the next test.
        Tweens::KillAll();
        Waits::CancelAll();
        scene.Clear();
        ObjectLoop::DestroyPending();
    }

    Scene scene{"Stage"};
    UIFrame* frame;
};
}
