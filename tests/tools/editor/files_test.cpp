/*
 * Checks how the editor saves, opens and keeps levels, through its file menu, file window, signals
 * and keys. The tests work in the temporary folder of a Maker, which also holds the program's
 * data, and compare the files on disk with the level in the editor. A level can return in two
 * ways: ComeBack loads the editor scene again within the running program, while Restart ends the
 * program and starts another on the same data. LevelInHand tells whether there are unsaved
 * changes, and the menu asks before these would be lost.
 */
#include "engine/input/input.h"
#include "engine/outside/files.h"
#include "tests/tools/editor/maker.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"
#include "tools/editor/file/level_in_hand.h"
#include "tools/editor/model/bubble_editor_setting.h"
#include "tools/editor/model/editor_signals.h"
#include "tools/editor/panels/file_menu_panel.h"
#include "tools/editor/window/file_window.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using Menu = FileMenuController;
using testing::IsEmpty;

class LevelFiles : public testing::Test
{
protected:
    static bool HasChanges() { return InEditor<LevelInHand>().HasChanges(); }
    static void Click(std::string_view button) { InEditor<FileMenuPanel>().Click(button); }
    // Reads the file itself and not the editor's model, so a test sees what was really written.
    BubbleLevelVo Read(const std::string& path) { return BubbleEditorModelMapper::ReadLevel(ReadFile(path), path); }

    // Works only if the button leads straight to the window; with unsaved changes, Open asks first
    // and the menu needs an Answer. One frame passes before the wait and at least one more within
    // it, so that a change of scene can begin before the wait looks whether the editor is there.
    static void Choose(const std::string& path, std::string_view button)
    {
        Click(button);
        InEditor<FileWindow>().Write(path);
        InEditor<FileWindow>().Confirm();
        FrameLoop::Step();
        WaitForEditor();
    }
    // The task is let go and the frames are stepped by hand instead. InEditor asks the newest
    // scene, so resolve things again after this call and don't keep references from before it.
    static void ComeBack()
    {
        Forget(InEditor<ISceneLoader>().ExecuteAsync(SceneNames::BubbleEditor));
        FrameLoop::Step();
        WaitForEditor();
    }
    std::string Path(const std::string& name) { return (maker.folder.Path() / name).string(); }

    Maker maker;
};

TEST_F(LevelFiles, AreWrittenCountedAndOpenedAgain)
{
    auto& level = maker.Level();
    EXPECT_EQ(level.ShotsCount, 20);
    EXPECT_EQ(level.Id.size(), 8u);
    EXPECT_FALSE(HasChanges());
    maker.Paint("1_0", GridItemType::Red);
    EXPECT_TRUE(HasChanges());

    // The first save asks where.
    auto firstId = level.Id;
    Choose(Path("first"), Menu::Save);
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), Path("first.json"));
    EXPECT_FALSE(HasChanges());
    // The id changes when a level gets a file of its own, and its revisions then begin at 1;
    // saving again to the same file only counts on, here to 2.
    EXPECT_NE(Read(Path("first.json")).Id, firstId);
    EXPECT_EQ(Read(Path("first.json")).Revision, "1");
    maker.Paint("2_0", GridItemType::Red);
    Click(Menu::Save);
    EXPECT_EQ(Read(Path("first.json")).Revision, "2");
    EXPECT_EQ(Read(Path("first.json")).Bubbles.size(), 2u);

    // No level is replaced unasked, however it was named.
    Choose(Path("first"), Menu::SaveAs);
    // The name was given as "first", but the question is about first.json, so the ending is added
    // before looking for a file.
    EXPECT_TRUE(InEditor<FileWindow>().AsksToReplace());
    InEditor<FileWindow>().AnswerReplace(false);
    EXPECT_EQ(Read(Path("first.json")).Revision, "2");
    // A refusal leaves the window open, so it has to be closed before the next choice.
    InEditor<FileWindow>().Close({});

    // A copy is a level of its own.
    Choose(Path("second.txt"), Menu::SaveAs);
    EXPECT_EQ(Read(Path("second.txt")).Revision, "1");
    EXPECT_NE(Read(Path("second.txt")).Id, Read(Path("first.json")).Id);

    // The next start goes on with it, and other files open in its place.
    maker.Restart();
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), Path("second.txt"));
    EXPECT_EQ(maker.In("2_0"), "Red");
    // The level has no changes after the restart, so Open goes to the window without a question.
    Choose(Path("first.json"), Menu::Open);
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), Path("first.json"));
    EXPECT_THAT(maker.errors, IsEmpty());
}

