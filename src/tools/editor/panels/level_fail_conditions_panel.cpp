/*
 * Draws a checkbox for each fail condition, and a number beside the two that need one while they
 * are ticked. A change replaces the condition in the model's list. The panel remembers the
 * numbers, so a condition that is switched off and on again gets its last one back.
 */
#include "tools/editor/panels/level_fail_conditions_panel.h"

#include "engine/text/numbers.h"

#include <fmt/format.h>
#include <imgui.h>

#include <algorithm>
#include <stdexcept>

namespace velmora
{
const LevelFailConditionPayload* LevelFailConditionsPanel::Find(LevelFailConditionType type) const
{
    auto& conditions = *_model.FailConditions;
    // The result points into the model's own list, so it is good only until that list changes.
    auto at = std::ranges::find(conditions, type, &LevelFailConditionPayload::LevelFailConditionType);
    return at == conditions.end() ? nullptr : &*at;
}

void LevelFailConditionsPanel::UpdateCondition(LevelFailConditionType type, const std::string& inputText, bool isActive)
{
    if (!IsNamed(type))
        throw std::out_of_range("There is no such fail condition");
    auto& conditions = *_model.FailConditions;
    // Taken out first and appended anew below, so an edited condition moves to the end of the
    // list. Text without a number becomes 0.
    if (auto* old = Find(type))
        conditions.erase(conditions.begin() + (old - conditions.data()));
    if (!isActive)
        return;
    LevelFailConditionPayload condition{type};
    int number = ParseNumber<int>(inputText).value_or(0);
    if (type == LevelFailConditionType::RowsCountExceeded)
        condition.RowsCount = number;
    if (type == LevelFailConditionType::TimeSpan)
        condition.Seconds = number;
    conditions.push_back(condition);
}

void LevelFailConditionsPanel::Draw()
{
    for (auto type : EnumValues<LevelFailConditionType>())
    {
        auto* condition = Find(type);
        bool isActive = condition;
        bool isRows = type == LevelFailConditionType::RowsCountExceeded;
        // For a type that has no number yet, this adds a 0 to the map.
        int& number = _numbers[type];
        if (condition)
            number = isRows ? condition->RowsCount : condition->Seconds;
        auto text = std::to_string(number);
        auto name = std::string(EnumName(type));
        bool isChanged = ImGui::Checkbox(name.c_str(), &isActive);
        if (isActive && (isRows || type == LevelFailConditionType::TimeSpan))
        {
            ImGui::SameLine();
            isChanged |= PanelWidgets::NumberField(fmt::format("{}##{}", isRows ? "rows" : "s", name).c_str(), text, 3);
        }
        if (isChanged)
            UpdateCondition(type, text, isActive);
    }
}
}
