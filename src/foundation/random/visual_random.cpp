#include "foundation/random/visual_random.h"

#include <algorithm>
#include <random>

namespace velmora
{
namespace
{
std::mt19937 Source{std::random_device()()};
}

void SeedVisualRandom(unsigned seed)
{
    Source.seed(seed);
}

float VisualRandom(float from, float to)
{
    float part = static_cast<float>(Source() - Source.min()) / static_cast<float>(Source.max() - Source.min());
    return from + (to - from) * part;
}

int VisualRandomInt(int from, int to)
{
    return std::min(from + static_cast<int>(VisualRandom(0, static_cast<float>(to - from))), to - 1);
}
}
