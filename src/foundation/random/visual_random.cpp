#include "foundation/random/visual_random.h"

#include <algorithm>
#include <random>

namespace velmora
{
float VisualRandom(float from, float to)
{
    static std::minstd_rand source;
    float part = static_cast<float>(source() - source.min()) / static_cast<float>(source.max() - source.min());
    return from + (to - from) * part;
}

int VisualRandomInt(int from, int to)
{
    return std::min(from + static_cast<int>(VisualRandom(0, static_cast<float>(to - from))), to - 1);
}
}
