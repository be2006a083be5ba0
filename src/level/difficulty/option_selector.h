#pragma once

#include "level/difficulty/luckiness_model.h"

#include <vector>

namespace velmora
{
// Chooses among options by chance. Each is told by how good it is for the player, from -1 to 1; the answer is its
// place in the list.
class IOptionSelector
{
public:
    virtual ~IOptionSelector() = default;
    virtual int ChooseOption(const std::vector<float>& goodness, LuckinessFeatureType featureType) = 0;
};

// A lucky player gets the good ones more often.
class LuckinessOptionSelector : public IOptionSelector
{
public:
    explicit LuckinessOptionSelector(LuckinessModel& luckiness)
        : _luckiness(luckiness)
    {
    }
    int ChooseOption(const std::vector<float>& goodness, LuckinessFeatureType featureType) override;

private:
    LuckinessModel& _luckiness;
    std::vector<double> _accumulatedWeights;
};

class RandomOptionSelector : public IOptionSelector
{
public:
    int ChooseOption(const std::vector<float>& goodness, LuckinessFeatureType featureType) override;
};
}
