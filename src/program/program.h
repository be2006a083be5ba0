#pragma once

#include "program/options.h"

namespace velmora
{
// The game from its first frame to its last.
void Play(const Options& options);
}
