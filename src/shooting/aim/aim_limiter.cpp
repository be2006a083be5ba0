#include "shooting/aim/aim_limiter.h"

#include "grid/views/i_bubble_view.h"
#include "level/bubble_events.h"

namespace velmora
{
void AimLimiter::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::ChangedShooterBubble, this, &AimLimiter::OnChangedShooterBubble);
}

void AimLimiter::Dispose()
{
    MessageDispatcher::RemoveListener(BubbleEvents::ChangedShooterBubble, this, &AimLimiter::OnChangedShooterBubble);
}

void AimLimiter::OnChangedShooterBubble(const Message& message)
{
    auto type = message.Data<ChangedShooterBubbleMessagePayload>().Bubble->Type();
    _model.SetReflectionModeEnabled(!AimReflectionConfig::IsReflectionRestricted(type));
}
}
