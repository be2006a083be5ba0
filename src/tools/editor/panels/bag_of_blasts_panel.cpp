/*
 * Edits the level's booster type and amount in place, with nothing to confirm. The tick below them
 * is no part of the level: it is static, so all panels of this class share it.
 */
#include "tools/editor/panels/bag_of_blasts_panel.h"

#include "engine/base/log.h"
#include "engine/text/numbers.h"

#include <imgui.h>

namespace velmora
{
void BagOfBlastsPanel::ChangeAmount(const std::string& text)
{
    if (auto amount = ParseNumber<int>(text))
        _model.BagOfBlastsPreLevelBoosterConfig.SpawnedBoosterCount = amount;
    else
        LogWarning("Booster amount must be an integer");
}

void BagOfBlastsPanel::Draw()
{
    auto& bag = _model.BagOfBlastsPreLevelBoosterConfig;
    // The list leaves out the value 0, so type 1 is entry 0 and type 2 is entry 1; adding 1 turns
    // the entry back.
    int chosen = static_cast<int>(bag.SpawnedBoosterType) - 1;
    if (PanelWidgets::Choice("##type", chosen, {"CircleBlast", "RowBlast"}, 8))
        bag.SpawnedBoosterType = static_cast<BagOfBlastsSpawnedBoosterType>(chosen + 1);
    ImGui::SameLine();
    auto amount = bag.SpawnedBoosterCount ? std::to_string(*bag.SpawnedBoosterCount) : "";
    if (PanelWidgets::NumberField("of them", amount, 3))
        ChangeAmount(amount);
    PanelWidgets::Hint("Empty: as many as the grid's size asks for");
    ImGui::Checkbox("Play with it from here", &EnableInEditorLastState);
}
}
