/*
 * Draws a checkbox and a number, and keeps them in the model as an optional setting that exists
 * just while the box is ticked.
 */
#include "tools/editor/panels/generate_rows_panel.h"

#include "engine/text/numbers.h"

#include <imgui.h>

namespace velmora
{
void GenerateRowsPanel::Change(bool isEnabled, const std::string& missedMatches)
{
    _missedMatches = ParseNumber<int>(missedMatches).value_or(0);
    _model.GenerateRowsConfig.reset();
    if (isEnabled)
        _model.GenerateRowsConfig = {_missedMatches};
}

void GenerateRowsPanel::Draw()
{
    bool isEnabled = _model.GenerateRowsConfig.has_value();
    // The panel's own number outlives the setting, so ticking the box again puts back the count
    // last shown.
    if (isEnabled)
        _missedMatches = _model.GenerateRowsConfig->GenerateRowAfterMissedMatchesCount;
    auto count = std::to_string(_missedMatches);
    bool isChanged = ImGui::Checkbox("After", &isEnabled);
    ImGui::SameLine();
    isChanged |= PanelWidgets::NumberField("missed matches", count, 3);
    if (isChanged)
        Change(isEnabled, count);
}
}
