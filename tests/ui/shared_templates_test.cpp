/*
 * Drives text fields, buttons and a dropdown, all made from templates, with simulated presses,
 * keys and typed text, and checks their contents, looks and events. The fixture runs a scene with
 * a camera and a canvas, and the tests hang their templates under that canvas. The helpers put
 * input in and then step the frame loop, so a check placed after a helper sees the widget's
 * answer. Events are gathered in local lists, which show how often a listener was called as well
 * as with what.
 */
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/visuals/camera.h"
#include "engine/widgets/button.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/dropdown.h"
#include "engine/widgets/image.h"
#include "engine/widgets/input_field.h"
#include "engine/widgets/label.h"
#include "tests/engine/author.h"
#include "tests/engine/test_window.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
// The shared templates under real touches and keys.
class SharedTemplates : public testing::Test
{
protected:
    SharedTemplates()
    {
        TestWindow();
        scene.Run();
        camera = &SceneObject::Create("Camera", scene).Add<Camera>();
        canvas = &SceneObject::Create("Canvas", scene).Add<Canvas>().Object();
        FrameLoop::Step(1); // the last test's taps are no part of a double click
    }
    void Tap(const SceneObject& object)
    {
        // A press is given in screen points, so the middle of the object's own rectangle goes from
        // local to world to screen space.
        Vec2 point = camera->WorldToScreen(object.ToWorld(object.LocalRect().Center()));
        Input::Press(point);
        // Press and release both come before a frame has passed, so even a tap shorter than a
        // frame has to count.
        Input::Release();
        FrameLoop::Step();
        FrameLoop::Step();
    }
    void Strike(Key key)
    {
        // Unlike a tap, a key stays down for a whole frame before it is let go.
        Input::PressKey(key);
        FrameLoop::Step();
        Input::ReleaseKey(key);
        FrameLoop::Step();
    }
    void Type(std::string text)
    {
        Input::Type(std::move(text));
        FrameLoop::Step();
    }

    Scene scene{"Shared"};
    Camera* camera;
    SceneObject* canvas;
};

TEST_F(SharedTemplates, AFieldTakesWhatIsTypedWhileItHasTheFocus)
{
    auto& field = Instantiate("TextInput", canvas).Require<InputField>();
    auto& label = field.Object().Find("Text")->Require<Label>();
    auto& hint = *field.Object().Find("Placeholder");
    std::vector<std::string> changes, ends;
    // The address of the list doubles as the listener's key.
    field.TextChanged.Add(&changes, [&](std::string text) { changes.push_back(text); });
    field.EditEnded.Add(&ends, [&](std::string text) { ends.push_back(text); });
    Author(field, R"({"limit": 6})");

    // Nothing has the focus yet. If this text got through, the list of changes would not start
    // with the name typed after the tap.
    Type("nobody listens");
    Tap(field.Object());
    Type("Jörn");
    EXPECT_THAT(changes, testing::ElementsAre("Jörn"));
    EXPECT_FALSE(hint.IsActive());
    // Left moves the caret before the n, so Backspace takes the r and leaves "Jön". With a limit
    // of six there is room for three more characters: "<b>" goes in at the caret and the
    // exclamation mark is dropped. The ö counts as one character, whatever its length in bytes.
    Strike(Key::Left);
    Strike(Key::Backspace);
    Type("<b>!");
    EXPECT_EQ(field.Text(), "Jö<b>n") << "no more than its limit";
    EXPECT_EQ(label.Layout().Letters().size(), 6) << "what players write is no markup";

    Strike(Key::Return);
    // Return has ended the editing, so this letter must neither change the text nor add a second
    // entry to the list of ends.
    Type("x");
    EXPECT_THAT(ends, testing::ElementsAre("Jö<b>n"));
    EXPECT_EQ(InputField::Focused(), nullptr);

    field.SetTextSilently("");
    EXPECT_TRUE(hint.IsActive());
    Author(field, R"({"kind": "WholeNumber"})");
    Tap(field.Object());
    // Unfit characters are dropped one by one instead of the whole text being refused: the letter
    // and the point go, and 1, 2 and 5 stay.
    Type("1a2.5");
    EXPECT_EQ(field.Text(), "125");
    // The press alone has to end the focus, so the release waits until after the check.
    Input::Press({1, 1});
    FrameLoop::Step();
    EXPECT_EQ(InputField::Focused(), nullptr) << "a tap elsewhere ends it";
    Input::Release();
    FrameLoop::Step();
}

