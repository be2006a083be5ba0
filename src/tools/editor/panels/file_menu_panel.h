#pragma once

#include "tools/editor/cells/editor_commands.h"
#include "tools/editor/check/model_validator.h"
#include "tools/editor/file/file_commands.h"
#include "tools/editor/panels/bag_of_blasts_panel.h"
#include "tools/editor/window/bubbles_editor_grid.h"

namespace velmora
{
// What the buttons of the file menu do. Only a level without faults is played or saved.
class FileMenuController : public IInitializable
{
public:
    static constexpr std::string_view New = "New", Open = "Open", Play = "Play", Save = "Save", SaveAs = "SaveAs",
                                      Clear = "Clear";

    FileMenuController(NewEditorLevelCommand& newLevel, OpenEditorLevelCommand& open, ClearEditorLevelCommand& clear,
                       ModelValidator& validator, SignalBus& signalBus, const BubblesEditorGrid& grid,
                       const BagOfBlastsPanel& bag)
        : _new(newLevel)
        , _open(open)
        , _clear(clear)
        , _validator(validator)
        , _signalBus(signalBus)
        , _grid(grid)
        , _bag(bag)
    {
    }
    void Initialize() override { _validator.ValidationFailed.Add(this, &FileMenuController::OnValidationFailed); }
    void ButtonClickHandler(std::string_view name);

private:
    void OnValidationFailed(const std::string& message);

    NewEditorLevelCommand& _new;
    OpenEditorLevelCommand& _open;
    ClearEditorLevelCommand& _clear;
    ModelValidator& _validator;
    SignalBus& _signalBus;
    const BubblesEditorGrid& _grid;
    const BagOfBlastsPanel& _bag;
};

// The bar at the top: the file menu, and which file it is. Whoever would lose changes is asked first.
class FileMenuPanel
{
public:
    FileMenuPanel(FileMenuController& controller, const BubbleEditorModel& model, LevelInHand& hand)
        : _controller(controller)
        , _model(model)
        , _hand(hand)
    {
    }
    void Click(std::string_view name);
    // What waits for an answer: New, Open or Clear.
    std::string_view Asked() const { return _asked; }
    void Answer(bool dropsChanges);
    void Draw();

private:
    void DrawLevelName();
    void DrawQuestion();

    FileMenuController& _controller;
    const BubbleEditorModel& _model;
    LevelInHand& _hand;
    std::string_view _asked;
    bool _hasChanges = false;
    double _nextLook = 0;
};
}
