#pragma once

namespace velmora
{
// Chance that only changes how things look. It has a source of its own, so that what is drawn for the eye never
// changes what the rules draw.
float VisualRandom(float from, float to);
// The upper one is never drawn.
int VisualRandomInt(int from, int to);
// For a game that can be repeated; else each start draws anew.
void SeedVisualRandom(unsigned seed);
}
