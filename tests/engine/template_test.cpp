/*
 * Builds objects from JSON templates and checks their fields, the references between them, the
 * order of waking and the error messages. The tests write templates into an assets folder of their
 * own and instantiate them in a running scene. Lamp is the component they use: its word comes from
 * the container or from given arguments, and on waking it writes a line into a shared diary, from
 * which the tests read that references and injection were ready by then.
 */
#include "engine/scene/component_type.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "tests/engine/test_assets.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
using testing::ElementsAre;

std::vector<std::string> Diary;

struct Socket
{
    Ref<SceneObject> place;
    int volts = 230;

    static void Describe(Fields<Socket>& fields) { fields("place", &Socket::place)("volts", &Socket::volts); }
};

struct Lamp : Component
{
    std::string text = "plain";
    int watts = 0;
    Ref<Lamp> next;
    std::vector<Ref<SceneObject>> others;
    std::vector<Socket> sockets;
    OrderedMap<int, Socket> byNumber;
    Template<Lamp> bulb;
    // Not described below, so a template can't set it: it's filled by Construct alone.
    std::string given;

    // Lists the names under which a template sets these fields; an unknown one, such as "wats" in
    // the test of errors, is refused.
    static void Describe(Fields<Lamp>& fields)
    {
        fields("text", &Lamp::text)("watts", &Lamp::watts)("next", &Lamp::next)("others", &Lamp::others);
        fields("sockets", &Lamp::sockets)("byNumber", &Lamp::byNumber)("bulb", &Lamp::bulb);
    }
    void Construct(std::string word) { given = word; }
    // Writes text, the next lamp's text and the given word, for example "a>b bound". Reading next
    // here means that all references must be in place before the first lamp wakes.
    void Awake() override { Diary.push_back(text + (next ? ">" + next->text : "") + " " + given); }
};
const RegisterComponent<Lamp> Registered;

class Templates : public testing::Test
{
protected:
    Templates()
    {
        Diary.clear();
        container->BindInstance(std::string("bound"));
        scene.Run(container.get());
    }
    // Runs before the members go, so objects waiting for destruction end while scene and container
    // still exist.
    ~Templates() override { ObjectLoop::DestroyPending(); }

    void Write(const std::string& name, std::string_view text) { assets.Write("templates/" + name + ".json", text); }
    // An empty path is the root itself; any other must lead to an object, as the result isn't
    // checked.
    static Lamp& LampOf(SceneObject& root, std::string_view path) { return root.Find(path)->Require<Lamp>(); }

    TestAssets assets;
    std::shared_ptr<Container> container = Container::Create("Test");
    Scene scene{"Test"};
};

TEST_F(Templates, AreBuiltThenInjectedThenWoken)
{
    // The folders deep/below play no part in the name: "Row" is enough to find it.
    Write("deep/below/Row", R"({
        "position": [3, 4], "angle": 90, "scale": 2, "tag": "Edge", "layer": 7,
        "Lamp": {"text": "a", "next": "In/B", "others": ["", "In", "/In/B"]},
        "children": [
            {"name": "In", "children": [
                {"name": "B", "position": [1, 0], "size": [50, 60], "anchor": "topLeft",
                 "Lamp": {"text": "b", "next": "/", "sockets": [{"place": ".."}, {"volts": 12}],
                          "byNumber": {"5": {"place": "/In"}}}}]},
            {"name": "Hidden", "active": false, "Lamp": {"text": "c"}},
            {"name": "Off", "Lamp": {"text": "d", "enabled": false}}
        ]})");
    auto& row = Instantiate("Row");
    // Parents wake before their children. The lamp c is on an inactive object and doesn't wake; d
    // does, though its enabled is false and it isn't working.
    EXPECT_THAT(Diary, ElementsAre("a>b bound", "b>a bound", "d bound"));
    EXPECT_EQ(row.Name(), "Row(Clone)");
    EXPECT_EQ(row.Position(), (Vec2{3, 4}));
    EXPECT_EQ(row.Tag(), "Edge");
    EXPECT_EQ(row.Find("In/B")->Layer(), 7);
    EXPECT_EQ(row.Find("In/B")->Placement(),
              (RectPlacement{
                  .anchorMin = {0, 1}, .anchorMax = {0, 1}, .pivot = {0, 1}, .position = {1, 0}, .size = {50, 60}}));
    // An empty path is the lamp's own object, "In" leads down from it and "/In/B" starts at the
    // template's root.
    EXPECT_THAT(LampOf(row, "").others, ElementsAre(&row, row.Find("In"), row.Find("In/B")));
    EXPECT_EQ(LampOf(row, "In/B").sockets.at(0).place, row.Find("In"));
    EXPECT_EQ(LampOf(row, "In/B").sockets.at(1).volts, 12);
    EXPECT_EQ(LampOf(row, "In/B").byNumber.Find(5)->place, row.Find("In"));
    EXPECT_FALSE(LampOf(row, "Off").IsWorking());

    auto& second = Instantiate("Row", &row);
    EXPECT_EQ(LampOf(second, "").next, &LampOf(second, "In/B")) << "references lead into the copy";
    EXPECT_EQ(second.Parent(), &row);
}

