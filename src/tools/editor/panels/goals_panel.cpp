/*
 * Draws a checkbox for each goal type. The ticks are read from the model in each draw, and a click
 * only fires a signal.
 */
#include "tools/editor/panels/goals_panel.h"

#include "engine/events/tell.h"
#include "tools/editor/model/editor_signals.h"

#include <imgui.h>

namespace velmora
{
void GoalsPanel::Draw()
{
    for (auto type : EnumValues<LevelGoalType>())
    {
        bool isOn = _model.HasGoal(type);
        if (ImGui::Checkbox(std::string(EnumName(type)).c_str(), &isOn))
            Tell("Changing the goals", [&] { _signalBus.Fire(ChangeLevelGoalEditorSignal{type, isOn}); });
    }
}
}
