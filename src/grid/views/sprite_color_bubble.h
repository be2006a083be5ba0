/*
 * Ties one sprite renderer to the game settings, so that a bubble's type decides its picture.
 */
#pragma once

#include "engine/visuals/sprite_renderer.h"
#include "grid/views/colored_bubble_view.h"

namespace velmora
{
// One picture for each type: plain and two-coloured bubbles.
class SpriteColorBubble : public AColoredBubbleView
{
public:
    static void Describe(Fields<SpriteColorBubble>& fields) { fields("sprite", &SpriteColorBubble::_sprite); }
    // Keeps only the address, so the settings have to outlive the component; ChangeColorFromType
    // needs it set first.
    void Construct(const IBubbleGameSettings& settings) { _settings = &settings; }

protected:
    void ChangeColorFromType(const Colors& colors) override;

private:
    Ref<SpriteRenderer> _sprite;
    const IBubbleGameSettings* _settings = nullptr;
};
}
