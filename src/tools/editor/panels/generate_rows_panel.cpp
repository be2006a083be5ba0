#include "tools/editor/panels/generate_rows_panel.h"

#include "engine/text/numbers.h"

#include <imgui.h>

namespace velmora
{
namespace
{
constexpr int UsualMissedMatches = 3;
}

void GenerateRowsPanel::Change(bool isEnabled, const std::string& missedMatches)
{
    _model.GenerateRowsConfig.reset();
    if (isEnabled)
        _model.GenerateRowsConfig = {ParseNumber<int>(missedMatches).value_or(0)};
}

void GenerateRowsPanel::Draw()
{
    bool isEnabled = _model.GenerateRowsConfig.has_value();
    auto count =
        std::to_string(isEnabled ? _model.GenerateRowsConfig->GenerateRowAfterMissedMatchesCount : UsualMissedMatches);
    bool isChanged = ImGui::Checkbox("After", &isEnabled);
    ImGui::SameLine();
    isChanged |= PanelWidgets::NumberField("missed matches", count, 3);
    if (isChanged)
        Change(isEnabled, count);
}
}
