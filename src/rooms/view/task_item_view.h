#pragma once

#include "animation/effect.h"
#include "engine/tweens/tween_sequencer.h"

namespace velmora
{
// What one task changes in a room.
class BaseTaskItemView : public Component
{
public:
    // Whether it is done. At once.
    virtual void SetActive(bool) {}
    // The show of how it gets done.
    virtual Task<> ActivateAsync(CancellationToken) { co_return; }
};

// An old thing and the new one that takes its place.
class TaskItemView : public BaseTaskItemView
{
public:
    static void Describe(Fields<TaskItemView>& fields);

    void SetActive(bool isActive) override;
    Task<> ActivateAsync(CancellationToken token) override;

private:
    Ref<SceneObject> _oldContent; // may be missing: nothing stood there
    Ref<SceneObject> _contentContainer;
    Ref<Effect> _activationEffect;
    Ref<TweenSequencer> _animationEffect; // goes before the other
};
}
