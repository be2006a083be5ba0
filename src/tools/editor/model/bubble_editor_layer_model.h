#pragma once

#include "tools/editor/model/bubble_editor_model.h"

#include <set>

namespace velmora
{
// Which layers of the grid are to be seen. Nobody erases what they don't see.
class BubbleEditorLayerModel
{
public:
    explicit BubbleEditorLayerModel(const BubbleEditorModel& model)
        : _model(model)
    {
    }

    bool IsSemiTransparent = false; // all but the lowest layer

    // Those that hold something, as they are listed and painted: by the text of their numbers, so that pins lie under
    // boxes.
    std::vector<int> Layers() const;
    static bool ComesBefore(int layer, int other) { return std::to_string(layer) < std::to_string(other); }

    bool IsShown(int layer) const { return !_hidden.contains(layer); }
    void SetShown(int layer, bool isShown)
    {
        if (isShown)
            _hidden.erase(layer);
        else
            _hidden.insert(layer);
    }
    void ShowAll() { _hidden.clear(); }

private:
    const BubbleEditorModel& _model;
    std::set<int> _hidden;
};
}
