#include "level/features/features_model.h"

#include <algorithm>

namespace velmora
{
void ReadCell(std::string_view text, std::optional<FeatureType>& feature)
{
    feature = ParseEnum<FeatureType>(text);
    if (feature && !IsNamed(*feature))
        feature.reset();
}

void FeatureConfigPayload::Describe(Columns<FeatureConfigPayload>& columns)
{
    columns.Required("feature_name", &FeatureConfigPayload::FeatureType)
        .Required("is_enabled", &FeatureConfigPayload::IsFeatureEnabled)
        .Of<AConfigPayload>();
}

bool FeaturesModel::IsFeatureEnabled(FeatureType featureType) const
{
    if (auto forced = _forced.find(featureType); forced != _forced.end())
        return forced->second;
    if (auto row = _configurations.find(featureType); row != _configurations.end())
        return row->second.IsFeatureEnabled && _validator.IsAvailable(row->second);
    return std::ranges::find(_defaultFeatures, featureType) != _defaultFeatures.end();
}

bool FeaturesModel::IsFeatureEnabled(FeatureType featureType, const BubbleLevelVo* level) const
{
    if (level)
        for (auto& feature : level->Features)
            if (feature.FeatureType == featureType)
                return feature.IsEnabled;
    return IsFeatureEnabled(featureType);
}

void FeaturesModel::SetFeatureEnabled(FeatureType featureType, bool enabled)
{
    if (IsFeatureEnabled(featureType) == enabled)
        return;
    _forced[featureType] = enabled;
    FeatureStateChanged(featureType, enabled);
}

void FeaturesModel::SetFeatureConfigPayloads(std::vector<FeatureConfigPayload> payloads)
{
    _forced.clear();
    _configurations.clear();
    for (auto& payload : payloads)
        if (payload.FeatureType)
            _configurations.insert_or_assign(*payload.FeatureType, std::move(payload));
}

std::optional<int> FeaturesModel::TryGetUnlockLevel(FeatureType featureType) const
{
    auto row = _configurations.find(featureType);
    if (row == _configurations.end() || !row->second.FromLevel)
        return {};
    // Meant for this player but for the level.
    auto anyLevel = row->second;
    anyLevel.FromLevel.reset();
    return _validator.IsAvailable(anyLevel) ? row->second.FromLevel : std::nullopt;
}
}
