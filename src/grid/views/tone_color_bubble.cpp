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

void ToneColorBubble::ChangeColorFromType(const Colors& colors)
{
    std::string tone(EnumName(colors.at(0)));
    std::ranges::transform(tone, tone.begin(), [](unsigned char letter) { return std::tolower(letter); });
    for (auto* renderer : Object().GetAllInChildren<SpriteRenderer>(true))
    {
        auto& name = renderer->GetSprite().Name();
        if (auto colon = name.find(':'); colon != name.npos)
            renderer->SetSprite(Sprite(name.substr(0, colon + 1) + tone));
    }
}
}
