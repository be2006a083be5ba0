#pragma once

#include "engine/base/math.h"
#include "engine/tasks/task.h"
#include "level/characters/i_character_view.h"

namespace engine
{
class SceneObject;
}

namespace velmora
{
// Vodid, who throws power balls for the energy bubbles that pop. She is there in her own levels only.
class IVodidCharacterView : public ICharacterView
{
public:
    // At a place in the parent's space. Over when the ball has arrived.
    virtual Task<> ThrowPowerBallAsync(Vec2 target, SceneObject& parent) = 0;
};
}
