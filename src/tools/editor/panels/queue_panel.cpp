/*
 * Shows the shot queue as rows, one for each bucket, and edits it through copies. Each change
 * takes a fresh copy from Buckets, alters it and sends the whole list by signal, without writing
 * the model here. Drawing works on a copy of its own, so a change made midway leaves the rows
 * being drawn as they were.
 */
#include "tools/editor/panels/queue_panel.h"

#include "engine/text/numbers.h"
#include "grid/grid_item_types.h"
#include "tools/editor/model/editor_signals.h"

#include <imgui.h>

#include <algorithm>

namespace velmora
{
std::vector<BucketVo> QueuePanel::Buckets() const
{
    auto buckets = _model.Buckets;
    if (buckets.empty())
        buckets.emplace_back();
    // Short lists are filled up so that each colour has a weight at its index; longer ones aren't
    // cut.
    for (auto& bucket : buckets)
        bucket.Weights.resize(std::max<std::size_t>(bucket.Weights.size(), GridItemTypes::Colors.size()));
    return buckets;
}

void QueuePanel::Update(std::vector<BucketVo> buckets)
{
    _signalBus.Fire(QueuesUpdatedSignal{std::move(buckets)});
}

void QueuePanel::ChangeShotsCount(std::size_t bucket, const std::string& text)
{
    auto buckets = Buckets();
    auto count = ParseNumber<int>(text);
    // Text without a number changes nothing, while 0 or less becomes 1 shot below.
    if (!count)
        return;
    buckets.at(bucket).ShotsCount = std::max(1, *count);
    Update(std::move(buckets));
}

void QueuePanel::ChangeWeight(std::size_t bucket, std::size_t color, int weight)
{
    auto buckets = Buckets();
    buckets.at(bucket).Weights.at(color) = std::max(0, weight);
    Update(std::move(buckets));
}

void QueuePanel::Insert(std::size_t before)
{
    auto buckets = Buckets();
    buckets.insert(buckets.begin() + static_cast<std::ptrdiff_t>(before), BucketVo());
    Update(std::move(buckets));
}

void QueuePanel::Delete(std::size_t bucket)
{
    auto buckets = Buckets();
    buckets.erase(buckets.begin() + static_cast<std::ptrdiff_t>(bucket));
    // Deleting the only row leaves a default one in its place, so the signal doesn't carry an
    // empty list.
    if (buckets.empty())
        buckets.emplace_back();
    Update(std::move(buckets));
}

void QueuePanel::Draw()
{
    auto buckets = Buckets();
    for (std::size_t i = 0; i < buckets.size(); i++)
    {
        // The rows use the same labels, so ImGui needs this id to tell them apart.
        ImGui::PushID(static_cast<int>(i));
        DrawBucket(i, buckets[i]);
        ImGui::PopID();
    }
}

void QueuePanel::DrawBucket(std::size_t index, const BucketVo& bucket)
{
    auto text = std::to_string(bucket.ShotsCount);
    if (PanelWidgets::NumberField("##shots", text, 2.2f))
        ChangeShotsCount(index, text);
    PanelWidgets::Hint("For so many shots");
    DrawWeights(index, bucket);
    ImGui::SameLine();
    if (ImGui::Button("+"))
        Insert(index);
    PanelWidgets::Hint("A row before this one");
    ImGui::SameLine();
    if (ImGui::Button("x"))
        Delete(index);
}

void QueuePanel::DrawWeights(std::size_t index, const BucketVo& bucket)
{
    std::size_t color = 0;
    for (auto type : GridItemTypes::Colors)
    {
        auto* settings = _settings.GetBubbleSettingsByType(type);
        auto tone = settings->BaseColor;
        ImGui::SameLine(0, ImGui::GetFontSize() / 6);
        ImGui::PushStyleColor(ImGuiCol_FrameBg, ImVec4(tone.r * 0.75f, tone.g * 0.75f, tone.b * 0.75f, 1));
        ImGui::PushStyleColor(ImGuiCol_Text, IM_COL32_WHITE);
        // The weights follow the order of GridItemTypes::Colors, which is why a plain counter
        // finds them.
        auto weight = std::to_string(bucket.Weights[color]);
        ImGui::PushID(static_cast<int>(color));
        // Text without a number counts as 0, and ChangeWeight raises negative numbers to 0.
        if (PanelWidgets::NumberField("##weight", weight, 1.75f))
            ChangeWeight(index, color, ParseNumber<int>(weight).value_or(0));
        ImGui::PopStyleColor(2);
        PanelWidgets::Hint(std::string(EnumName(type)).c_str());
        ImGui::PopID();
        color++;
    }
}
}
