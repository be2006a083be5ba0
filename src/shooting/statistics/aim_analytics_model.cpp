#include "shooting/statistics/aim_analytics_model.h"

#include "engine/events/message_dispatcher.h"
#include "engine/time/clock.h"
#include "grid/bubble_events.h"

namespace velmora
{
void AimAnalyticsModel::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::Aiming, this, &AimAnalyticsModel::OnAiming);
    MessageDispatcher::AddListener(BubbleEvents::AimingFinished, this, &AimAnalyticsModel::OnAimingFinished);
}

void AimAnalyticsModel::OnAiming()
{
    _startAimTime = Clock::Instance->SecondsSinceStart();
}

void AimAnalyticsModel::OnAimingFinished()
{
    _finishAimTime = Clock::Instance->SecondsSinceStart();
}
}
