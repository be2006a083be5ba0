#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// What the bag of blasts puts into this level, and whether a trial begins with it.
class BagOfBlastsPanel : public EditorPanel
{
public:
    explicit BagOfBlastsPanel(BubbleEditorModel& model)
        : EditorPanel("BagOfBlastsPanel", "Bag of blasts", false)
        , _model(model)
    {
    }
    bool IsEnabledInEditor() const { return EnableInEditorLastState; }
    void ChangeAmount(const std::string& text);
    void Draw() override;

private:
    // Until the program ends.
    static inline bool EnableInEditorLastState = false;
    BubbleEditorModel& _model;
};
}
