/*
 * Keeps account of what moves in the level and passes each change on. An animation's own event
 * reaches the manager, which changes the model first and raises its own event after that, so
 * listeners who then ask the model find it up to date.
 */
#include "level/session/level_animation_model.h"

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"

namespace velmora
{
void LevelAnimationModel::AddAnimation(ILevelAnimation& animation)
{
    _activeAnimations.Add(&animation, true);
    MessageDispatcher::SendMessageData(BubbleEvents::AnimatingLevelViewStarted, HasActiveAnimations());
}

void LevelAnimationModel::RemoveAnimation(ILevelAnimation& animation)
{
    _activeAnimations.Remove(&animation);
    // Sent after the removal, so the flag tells whether something else still moves: false means
    // that the last one has stopped.
    MessageDispatcher::SendMessageData(BubbleEvents::AnimatingLevelViewFinished, HasActiveAnimations());
}

void LevelAnimationManager::InitializeLevel()
{
    for (auto* animation : _animations)
    {
        animation->AnimationStarted.Add(this, &LevelAnimationManager::OnStarted);
        animation->AnimationFinished.Add(this, &LevelAnimationManager::OnFinished);
    }
}

void LevelAnimationManager::OnStarted(ILevelAnimation& animation)
{
    Tell("The level moves", [&] { _model.AddAnimation(animation); });
    LevelAnimationStarted();
}

void LevelAnimationManager::OnFinished(ILevelAnimation& animation)
{
    Tell("The level stands still", [&] { _model.RemoveAnimation(animation); });
    LevelAnimationFinished();
}
}