TEST_F(Templates, ThatAreHiddenAreBornHidden)
{
    Write("Hidden", R"({"active": false, "Lamp": {"text": "a"}, "children": [{"name": "B", "Lamp": {"text": "b"}}]})");
    auto& hidden = Instantiate("Hidden");
    EXPECT_TRUE(Diary.empty());
    hidden.SetActive(true);
    EXPECT_THAT(Diary, ElementsAre("a bound", "b bound"));
}

TEST_F(Templates, AreMadeOfOthersAndChangeThem)
{
    Write("Button", R"({"size": [200, 80], "Lamp": {"text": "button", "watts": 40, "next": "/Icon"},
        "children": [{"name": "Icon", "Lamp": {"text": "icon", "watts": 5}}]})");
    // The first button is renamed and changed in place, the second taken as it is. The member
    // "with" reaches the objects inside by path.
    Write("Window", R"({"children": [
        {"template": "Button", "name": "Buy", "position": [0, 9], "Lamp": {"watts": 60},
         "with": {"Icon": {"Lamp": {"text": "coin", "next": "/Buy"}, "children": [{"name": "Shine"}]}},
         "children": [{"name": "Price"}]},
        {"template": "Button"}]})");
    Write("RedWindow", R"({"template": "Window", "with": {"Buy/Icon": {"active": false}}})");
    auto& window = Instantiate("RedWindow");
    EXPECT_EQ(window.Name(), "RedWindow(Clone)");
    auto& buy = LampOf(window, "Buy");
    EXPECT_EQ(buy.text, "button");
    EXPECT_EQ(buy.watts, 60);
    EXPECT_EQ(buy.next, &LampOf(window, "Buy/Icon")) << "its \"/\" is still its own template's root";
    EXPECT_EQ(buy.Object().Placement().size, (Vec2{200, 80}));
    EXPECT_EQ(buy.next->text, "coin");
    // Merged field by field: the text is replaced, while the watts from Button's own file stay.
    EXPECT_EQ(buy.next->watts, 5);
    // "/Buy" was written in Window's file and so starts at Window's root, unlike "/Icon" from
    // Button's file.
    EXPECT_EQ(buy.next->next, &buy);
    EXPECT_FALSE(buy.next->Object().IsActiveSelf());
    EXPECT_TRUE(window.Find("Buy/Icon/Shine"));
    EXPECT_TRUE(window.Find("Buy/Price"));
    EXPECT_EQ(LampOf(window, "Button").watts, 40);
    EXPECT_EQ(LampOf(window, "Button/Icon").text, "icon");
}

TEST_F(Templates, ObjectsServeAsTemplatesToo)
{
    Write("List", R"({"Lamp": {"bulb": "./Row", "text": "list"}, "children": [
        {"name": "Row", "Lamp": {"text": "row", "next": "Light", "others": ["..", "/Other"]},
         "children": [{"name": "Light", "Lamp": {"text": "light"}}]},
        {"name": "Other"}]})");
    auto& list = Instantiate("List");
    list.Find("Row")->SetActive(false);
    Diary.clear();
    // The arguments reach the lamp of the copied root; Light's lamp still gets "bound" from the
    // container.
    auto& row = LampOf(list, "").bulb.CreateWith(Arguments(std::string("given")), list.Find("Other"));
    EXPECT_EQ(row.Object().Name(), "Row(Clone)");
    EXPECT_FALSE(row.Object().IsActiveSelf()) << "a hidden one's copy is born hidden";
    EXPECT_TRUE(Diary.empty());
    EXPECT_EQ(row.next, &LampOf(row.Object(), "Light"));
    // Paths that lead out of the copied object keep their targets: ".." is still list, although
    // the copy now hangs under Other.
    EXPECT_THAT(row.others, ElementsAre(&list, list.Find("Other")));
    row.Object().SetActive(true);
    EXPECT_THAT(Diary, ElementsAre("row>light given", "light bound"));

    EXPECT_THROW(Instantiate(SceneObject::Create("made by hand")), std::logic_error);
}

