/*
 * Edits the points for each star straight in the model, with the fields side by side in one line.
 */
#include "tools/editor/panels/score_star_costs_panel.h"

#include "engine/text/numbers.h"

#include <imgui.h>

#include <algorithm>

namespace velmora
{
void ScoreStarCostsPanel::Change(std::size_t star, const std::string& text)
{
    auto& costs = _model.ScoreStarCosts;
    // The model may hold fewer costs than there are stars: a list of one grows to three here, and
    // a longer one keeps its length.
    costs.resize(std::max(costs.size(), Stars));
    costs.at(star) = ParseNumber<int>(text).value_or(0);
}

void ScoreStarCostsPanel::Draw()
{
    for (std::size_t star = 0; star < Stars; star++)
    {
        if (star > 0)
            ImGui::SameLine();
        auto& costs = _model.ScoreStarCosts;
        auto text = std::to_string(star < costs.size() ? costs[star] : 0);
        if (PanelWidgets::NumberField(("##star" + std::to_string(star)).c_str(), text, 4))
            Change(star, text);
    }
}
}
