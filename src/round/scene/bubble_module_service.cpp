#include "round/scene/bubble_module_service.h"

#include "engine/base/log.h"
#include "engine/tasks/time.h"
#include "grid/bubble_events.h"
#include "round/scene/level_success_command.h"

namespace velmora
{
void BubbleModuleService::Initialize()
{
    _shooter.BubbleFiring.Add(this, &BubbleModuleService::OnBubbleFiring);
    _level.LevelIntroStarted.Add(this, &BubbleModuleService::OnLevelIntroStarted);
    MessageDispatcher::AddListener(BubbleEvents::LevelFailed, this, &BubbleModuleService::OnLevelFailed);
    MessageDispatcher::AddListener(BubbleEvents::LevelSuccess, this, &BubbleModuleService::OnLevelSuccess);
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &BubbleModuleService::OnIntroFinished);
    MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &BubbleModuleService::OnReactionsFinished);
    MessageDispatcher::AddListener(BubbleEvents::SwappedShooterBubble, this,
                                   &BubbleModuleService::OnSwappedShooterBubble);
    MessageDispatcher::AddListener(BubbleEvents::SnappedBubble, this, &BubbleModuleService::OnSnappedBubble);
}

// Somebody who has played all levels plays an earlier one than their own.
void BubbleModuleService::RetryLevel()
{
    _exit.ToLevel(_record.LevelType == LevelType::Regular ? _record.LevelId : _user.UserLevel());
}

void BubbleModuleService::Track(AnalyticsEvent event, AnalyticsEventParametersBuilder parameters)
{
    _analytics.TrackEvent(event, _envelope.Build(std::move(parameters)));
}

void BubbleModuleService::OnLevelIntroStarted()
{
    LogInfo("Starting level: {}  {} ", _record.LevelId, _record.LevelName);
}

void BubbleModuleService::OnBubbleFiring(GridItemType type)
{
    Track(AnalyticsEvent::FiringBubble, AnalyticsEventParametersBuilder()
                                            .AddOrSetParameter("grid_item_type", EnumName(type))
                                            .AddOrSetParameter("max_grid_y", _views.GetMaxGridY())
                                            .AddOrSetParameter("aim_bounce", _aim.AimHasBounce()));
    _bubbleFiringFrame = Time::Frame;
    _bubbleFiringTime = Time::Now;
}

void BubbleModuleService::OnReactionsFinished(const Message& message)
{
    auto& shot = message.Data<ReactionsFinishedMessagePayload>();
    bool isTapped = _features.IsFeatureEnabled(FeatureType::TapToShoot);
    Track(AnalyticsEvent::FiredBubble,
          AnalyticsEventParametersBuilder()
              .AddOrSetParameter("grid_item_type", EnumName(shot.ItemType))
              .AddOrSetParameter("coordinate", ToJson(shot.Coordinate))
              .AddOrSetParameter("aim_duration", isTapped ? -100 : _aim.LastShootAimDuration())
              .AddOrSetParameter("shot_duration", static_cast<float>(Time::Now - _bubbleFiringTime))
              .AddOrSetParameter("shot_frames", Time::Frame - _bubbleFiringFrame));
}

void BubbleModuleService::OnSwappedShooterBubble(const Message& message)
{
    auto* from = message.Data<SwappedShooterBubbleMessagePayload>().From;
    Track(AnalyticsEvent::ShooterBubbleSwapped,
          AnalyticsEventParametersBuilder().AddOrSetParameter("grid_item_type", EnumName(from->Type())));
}

void BubbleModuleService::OnSnappedBubble(const Message& message)
{
    auto& shot = message.Data<SnappedBubbleMessagePayload>();
    LogInfo("Snapped bubble. Type: {} | GridCoordinates: ({}, {})", EnumName(shot.GridItemType), shot.GridCoordinates.x,
            shot.GridCoordinates.y);
}

void BubbleModuleService::OnLevelSuccess()
{
    LogInfo("Succeeded level: {}  {}", _record.LevelId, _record.LevelName);
    Tell("Reporting a won level",
         [this] { _analytics.TrackEvent(AnalyticsEvent::LevelSuccess, _envelope.BuildLevelComplete()); });
    _signalBus.Fire(LevelSuccessSignal());
}
}
