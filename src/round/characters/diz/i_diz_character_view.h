#pragma once

#include "engine/base/math.h"
#include "engine/drawing/sprite.h"
#include "engine/scene/ref.h"
#include "engine/tasks/task.h"
#include "level/characters/i_character_view.h"

namespace engine
{
class SceneObject;
}

namespace velmora
{
// Diz and his meter, as the player sees them.
class IDizCharacterView : public ICharacterView
{
public:
    // From 0 to 1. Over when the needle has arrived, or turns elsewhere.
    virtual Task<> SetProgressAsync(float progress) = 0;
    // The icons change to what comes next and what comes after it.
    virtual Task<> ConsumeAsync(std::vector<Sprite> sprites) = 0;
    // What he throws next, and after that if it is something else.
    virtual void Init(const std::vector<Sprite>& sprites) = 0;
    // Each object flies out of his hand to its place in the world.
    virtual Task<> ThrowBubbleAsync(std::vector<Ref<SceneObject>> targets, std::vector<Vec2> to,
                                    CancellationToken token) = 0;
    virtual Task<> ShowSadEmotionAsync() = 0;
    virtual Task<> ShowHappyEmotionAsync() = 0;
};
}
