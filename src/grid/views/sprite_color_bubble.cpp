/*
 * Swaps the sprite for that of the view's current type; without settings for it the old one stays.
 */
#include "grid/views/sprite_color_bubble.h"

namespace velmora
{
namespace
{
const RegisterComponent<SpriteColorBubble> SpriteColorBubbleRegistered;
}

void SpriteColorBubble::ChangeColorFromType(const Colors&)
{
    if (auto* settings = _settings->GetBubbleSettingsByType(View().Type()))
        _sprite->SetSprite(settings->Sprite);
}
}
