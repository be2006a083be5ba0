/*
 * Offers the editor's file actions as commands. They work on the edited model, the LevelsModel
 * record and the LevelInHand by reference, so these must outlive the commands. Two of the saving
 * commands lean on signals: a level without a path asks for save-as, and the desktop command sets
 * a path and asks for a save.
 */
#pragma once

#include "foundation/platform/file_browser.h"
#include "foundation/scenes/scene_loader.h"
#include "tools/editor/file/level_in_hand.h"
#include "tools/editor/model/bubble_editor_setting.h"

namespace velmora
{
// The default level takes the place of the present one.
class NewEditorLevelCommand
{
public:
    NewEditorLevelCommand(BubbleEditorModel& model, LevelsModel& record, LevelInHand& hand, ISceneLoader& sceneLoader)
        : _model(model)
        , _record(record)
        , _hand(hand)
        , _sceneLoader(sceneLoader)
    {
    }
    Task<> ExecuteAsync();

private:
    BubbleEditorModel& _model;
    LevelsModel& _record;
    LevelInHand& _hand;
    ISceneLoader& _sceneLoader;
};

class OpenEditorLevelCommand
{
public:
    OpenEditorLevelCommand(IFileBrowser& fileBrowser, LevelsModel& record, LevelInHand& hand, ISceneLoader& sceneLoader)
        : _fileBrowser(fileBrowser)
        , _record(record)
        , _hand(hand)
        , _sceneLoader(sceneLoader)
    {
    }
    // The command must live until the task is done, as members are used after the dialog has
    // closed.
    Task<> ExecuteAsync();

private:
    // Throws when the file can't be read or parsed, before the record is changed; ExecuteAsync
    // then logs the error and loads no scene.
    void Open(const std::filesystem::path& path);

    IFileBrowser& _fileBrowser;
    LevelsModel& _record;
    LevelInHand& _hand;
    ISceneLoader& _sceneLoader;
};

// Each save to a file raises the revision by one and fills in the id and the version if they are
// empty.
class SaveEditorLevelCommand
{
public:
    SaveEditorLevelCommand(SignalBus& signalBus, BubbleEditorModel& model, LevelInHand& hand)
        : _signalBus(signalBus)
        , _model(model)
        , _hand(hand)
    {
    }
    // A level without a file is asked for one.
    void Execute();

private:
    SignalBus& _signalBus;
    BubbleEditorModel& _model;
    LevelInHand& _hand;
};

// Makes another level of this one, with its own file.
class SaveAsEditorLevelCommand
{
public:
    SaveAsEditorLevelCommand(BubbleEditorModel& model, LevelInHand& hand, IFileBrowser& fileBrowser)
        : _model(model)
        , _hand(hand)
        , _fileBrowser(fileBrowser)
    {
    }
    Task<> Execute();

private:
    // Gives the level a new id and revision 1; when writing fails it restores the old values and
    // rethrows.
    void SaveTo(const std::string& path);

    BubbleEditorModel& _model;
    LevelInHand& _hand;
    IFileBrowser& _fileBrowser;
};

// From then on the level's file is the one on the desktop.
class SaveEditorLevelToDesktopCommand
{
public:
    static constexpr const char* TempLevelName = "temp_level.json";

    SaveEditorLevelToDesktopCommand(SignalBus& signalBus, BubbleEditorModel& model, const IBubbleEditorSetting& setting)
        : _signalBus(signalBus)
        , _model(model)
        , _setting(setting)
    {
    }
    void Execute();

private:
    SignalBus& _signalBus;
    BubbleEditorModel& _model;
    const IBubbleEditorSetting& _setting;
};
}