TEST_F(LevelFiles, AreChosenFromTheirFolder)
{
    // The shots tell these files from a saved level: they have 7, and a new level has 20.
    for (auto* name : {"level_10.json", "level_2.json", "notes.txt", ".hidden.json", "more/level_3.json"})
        WriteFile(Path(name), R"({"shotsCount": 7, "bubbles": "1"})");
    auto& window = InEditor<FileWindow>();
    auto listed = [&]
    {
        std::vector<std::string> names;
        for (auto& entry : window.Entries())
            names.push_back(entry.Name);
        return names;
    };

    maker.Paint("1_0", GridItemType::Red);
    // A path to a folder is no choice of a file: the window goes into the folder and stays open.
    Choose(Path(""), Menu::SaveAs);
    // Folders come first, then levels by number, so 2 stands before 10. The text file and the
    // hidden one are left out; "data" is the program's own folder.
    EXPECT_THAT(listed(), testing::ElementsAre("data", "more", "level_2.json", "level_10.json"));
    window.Write("mine");
    // Marks count from 0 in the list of the folder shown, so 1 is "more" here, and after going in,
    // 0 is level_3.json.
    window.Mark(1);
    window.Confirm();
    EXPECT_THAT(listed(), testing::ElementsAre("level_3.json"));
    EXPECT_EQ(window.Name(), "mine") << "a folder takes no name away";
    window.Mark(0);
    window.Confirm();
    EXPECT_TRUE(window.AsksToReplace());
    window.AnswerReplace(true);
    // Had the file not been replaced, it would still have 7 shots.
    EXPECT_EQ(Read(Path("more/level_3.json")).ShotsCount, 20);

    // The next time begins there.
    Click(Menu::Open);
    EXPECT_EQ(window.Folder(), Path("more"));
    window.Write("level_4");
    window.Confirm();
    EXPECT_EQ(window.Problem(), "There is no level_4.json");
    window.Write("..");
    window.Confirm();
    EXPECT_EQ(window.Folder(), maker.folder.Path());
    // The list was read before the folder went, so "more" can still be marked. Going in fails, and
    // the window stays where it was.
    std::filesystem::remove_all(Path("more"));
    window.Mark(1);
    window.Confirm();
    EXPECT_EQ(window.Folder(), maker.folder.Path());
    EXPECT_THAT(window.Problem(), testing::HasSubstr("more can't be read"));

    // A question that nobody answers ends with the editor, and another one meanwhile gets no file.
    maker.Signals().Fire(SaveAsLevelEditorSignal{});
    ComeBack();
    EXPECT_FALSE(InEditor<FileBrowserModel>().Opened);
    // The level keeps its path though the folder is gone, as it comes back from what the editor
    // holds and not from disk.
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), Path("more/level_3.json"));
    EXPECT_THAT(maker.errors, IsEmpty());
}

TEST_F(LevelFiles, AreNeverOlderThanWhatTheMakerSees)
{
    maker.Paint("1_0", GridItemType::Red);
    // With a path already set, Save writes there and asks nothing.
    maker.Level().SetLevelConfigFilePath(Path("level.json"));
    Click(Menu::Save);
    maker.Paint("2_0", GridItemType::Red);
    maker.Paint("4_0", GridItemType::RedButterfly);
    ComeBack();
    EXPECT_EQ(maker.In("2_0"), "Red") << "the level is as it was left";
    maker.Paint("4_0", GridItemType::Blue);
    EXPECT_EQ(maker.In("4_0"), "Blue") << "a butterfly has the layer of bubbles here";
    // Coming back must not make unsaved changes count as saved; after the save below, it must not
    // make up new ones either.
    EXPECT_TRUE(HasChanges());
    Click(Menu::Save);
    ComeBack();
    EXPECT_EQ(maker.In("2_0"), "Red");
    EXPECT_FALSE(HasChanges());

    // Nobody loses changes unasked.
    maker.Paint("3_0", GridItemType::Red);
    Click(Menu::New);
    auto& menu = InEditor<FileMenuPanel>();
    EXPECT_EQ(menu.Asked(), Menu::New);
    menu.Answer(false);
    // Time for a new level to show up, had the answer "no" let one through.
    FrameLoop::Play(0.1);
    EXPECT_EQ(maker.In("3_0"), "Red");
    Click(Menu::New);
    menu.Answer(true);
    FrameLoop::Step();
    WaitForEditor();
    EXPECT_THAT(maker.Level().EditorBubbles, IsEmpty());
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), "");
    EXPECT_FALSE(HasChanges());
}

TEST_F(LevelFiles, AreNotNeededToKeepWhatTheMakerHasDone)
{
    maker.Paint("1_0", GridItemType::Red);
    // A level was played meanwhile, but the unsaved one in the editor goes before it.
    auto& played = InEditor<LevelsModel>();
    played.LevelConfigFilePath = "level_12.json";
    played.LevelJsonData = R"({"shotsCount": 9, "bubbles": "1"})";
    ComeBack();
    EXPECT_EQ(maker.In("1_0"), "Red");
    maker.Paint("2_0", GridItemType::Red);
    // Nothing was ever saved to a level file, so both cells can only come from what the editor
    // itself keeps in the data folder.
    maker.Restart();
    EXPECT_EQ(maker.In("1_0") + maker.In("2_0"), "RedRed");
    EXPECT_TRUE(HasChanges());
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), "");
}

