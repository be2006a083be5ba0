#pragma once

#include "animation/composites/composite_effect.h"
#include "foundation/animators/animation_events_delegate.h"
#include "grid/views/i_bubble_can_be_activated.h"

namespace velmora
{
// Wraps up what it lies on, which has another colour when it is seen again.
class CandyView : public Component, public IBubbleCanBeActivated
{
public:
    static void Describe(Fields<CandyView>& fields);
    Task<> ActivateAsync(CancellationToken token, CancellationToken asyncExecutionCancellationToken) override;

private:
    Ref<CompositeEffect> _actionEffect;
    Ref<AnimationEventsDelegate> _animatorNotifier;
    std::string _colorChangedEvent;
};
}
