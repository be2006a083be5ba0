/*
 * Sets the triggers of a box's animator and turns the moments its clips report into tasks. The
 * clips reach the four methods by the names given in Describe; each method completes one source,
 * and WaitFor waits for such a source under the component's token. Opening and disappearing have
 * two sources each, one for the important part and one for the whole.
 */
#include "items/boxes/box_animator.h"

#include "foundation/animators/animation_events_delegate.h"

namespace velmora
{
namespace
{
const RegisterComponent<BoxAnimator> BoxAnimatorRegistered;
}

void BoxAnimator::Describe(Fields<BoxAnimator>& fields)
{
    fields("animator", &BoxAnimator::_animator);
    fields("initialState", &BoxAnimator::_initialState);
    fields("openTrigger", &BoxAnimator::_openTrigger);
    fields("disappearTrigger", &BoxAnimator::_disappearTrigger);
    fields("appearWingsTrigger", &BoxAnimator::_appearWingsTrigger);
    fields("disappearWingsTrigger", &BoxAnimator::_disappearWingsTrigger);
    fields.Call("BoxOpenImportantFinish", &BoxAnimator::BoxOpenImportantFinish);
    fields.Call("BoxOpen", &BoxAnimator::BoxOpen);
    fields.Call("BoxDisappearImportantFinish", &BoxAnimator::BoxDisappearImportantFinish);
    fields.Call("BoxDisappear", &BoxAnimator::BoxDisappear);
}

void BoxAnimator::Init(std::string stateName)
{
    _initialState = std::move(stateName);
    _animator->SetTrigger(_initialState);
}

Task<> BoxAnimator::OpenBoxImportantAsync()
{
    _animator->SetTrigger(_openTrigger);
    return WaitFor(_openingImportant);
}

Task<> BoxAnimator::DisappearImportantBoxAsync()
{
    // Goes through Init, so that OnEnable repeats this trigger from now on and not the earlier
    // one.
    Init(_disappearTrigger);
    return WaitFor(_disappearingImportant);
}

Task<> BoxAnimator::WaitFor(const CompletionSource<>& moment)
{
    return WaitForMomentAsync([=] { return moment.IsDone(); }, Token());
}
}
