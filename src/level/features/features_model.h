#pragma once

#include "config/targeting/config_availability.h"
#include "foundation/features/feature_switches.h"
#include "level/file/bubble_level_vo.h"

#include <functional>
#include <map>
#include <optional>
#include <vector>

namespace velmora
{
// A name that no feature has makes a row without a feature, not a bad row.
void ReadCell(std::string_view text, std::optional<FeatureType>& feature);

// A row of the features table. Its "from_level" is where the feature unlocks.
struct FeatureConfigPayload : AConfigPayload
{
    std::optional<velmora::FeatureType> FeatureType;
    bool IsFeatureEnabled = false;

    static void Describe(Columns<FeatureConfigPayload>& columns);
};

// The same for who may switch them, and ask by level.
class IFeaturesModel : public IFeatureSwitches
{
public:
    using IFeatureSwitches::IsFeatureEnabled;
    // A level's file may decide for its level. `level` may be missing.
    virtual bool IsFeatureEnabled(FeatureType featureType, const BubbleLevelVo* level) const = 0;
    virtual void SetFeatureEnabled(FeatureType featureType, bool enabled) = 0;
    virtual void SetFeatureConfigPayloads(std::vector<FeatureConfigPayload> payloads) = 0;
    virtual std::optional<int> TryGetUnlockLevel(FeatureType featureType) const = 0;
};

class FeaturesModel : public IFeaturesModel
{
public:
    FeaturesModel(ConfigAvailabilityValidator& validator, const std::vector<FeatureType>& defaultFeatures)
        : _validator(validator)
        , _defaultFeatures(defaultFeatures)
    {
    }

    bool IsFeatureEnabled(FeatureType featureType) const override;
    bool IsFeatureEnabled(FeatureType featureType, const BubbleLevelVo* level) const override;
    void SetFeatureEnabled(FeatureType featureType, bool enabled) override;
    void SetFeatureConfigPayloads(std::vector<FeatureConfigPayload> payloads) override;
    std::optional<int> TryGetUnlockLevel(FeatureType featureType) const override;

private:
    ConfigAvailabilityValidator& _validator;
    std::vector<FeatureType> _defaultFeatures;
    std::map<FeatureType, FeatureConfigPayload> _configurations;
    std::map<FeatureType, bool> _forced;
};
}
