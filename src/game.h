#pragma once

// Every part of the game is written in these words: what the engine names needs no prefix here.
namespace engine
{
}

namespace velmora
{
using namespace engine;
}