TEST_F(Templates, AreRefusedWithOneLineAndLeaveNothing)
{
    struct Case
    {
        std::string_view json, message;
    };
    // Messages are compared whole. A wrong value is named with its index, sockets[1].volts, while
    // an unresolved reference names just the field; broken JSON gives line and column, and 1:15 is
    // the brace after the 2.
    for (auto& [json, message] : {
             Case{R"({"Lamp": {"wats": 3}})", R"(assets/templates/T.json: "T": Lamp.wats: there is no such field)"},
             Case{R"({"Lmap": {}})", R"(assets/templates/T.json: "T": There is no component "Lmap")"},
             Case{R"({"children": [{"name": "A", "Lamp": {"watts": "many"}}]})",
                  R"(assets/templates/T.json: "T/A": Lamp.watts: expected a whole number, found "many")"},
             Case{R"({"children": [{"name": "A", "sise": 3}]})",
                  R"(assets/templates/T.json: "T/A": sise: objects have no such member)"},
             Case{R"({"children": [{"size": [1, 2]}]})", R"(assets/templates/T.json: "T/?" needs a name)"},
             Case{R"({"Lamp": {"sockets": [{}, {"place": "Far"}]}})",
                  R"(assets/templates/T.json: "T": Lamp.sockets: there is no object "Far")"},
             Case{R"({"Lamp": {"sockets": [{}, {"volts": []}]}})",
                  R"(assets/templates/T.json: "T": Lamp.sockets[1].volts: expected a whole number, found a list)"},
             Case{R"({"Lamp": {"next": "A"}, "children": [{"name": "A"}]})",
                  R"(assets/templates/T.json: "T": Lamp.next: "T/A" has no Lamp)"},
             Case{R"({"Lamp": {"next": "../../A"}})",
                  R"(assets/templates/T.json: "T": Lamp.next: there is no object "../../A")"},
             Case{R"({"children": [{"template": "T"}]})",
                  R"(assets/templates/T.json: "T": The template "T" contains itself)"},
             Case{R"({"children": [{"template": "Lost"}]})",
                  R"(assets/templates/T.json: "T": There is no template "Lost")"},
             Case{R"({"size": [1, 2})",
                  "assets/templates/T.json:1:15: syntax error while parsing array - unexpected '}'; "
                  "expected ']'"},
         })
    {
        // Switches to a fresh folder for this round. When it goes, the game's folder becomes
        // current and not the fixture's, so the fixture's assets are of no use after this loop.
        TestAssets ofThisCase;
        ofThisCase.Write("templates/T.json", json);
        try
        {
            Instantiate("T");
            ADD_FAILURE() << json;
        }
        catch (const std::exception& error)
        {
            EXPECT_EQ(std::string(error.what()), message);
        }
        // The objects built before the error was met must be gone again, and nothing may have
        // woken.
        EXPECT_TRUE(scene.Roots().empty());
        EXPECT_TRUE(Diary.empty());
    }
}

TEST_F(Templates, ThatLackACollaboratorLeaveNothing)
{
    Write("T", R"({"children": [{"name": "A", "Lamp": {}}]})");
    auto empty = Container::Create("Empty");
    try
    {
        // This empty container is used instead of the scene's, so Lamp's string is missing.
        Instantiate("T", nullptr, empty.get());
        ADD_FAILURE();
    }
    catch (const std::exception& error)
    {
        // std::string is an alias, so the message names the type behind it.
        EXPECT_STREQ(error.what(),
                     R"(Lamp of "T(Clone)/A": Nothing in Empty provides basic_string<char>, which Lamp needs)");
    }
    EXPECT_TRUE(scene.Roots().empty());
}
}
}
