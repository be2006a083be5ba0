#include "shooting/aim/aim_limiter.h"

#include "grid/bubble_events.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
void AimLimiter::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::ChangedShooterBubble, this, &AimLimiter::OnChangedShooterBubble);
}

void AimLimiter::OnChangedShooterBubble(const Message& message)
{
    auto type = message.Data<ChangedShooterBubbleMessagePayload>().Bubble->Type();
    _model.SetReflectionModeEnabled(!AimReflectionConfig::IsReflectionRestricted(type));
}
}
