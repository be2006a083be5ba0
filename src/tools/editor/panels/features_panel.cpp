/*
 * Shows and edits which features the level overrides. A feature without an entry in the model's
 * list isn't overridden; one with an entry is switched on or off by it. Draw reads the list afresh
 * in each frame and hands a changed tick to Change, which adds, updates or erases the entry.
 */
#include "tools/editor/panels/features_panel.h"

#include <imgui.h>

#include <algorithm>

namespace velmora
{
namespace
{
// The game asks the level about them.
constexpr FeatureType Overridable[] = {FeatureType::ChargeableBooster,
                                       FeatureType::PreLevelBoosters,
                                       FeatureType::Inventory,
                                       FeatureType::WinStreak,
                                       FeatureType::Lives,
                                       FeatureType::DynamicLevelReward,
                                       FeatureType::AdaptiveUserChallenge};
}

void FeaturesPanel::Change(FeatureType type, bool isOverride, bool isEnabled)
{
    auto& features = _model.Features;
    auto at = std::ranges::find(features, type, &FeaturePayload::FeatureType);
    // Erasing takes every entry of the type, should a file have several, while an update reaches
    // only the first.
    if (!isOverride)
        std::erase_if(features, [&](auto& feature) { return feature.FeatureType == type; });
    else if (at != features.end())
        at->IsEnabled = isEnabled;
    else
        features.push_back({type, isEnabled});
}

void FeaturesPanel::Draw()
{
    for (auto type : Overridable)
    {
        auto at = std::ranges::find(_model.Features, type, &FeaturePayload::FeatureType);
        bool isOverride = at != _model.Features.end();
        // The iterator may be the end, so isOverride is asked first. A feature that was just
        // ticked therefore starts as off.
        bool isEnabled = isOverride && at->IsEnabled;
        auto name = std::string(EnumName(type));
        bool isChanged = ImGui::Checkbox(name.c_str(), &isOverride);
        if (isOverride)
        {
            ImGui::SameLine(ImGui::GetContentRegionAvail().x - ImGui::GetFontSize() * 2.5f);
            // The box is drawn even if the first one has changed, as |= doesn't short-circuit. The
            // name after ## keeps the IDs of the "on" boxes apart.
            isChanged |= ImGui::Checkbox(("on##" + name).c_str(), &isEnabled);
        }
        // Change may add or erase entries, so the iterator above must not be used after it.
        if (isChanged)
            Change(type, isOverride, isEnabled);
    }
    // Others stay as the file has them.
    for (auto& feature : _model.Features)
        if (std::ranges::find(Overridable, feature.FeatureType) == std::end(Overridable))
            ImGui::TextDisabled("%s: %s", std::string(EnumName(feature.FeatureType)).c_str(),
                                feature.IsEnabled ? "on" : "off");
}
}