// Or who types an address, Tab and a password would read that beside the address.
TEST_F(SharedTemplates, TabLeadsFromFieldToField)
{
    std::vector<InputField*> fields;
    for (int i = 0; i < 3; i++)
        fields.push_back(&Instantiate("TextInput", canvas).Require<InputField>());
    // Tab has to pass over the middle field and go round from the last to the first. So "ann" goes
    // into field 0, "secret" into field 2, and "a" lands behind "ann" again.
    fields[1]->SetInteractable(false);
    fields[0]->Focus();
    for (auto* text : {"ann", "secret", "a"})
    {
        Input::Type(text); // in the same frame: the machine is slower than the hand
        Strike(Key::Tab);
    }
    EXPECT_EQ(fields[0]->Text(), "anna");
    EXPECT_EQ(fields[1]->Text(), "");
    EXPECT_EQ(fields[2]->Text(), "secret");
}

TEST_F(SharedTemplates, AFieldGoesOnWithTheTextThatAListenerWroteBack)
{
    auto& field = Instantiate("TextInput", canvas).Require<InputField>();
    // Cuts the text to two characters: "Anna" becomes "An", the next "a" is cut off again, and
    // Backspace leaves "A". A field that went on with its own longer text would end up with
    // something else. A write that raised TextChanged here would call this listener again.
    field.TextChanged.Add(&field, [&](std::string text) { field.SetTextSilently(text.substr(0, 2)); });
    Tap(field.Object());
    Type("Anna");
    Type("a");
    Strike(Key::Backspace);
    EXPECT_EQ(field.Text(), "A");
}

TEST_F(SharedTemplates, AButtonThatCantBeUsedLooksLikeIt)
{
    auto& button = Instantiate("PrimaryButton", canvas).Require<Button>();
    auto look = [&]
    {
        // A change of state may show a frame later, so a frame passes before the sprite is read.
        FrameLoop::Step();
        return button.Object().Require<Image>().GetSprite().Name();
    };
    EXPECT_EQ(look(), "ui/button:green");
    button.SetInteractable(false);
    EXPECT_EQ(look(), "ui/button:grey");
    EXPECT_EQ(look(), "ui/button:grey");
    button.SetInteractable(true);
    EXPECT_EQ(look(), "ui/button:green");
    // The button itself is usable again here; the group on its parent alone must turn it grey.
    canvas->Add<CanvasGroup>().SetInteractable(false);
    EXPECT_EQ(look(), "ui/button:grey") << "nor can anything around it";
    canvas->Get<CanvasGroup>()->SetInteractable(true);
    EXPECT_EQ(look(), "ui/button:green");
}

TEST_F(SharedTemplates, ADropdownOffersItsOptions)
{
    auto& dropdown = Instantiate("DropdownList", canvas).Require<Dropdown>();
    auto& caption = dropdown.Object().Find("Text")->Require<Label>();
    auto& list = *dropdown.Object().Find("List");
    std::vector<int> chosen;
    dropdown.ValueChanged.Add(&chosen, [&](int value) { chosen.push_back(value); });
    dropdown.SetOptions({"None", "Circle", "Row"});
    EXPECT_EQ(caption.Text(), "None");

    Tap(dropdown.Object());
    FrameLoop::Step();
    auto rows = list.GetAllInChildren<Button>();
    ASSERT_EQ(rows.size(), 3);
    // Values count from zero, so the third row, "Row", is value 2.
    Tap(rows[2]->Object());
    EXPECT_THAT(chosen, testing::ElementsAre(2));
    EXPECT_EQ(caption.Text(), "Row");
    EXPECT_FALSE(list.IsActive());

    Tap(dropdown.Object());
    EXPECT_EQ(list.GetAllInChildren<Button>().size(), 3) << "not those of the last time too";
    Input::Press({1, 1});
    FrameLoop::Step();
    EXPECT_FALSE(list.IsActive());
    Input::Release();
    FrameLoop::Step();
    // Value 2 no longer exists among one option, so it falls back to 0. The list of choices still
    // holds its single entry at the end, so neither this nor the value out of range may be
    // announced.
    dropdown.SetOptions({"None"});
    EXPECT_EQ(dropdown.Value(), 0);
    dropdown.SetValue(7);
    EXPECT_THAT(chosen, testing::ElementsAre(2));
}
}
}
