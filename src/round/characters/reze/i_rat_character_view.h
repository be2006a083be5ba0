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
// Reze the rat, as the player sees him.
class IRatCharacterView : public ICharacterView
{
public:
    virtual SceneObject& Object() const = 0;
    // From its place to where things are thrown at it.
    virtual Vec2 AimPointOffset() const = 0;
    virtual bool IsEating() const = 0;

    virtual Task<> ShowAngryEmotionAsync() = 0;
    virtual Task<> StartEatingAsync() = 0;
    virtual Task<> FinishEatingAsync() = 0;
    virtual Task<> BlowGumAsync(CancellationToken token) = 0;
};
}
