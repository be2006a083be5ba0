#include "foundation/random/visual_random.h"

#include <random>

namespace velmora
{
float VisualRandom(float from, float to)
{
    static std::minstd_rand source;
    float part = static_cast<float>(source() - source.min()) / static_cast<float>(source.max() - source.min());
    return from + (to - from) * part;
}
}
