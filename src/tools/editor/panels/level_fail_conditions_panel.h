#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

#include <map>

namespace velmora
{
// What loses the level.
class LevelFailConditionsPanel : public EditorPanel
{
public:
    explicit LevelFailConditionsPanel(BubbleEditorModel& model)
        : EditorPanel("LevelFailConditionsPanel", "Fail conditions")
        , _model(model)
    {
    }
    // The text is the number of rows or seconds.
    void UpdateCondition(LevelFailConditionType type, const std::string& inputText, bool isActive);
    void Draw() override;

private:
    const LevelFailConditionPayload* Find(LevelFailConditionType type) const;

    BubbleEditorModel& _model;
    // Rows or seconds, which also stay while their condition is off.
    std::map<LevelFailConditionType, int> _numbers{{LevelFailConditionType::RowsCountExceeded, 16},
                                                   {LevelFailConditionType::TimeSpan, 180}};
};
}
