/*
 * Builds the WidgetGallery template on a canvas, lets it update once and draws it, and fails if
 * anything at all was logged on the way, whatever its severity. With the environment variable set,
 * the same scene is also kept as a picture.
 */
#include "engine/base/log.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/window.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/scene_drawing.h"
#include "engine/widgets/canvas.h"
#include "tests/engine/test_window.h"

#include <gtest/gtest.h>

namespace engine
{
namespace
{
// All shared widgets on one page, as players see them: WIDGET_GALLERY=picture.png keeps what it looks like.
TEST(WidgetGallery, IsDrawnWithoutAFault)
{
    std::string faults;
    LogListener listener([&](Severity, std::string_view line) { faults += std::string(line) + "\n"; });
    TestWindow();
    Scene scene("Gallery");
    scene.Run();
    SceneObject::Create("Camera", scene).Add<Camera>();
    auto& canvas = SceneObject::Create("Canvas", scene).Add<Canvas>().Object();
    Instantiate("WidgetGallery", &canvas);
    // The widgets get one round of updates to take their places before the only drawing.
    ObjectLoop::RunUpdates();
    ObjectLoop::RunLateUpdates();

    const char* file = std::getenv("WIDGET_GALLERY");
    if (file)
    {
        // A window of its own gives the picture a fixed size and something to save from.
        Window window("Gallery", {1080, 1920});
        Painter painter(window);
        DrawScenes(painter);
        window.SaveScreenshot(file);
    }
    else
        DrawScenes(TestPainter());
    EXPECT_EQ(faults, "");
}
}
}
