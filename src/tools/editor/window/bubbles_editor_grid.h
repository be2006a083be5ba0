#pragma once

#include "tools/editor/cells/row_manipulation_controller.h"
#include "tools/editor/model/bubble_editor_layer_model.h"
#include "tools/editor/model/bubble_editor_setting.h"
#include "tools/editor/window/item_pictures.h"

#include <set>

namespace velmora
{
// The level's cells in the middle of the editor, as far down as there is something, and further. A held button tells of
// each cell that it comes to, once.
class BubblesEditorGrid
{
public:
    BubblesEditorGrid(const BubbleEditorModel& model, const BubbleEditorLayerModel& layers,
                      const BubbleEditorInputModel& input, const RowManipulationController& rows,
                      const IBubbleEditorSetting& setting, ItemPictures& pictures)
        : _model(model)
        , _layers(layers)
        , _input(input)
        , _rows(rows)
        , _setting(setting)
        , _pictures(pictures)
    {
    }

    // The cell, the button, and whether it went down there.
    Event<const std::string&, PointerButton, bool> ItemSelected;

    int RowsCount() const;
    // The first row to be seen.
    float ScrollPosition() const { return _scroll; }
    void SetScrollPosition(float row) { _wantedScroll = row; }

    void Press(Vec2Int cell, PointerButton button);
    void MoveTo(Vec2Int cell);
    void Draw();
    // Where words to the maker appear.
    Vec2 LowerMiddle() const { return _lowerMiddle; }

private:
    struct Place
    {
        Vec2 corner; // of the first cell, on the screen
        float cell = 0;
        Vec2 MiddleOf(Vec2Int cell) const;
        Vec2Int CellAt(Vec2 point) const;
    };
    void Scroll(float cell);
    void DrawSheet(const Place& place, int firstRow, int lastRow, std::optional<Vec2Int> pointed) const;
    void DrawItems(const Place& place, int firstRow, int lastRow) const;
    void DrawMarked(const Place& place, int firstRow, int lastRow, Vec2Int pointed) const;
    void HearMouse(const Place& place);
    std::optional<Vec2Int> FindPointed(const Place& place) const;

    const BubbleEditorModel& _model;
    const BubbleEditorLayerModel& _layers;
    const BubbleEditorInputModel& _input;
    const RowManipulationController& _rows;
    const IBubbleEditorSetting& _setting;
    ItemPictures& _pictures;

    float _scroll = 0;
    std::optional<float> _wantedScroll;
    Vec2 _lowerMiddle;
    std::optional<PointerButton> _held;
    std::set<std::string> _visited; // since it went down
    Vec2 _lastPoint;
};
}
