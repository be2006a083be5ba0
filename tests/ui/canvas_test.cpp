#include "engine/widgets/label.h"
#include "tests/engine/test_assets.h"
#include "tests/ui/stage.h"
#include "ui/canvas/canvas_camera_assigner.h"
#include "ui/canvas/text_extensions.h"

namespace velmora
{
namespace
{
struct Bell : Component
{
    static void Describe(Fields<Bell>& fields) { fields.Call("ring", &Bell::Ring); }
    void Ring() { rings++; }
    int rings = 0;
};
const RegisterComponent<Bell> Registered;

class Canvases : public ScreenTest
{
protected:
    ~Canvases() override { scene.Clear(); }

    TestAssets assets;
    Scene scene{"Canvases"};
};

TEST_F(Canvases, HaveTheCameraThatTheirTemplateNames)
{
    auto& main = SceneObject::Create("Main", scene).Add<Camera>();
    auto& above = SceneObject::Create("Above", scene).Add<Camera>();
    auto container = Container::Create("Scene");
    container->BindInstance(Ref(main)).Id(CameraConfig::MainCameraId);
    container->BindInstance(Ref(above)).Id(CameraConfig::UICameraId);
    scene.Run(container.get());
    int number = 0;
    struct Case
    {
        std::string component;
        Camera* camera;
    };
    for (auto& [component, camera] :
         {Case{R"("CanvasCameraAssigner": {"cameraId": "Main"})", &main},
          Case{R"("CanvasCameraAssigner": {"cameraId": "UI"})", &above},
          Case{R"("MainCameraIntoCanvasAssigner": {})", &main},
          Case{R"("Lantrel::CanvasCameraAssigner": {"canvas": ".", "cameraName": "Main"})", &main}})
    {
        auto name = "Canvas" + std::to_string(number++);
        assets.Write("templates/" + name + ".json", R"({"Canvas": {}, )" + component + "}");
        EXPECT_EQ(Instantiate(name).Require<Canvas>().GetCamera(), camera) << component;
    }
    EXPECT_EQ(Problems(), "");
    assets.Write("templates/Wrong.json", R"({"Canvas": {}, "CanvasCameraAssigner": {"cameraId": "Side"}})");
    Instantiate("Wrong");
    EXPECT_THAT(Problems(), testing::HasSubstr("asks for a camera \"Side\""));
}

TEST_F(Canvases, CallWhatTheirTemplateSaysWhenTheyAreTouched)
{
    scene.Run();
    SceneObject::Create("Camera", scene).Add<Camera>();
    assets.Write("templates/Area.json", R"({"Canvas": {}, "children": [
        {"name": "Bell", "Bell": {}},
        {"name": "Area", "size": [200, 200], "NonDrawingGraphic": {},
         "PointerDownHandler": {"event": [{"target": "../Bell", "component": "Bell", "function": "ring"}]},
         "PointerUpHandler": {"event": [{"target": "../Bell", "component": "Bell", "function": "ring"}]}},
        {"name": "Text", "size": [400, 100], "Label": {"text": "Velmora"}}
    ]})");
    auto& canvas = Instantiate("Area");
    auto& bell = canvas.Find("Bell")->Require<Bell>();
    canvas.Find("Text")->SetActive(false);
    Touch(*canvas.Find("Area"));
    EXPECT_EQ(bell.rings, 2);
    EXPECT_EQ(Problems(), "");

    auto& label = canvas.Find("Text")->Require<Label>();
    Vec2 center = CalcLinkCenterPosition(label, 3);
    EXPECT_TRUE(std::abs(center.x) < 0.5f && std::abs(center.y) < 0.3f) << "the middle letter";
    label.Object().SetPosition(label.Object().Position() + Vec2{100, 0});
    EXPECT_FLOAT_EQ(CalcLinkCenterPosition(label, 3).x, center.x + 100);
}
}
}
