/*
 * Edits the recolouring and the merging of clusters straight in the model, through references to
 * its fields. Each number is shown as text and written back when its field reports a change; text
 * that is no number becomes 0.
 */
#include "tools/editor/panels/merge_clusters_panel.h"

#include "engine/text/numbers.h"

#include <fmt/format.h>
#include <imgui.h>

namespace velmora
{
void MergeClustersPanel::Draw()
{
    ImGui::Checkbox("Recolour in each try", &_model.IsRecolorEnabled);
    auto& merge = _model.MergeClusters;
    DrawNumber("complexity", "After so many lost tries it gets easier", merge.Complexity);
    DrawNumber("easy chance", "Clusters that join at most, in percent", merge.MaxCluster);
    DrawNumber("hard chance", "Clusters that join in the first try, in percent", merge.MinCluster);
}

void MergeClustersPanel::DrawNumber(const char* label, const char* hint, float& value)
{
    auto text = fmt::format("{}", value);
    if (PanelWidgets::NumberField(label, text))
        value = ParseNumber<float>(text).value_or(0);
    PanelWidgets::Hint(hint);
}
}