TEST_F(LevelFiles, OfTheGameAreOpenedAsTheyAreOnDisk)
{
    auto& record = InEditor<LevelsModel>();
    // Without this the editor would go on with the level it holds, as the test above shows, and
    // never look at the played one.
    InEditor<LevelInHand>().LetGo();
    record.LevelConfigFilePath = "level_12.json";
    record.LevelJsonData = R"({"shotsCount": 999, "bubbles": "1"})"; // as it was played
    ComeBack();
    // The record gives only the name: the level is read from the folder of levels, so the 999
    // shots of the played text don't get in.
    EXPECT_LT(maker.Level().ShotsCount, 999);
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), (BubbleEditorConst::LevelsFolderPath() / "level_12.json").string());
    EXPECT_FALSE(HasChanges());
}

TEST_F(LevelFiles, ThatAreBrokenLeaveANewLevel)
{
    WriteFile(Path("broken.json"), "{\"shotsCount\": ");
    // The path alone is enough for the next start to try this file. The failure is logged once,
    // and a new level with 20 shots and no path takes its place.
    maker.Level().SetLevelConfigFilePath(Path("broken.json"));
    maker.Restart();
    EXPECT_THAT(maker.errors, testing::ElementsAre(testing::HasSubstr("broken.json")));
    EXPECT_EQ(maker.Level().ShotsCount, 20);
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), "");

    // Opening one changes nothing, and neither does closing the dialog.
    maker.errors.clear();
    // An unsaved change, which makes Open ask first and shows below that the failed opening left
    // the level alone.
    maker.Level().ShotsCount = 7;
    Click(Menu::Open);
    EXPECT_EQ(InEditor<FileMenuPanel>().Asked(), Menu::Open);
    InEditor<FileMenuPanel>().Answer(true);
    InEditor<FileWindow>().Write(Path("broken"));
    InEditor<FileWindow>().Confirm();
    EXPECT_THAT(maker.errors, testing::ElementsAre(testing::HasSubstr("broken.json")));
    EXPECT_EQ(maker.Level().ShotsCount, 7);
    EXPECT_TRUE(HasChanges());
}

TEST_F(LevelFiles, GoToTheDesktopWithoutAnyDialog)
{
    // Copied into a string, since setenv may end the life of what getenv returned. HOME then
    // points into the temporary folder, so that the test writes to no real desktop.
    std::string home = std::getenv("HOME") ? std::getenv("HOME") : "";
    setenv("HOME", maker.folder.Path().c_str(), 1);
    std::filesystem::create_directory(maker.folder.Path() / "Desktop");
    maker.Signals().Fire(SaveEditorLevelToDesktopSignal{});
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), Path("Desktop/temp_level.json"));
    // Only the file name is taken from this path; the level goes to the Desktop folder under it.
    maker.Level().SetLevelConfigFilePath("/levels/level_12.json");
    Input::PressKey(Key::LeftControl);
    // LeftControl stays down for both keys. T writes the level to the desktop and S then saves to
    // the same file, with the revision going on from 3 to 4. The frame after each press lets the
    // editor see it, and the one after the release ends it before the next key.
    for (auto [key, revision] : {std::pair(Key::T, "3"), std::pair(Key::S, "4")})
    {
        Input::PressKey(key);
        FrameLoop::Step();
        Input::ReleaseKey(key);
        FrameLoop::Step();
        EXPECT_EQ(Read(Path("Desktop/level_12.json")).Revision, revision);
    }
    // Keys are state of the whole program, so this one is let go before other tests run.
    Input::ReleaseKey(Key::LeftControl);
    setenv("HOME", home.c_str(), 1);
}

TEST_F(LevelFiles, WithFaultsAreNotWritten)
{
    maker.Paint("1_0", GridItemType::Rock);
    maker.Level().SetLevelConfigFilePath(Path("level.json"));
    // The rules are checked before anything is written, so a fault leaves no file at all, not even
    // a part of one.
    Click(Menu::Save);
    EXPECT_THAT(maker.errors, testing::ElementsAre("Should not be rocks on the top line of the level"));
    EXPECT_FALSE(std::filesystem::exists(Path("level.json")));
    Click(Menu::Clear);
    EXPECT_EQ(maker.In("1_0"), "Rock") << "one wrong click loses nothing";
    InEditor<FileMenuPanel>().Answer(true);
    EXPECT_THAT(maker.Level().EditorBubbles, IsEmpty());
}
}
}
