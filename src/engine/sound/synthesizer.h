#pragma once

#include <cstdint>
#include <vector>

namespace engine
{
struct SoundRecipe;

// Samples of the left and the right ear in turn.
using Samples = std::vector<std::int16_t>;

// Makes what the recipe describes. It takes a while: an effect some thousandths of a second, a tune a few tenths.
Samples Synthesize(const SoundRecipe& recipe);
}
