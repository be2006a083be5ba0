/*
 * Shows a flash made of lines and an effect. Playing the effect does not place the lines, so
 * SetPowerRayPositions has to come first or they keep their former ends.
 */
#pragma once

#include "animation/effect.h"
#include "engine/visuals/line_renderer.h"
#include "game.h"

namespace velmora
{
// A flash of power from one place to another.
class VodidLightningProjectileView : public Component
{
public:
    static constexpr std::size_t LineBeginIndex = 0;
    static constexpr std::size_t LineEndIndex = 1;
    static void Describe(Fields<VodidLightningProjectileView>& fields);

    void SetPowerRayPositions(Vec2 from, Vec2 to);
    Task<> PlayPowerEffectAsync() { return _effect->PlayAsync(Token()); }

private:
    std::vector<Ref<LineRenderer>> _lineRenderers;
    Ref<Effect> _effect;
};
}
