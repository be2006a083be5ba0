#pragma once

#include "engine/data/json.h"

namespace engine
{
// Some of the layers that objects are told apart by: bit n stands for layer n. Content files list them: [18, 20].
struct LayerMask
{
    int bits = 0;
};

inline void FromJson(const Json& json, LayerMask& value)
{
    value.bits = 0;
    for (int layer : json.As<std::vector<int>>())
        value.bits |= 1 << (layer & 31);
}
}
