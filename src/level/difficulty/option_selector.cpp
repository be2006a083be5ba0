#include "level/difficulty/option_selector.h"

#include "foundation/random/random_number_generator.h"

#include <algorithm>
#include <stdexcept>

namespace velmora
{
int LuckinessOptionSelector::ChooseOption(const std::vector<float>& goodness, LuckinessFeatureType featureType)
{
    float luck = std::clamp(_luckiness.Luckiness() * _luckiness.GetLuckinessMultiplier(featureType), -1.f, 1.f);
    double share = 1.0 / static_cast<double>(goodness.size());
    double total = 0;
    _accumulatedWeights.clear();
    for (float good : goodness)
        _accumulatedWeights.push_back(total += share + share * good * luck);

    double drawn = RandomNumberGeneratorProvider::Instance->NextDouble() * total;
    auto chosen = std::ranges::find_if(_accumulatedWeights, [=](double weight) { return weight >= drawn; });
    if (chosen == _accumulatedWeights.end())
        throw std::out_of_range("ChooseOption: There is no option to choose");
    return static_cast<int>(chosen - _accumulatedWeights.begin());
}

int RandomOptionSelector::ChooseOption(const std::vector<float>& goodness, LuckinessFeatureType)
{
    if (goodness.empty())
        throw std::out_of_range("ChooseOption: There is no option to choose");
    return RandomNumberGeneratorProvider::Instance->Next(0, static_cast<int>(goodness.size()));
}
}
