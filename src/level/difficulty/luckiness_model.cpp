#include "level/difficulty/luckiness_model.h"

#include "engine/base/log.h"

namespace velmora
{
void LuckinessModel::SetLuckiness(float luckiness)
{
    bool isPossible = luckiness >= -1 && luckiness <= 1;
    if (!isPossible)
        LogError("Luckiness out of possible values, range=[-1;1]");
    _luckiness = isPossible ? luckiness : 0;
}

float LuckinessModel::GetLuckinessMultiplier(LuckinessFeatureType type) const
{
    auto at = _luckinessMultiplier.find(type);
    return at == _luckinessMultiplier.end() ? 1 : at->second;
}
}
