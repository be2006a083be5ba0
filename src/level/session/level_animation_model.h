#pragma once

#include "engine/base/ordered_map.h"
#include "engine/container/container.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/level_animation.h"

namespace velmora
{
// What moves in the level at the moment. The level hears of it by messages.
class LevelAnimationModel
{
public:
    bool HasActiveAnimations() const { return !_activeAnimations.empty(); }
    void AddAnimation(ILevelAnimation& animation);
    void RemoveAnimation(ILevelAnimation& animation);

private:
    OrderedMap<ILevelAnimation*, bool> _activeAnimations;
};

// Listens to all animations of the level.
class LevelAnimationManager : public ILevelInitializable
{
public:
    LevelAnimationManager(LevelAnimationModel& model, All<ILevelAnimation> animations)
        : _model(model)
        , _animations(std::move(animations))
    {
    }

    Event<> LevelAnimationStarted;
    Event<> LevelAnimationFinished;

    void InitializeLevel() override;

private:
    void OnStarted(ILevelAnimation& animation);
    void OnFinished(ILevelAnimation& animation);

    LevelAnimationModel& _model;
    All<ILevelAnimation> _animations;
};
}
