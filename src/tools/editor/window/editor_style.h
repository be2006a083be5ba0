#pragma once

#include <imgui.h>

namespace velmora
{
// The editor in the game's colours: cream panels, blue and green buttons, the sky behind the bubbles.
inline const ImVec4 GridBackground{0.36f, 0.62f, 0.86f, 1};
void ApplyEditorStyle();
}
