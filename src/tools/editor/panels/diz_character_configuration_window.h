#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/item_pictures.h"

namespace velmora
{
// What Diz throws into the level, and after how many matches in a row.
class DizCharacterConfigurationWindow
{
public:
    using Checkpoints = std::vector<DizCharacterProgressionCheckpointConfig>;
    // One that is still being written may have no type.
    struct Row
    {
        int ConsecutiveMatches = 3;
        std::optional<velmora::GridItemType> GridItemType = velmora::GridItemType::CircleBlast;
        int GridItemTypeAmount = 1;
    };
    static constexpr int MostMatches = 20;
    static constexpr int MostItems = 10;

    DizCharacterConfigurationWindow(BubbleEditorModel& model, ItemPictures& pictures)
        : _model(model)
        , _pictures(pictures)
    {
    }

    void Open(const std::optional<Checkpoints>& checkpoints);
    bool IsOpen() const { return _isOpen; }
    std::vector<Row>& Rows() { return _rows; }
    // The level has them now, but for those without a type.
    void Confirm();
    void Cancel() { _isOpen = false; }
    void Draw();

private:
    void DrawRows();
    void DrawRow(Row& row);
    void DrawType(Row& row);

    BubbleEditorModel& _model;
    ItemPictures& _pictures;
    std::vector<Row> _rows;
    bool _isOpen = false;
};
}
