#include "round/scene/bubble_module_service.h"

#include "analytics/server_log_fields.h"
#include "engine/base/log.h"
#include "engine/tasks/time.h"
#include "grid/bubble_events.h"
#include "level/session/chargeable_booster_events.h"
#include "tutorials/tutorial_message_types.h"

namespace velmora
{
void BubbleModuleService::Initialize()
{
    _shooter.BubbleFiring.Add(this, &BubbleModuleService::OnBubbleFiring);
    _level.LevelIntroStarted.Add(this, &BubbleModuleService::OnLevelIntroStarted);
    _level.LevelWon.Add(this, &BubbleModuleService::OnLevelWon);
    MessageDispatcher::AddListener(BubbleEvents::LevelQuitting, this, &BubbleModuleService::OnLevelQuitting);
    MessageDispatcher::AddListener(BubbleEvents::LevelFailed, this, &BubbleModuleService::OnLevelFailed);
    MessageDispatcher::AddListener(BubbleEvents::LevelSuccess, this, &BubbleModuleService::OnLevelSuccess);
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &BubbleModuleService::OnIntroFinished);
    MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &BubbleModuleService::OnReactionsFinished);
    MessageDispatcher::AddListener(BubbleEvents::SwappedShooterBubble, this,
                                   &BubbleModuleService::OnSwappedShooterBubble);
    MessageDispatcher::AddListener(BubbleEvents::SnappedBubble, this, &BubbleModuleService::OnSnappedBubble);
    MessageDispatcher::AddListener(ChargeableBoosterEvents::ShooterBubbleConsumed, this,
                                   &BubbleModuleService::OnShooterBubbleConsumed);
    MessageDispatcher::AddListener(TutorialMessageTypes::LevelTutorialStepStarting, this,
                                   &BubbleModuleService::OnTutorialStepStarting);
    MessageDispatcher::AddListener(TutorialMessageTypes::LevelTutorialStepCompleted, this,
                                   &BubbleModuleService::OnTutorialStepCompleted);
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
                                            .SetGridItemType(type)
                                            .SetGridY(_views.GetMaxGridY())
                                            .SetAimHasBounce(_aim.AimHasBounce()));
    _bubbleFiringFrame = Time::Frame;
    _bubbleFiringTime = Time::Now;
}

void BubbleModuleService::OnReactionsFinished(const Message& message)
{
    auto& shot = message.Data<ReactionsFinishedMessagePayload>();
    bool isTapped = _features.IsFeatureEnabled(FeatureType::TapToShoot);
    Track(AnalyticsEvent::FiredBubble,
          AnalyticsEventParametersBuilder()
              .SetGridItemType(shot.ItemType)
              .SetCoordinate(shot.Coordinate)
              .AddOrSetParameter(ServerLogFields::AimDuration, isTapped ? -100 : _aim.LastShootAimDuration())
              .AddOrSetParameter(ServerLogFields::ShotDuration, static_cast<float>(Time::Now - _bubbleFiringTime))
              .AddOrSetParameter(ServerLogFields::ShotFrames, Time::Frame - _bubbleFiringFrame));
}

void BubbleModuleService::OnSwappedShooterBubble(const Message& message)
{
    auto* from = message.Data<SwappedShooterBubbleMessagePayload>().From;
    Track(AnalyticsEvent::ShooterBubbleSwapped, AnalyticsEventParametersBuilder().SetGridItemType(from->Type()));
}

void BubbleModuleService::OnShooterBubbleConsumed()
{
    Track(AnalyticsEvent::ShooterBubbleConsuming, AnalyticsEventParametersBuilder());
}

void BubbleModuleService::OnTutorialStepStarting(const Message& message)
{
    Track(AnalyticsEvent::LevelTutorialStepStarting,
          AnalyticsEventParametersBuilder().AddOrSetParameter(ServerLogFields::Index, message.Data<int>()));
}

void BubbleModuleService::OnTutorialStepCompleted(const Message& message)
{
    Track(AnalyticsEvent::LevelTutorialStepCompleted,
          AnalyticsEventParametersBuilder().AddOrSetParameter(ServerLogFields::Index, message.Data<int>()));
}

void BubbleModuleService::OnSnappedBubble(const Message& message)
{
    auto& shot = message.Data<SnappedBubbleMessagePayload>();
    LogInfo("Snapped bubble. Type: {} | GridCoordinates: ({}, {})", EnumName(shot.GridItemType), shot.GridCoordinates.x,
            shot.GridCoordinates.y);
}

// Before the celebration: whoever closes the game over it has won, too. The report tells of the attempts, which the
// booking forgets.
void BubbleModuleService::OnLevelWon()
{
    LogInfo("Succeeded level: {}  {}", _record.LevelId, _record.LevelName);
    Tell("Reporting a won level",
         [this] { _analytics.TrackEvent(AnalyticsEvent::LevelSuccess, _envelope.BuildLevelComplete()); });
    _signalBus.Fire(LevelWonSignal());
}
}
