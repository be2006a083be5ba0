/*
 * Switches the tone of sprites through their names: what follows the colon gives way to the
 * colour's name in lower case.
 */
#include "grid/views/tone_color_bubble.h"

#include "engine/visuals/sprite_renderer.h"

#include <algorithm>
#include <cctype>

namespace velmora
{
namespace
{
const RegisterComponent<ToneColorBubble> ToneColorBubbleRegistered;
}

void ShowTone(SceneObject& object, GridItemColor color)
{
    std::string tone(EnumName(color));
    std::ranges::transform(tone, tone.begin(), [](unsigned char letter) { return std::tolower(letter); });
    for (auto* renderer : object.GetAllInChildren<SpriteRenderer>(true))
    {
        auto& name = renderer->GetSprite().Name();
        // For red, "items/fruit:blue" keeps "items/fruit:" and gets "red" after it; a name without
        // a colon is left alone.
        if (auto colon = name.find(':'); colon != name.npos)
            renderer->SetSprite(Sprite(name.substr(0, colon + 1) + tone));
    }
}
}
