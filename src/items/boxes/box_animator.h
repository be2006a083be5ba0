#pragma once

#include "engine/animation/animator.h"
#include "game.h"

namespace velmora
{
// Plays a box's clips. They report their moments back: the important ones are those that others wait for.
class BoxAnimator : public Component
{
public:
    static void Describe(Fields<BoxAnimator>& fields);

    // How the box looks from now on, also whenever it is shown anew.
    void Init(std::string stateName);

    Task<> OpenBoxImportantAsync();
    Task<> DisappearImportantBoxAsync();
    // The whole of what the two above have begun.
    Task<> OpenBoxAsync() { return WaitFor(_opening); }
    Task<> DisappearBoxAsync() { return WaitFor(_disappearing); }

    void StartFly() { _animator->SetTrigger(_appearWingsTrigger); }
    void StopFly() { _animator->SetTrigger(_disappearWingsTrigger); }

protected:
    void OnEnable() override { _animator->SetTrigger(_initialState); }

private:
    Task<> WaitFor(const CompletionSource<>& moment);

    // For the clips.
    void BoxOpenImportantFinish() { _openingImportant.SetResult(); }
    void BoxOpen() { _opening.SetResult(); }
    void BoxDisappearImportantFinish() { _disappearingImportant.SetResult(); }
    void BoxDisappear() { _disappearing.SetResult(); }

    Ref<Animator> _animator;
    std::string _initialState = "Appear";
    std::string _openTrigger = "Open";
    std::string _disappearTrigger = "Disappear";
    std::string _appearWingsTrigger = "Appear_Wings";
    std::string _disappearWingsTrigger = "Disappear_Wings";

    CompletionSource<> _openingImportant;
    CompletionSource<> _opening;
    CompletionSource<> _disappearingImportant;
    CompletionSource<> _disappearing;
};
}
