#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "engine/events/signal_bus.h"
#include "grid/views/bubble_views_repository.h"
#include "level/features/features_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/scene/level_envelope_parameters_builder.h"
#include "round/scene/level_exit.h"
#include "round/scene/level_success_command.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "shooting/statistics/aim_analytics_model.h"

namespace velmora
{
// The level's link to the outside: reports what happens in it, books a win, and knows the ways out.
class BubbleModuleService : public IInitializable
{
public:
    BubbleModuleService(SignalBus& signalBus, ISendAnalyticsController& analytics, IUserModel& user,
                        LevelsModel& record, LevelExit& exit, IBubbleShooterController& shooter, AimAnalyticsModel& aim,
                        BubbleViewsRepository& views, IFeaturesModel& features, IBubbleLevelController& level,
                        LevelEnvelopeParametersBuilder& envelope)
        : _signalBus(signalBus)
        , _analytics(analytics)
        , _user(user)
        , _record(record)
        , _exit(exit)
        , _shooter(shooter)
        , _aim(aim)
        , _views(views)
        , _features(features)
        , _level(level)
        , _envelope(envelope)
    {
    }

    void Initialize() override;

    // After a win the player's level is the next one already.
    void StartNextLevel() { _exit.ToLevel(_user.UserLevel()); }
    void RetryLevel();
    void BackToLobby() { _exit.ToLobby(); }

private:
    void OnLevelIntroStarted();
    void OnIntroFinished() { Track(AnalyticsEvent::IntroFinished, {}); }
    void OnBubbleFiring(GridItemType type);
    void OnReactionsFinished(const Message& message);
    void OnSwappedShooterBubble(const Message& message);
    void OnShooterBubbleConsumed();
    void OnTutorialStepStarting(const Message& message);
    void OnTutorialStepCompleted(const Message& message);
    void OnSnappedBubble(const Message& message);
    void OnLevelQuitting() { _analytics.TrackEvent(AnalyticsEvent::LevelQuit, _envelope.BuildLevelComplete()); }
    void OnLevelFailed() { _analytics.TrackEvent(AnalyticsEvent::LevelFail, _envelope.BuildLevelComplete()); }
    void OnLevelWon();
    void OnLevelSuccess() { _signalBus.Fire(LevelSuccessSignal()); }
    void Track(AnalyticsEvent event, AnalyticsEventParametersBuilder parameters);

    SignalBus& _signalBus;
    ISendAnalyticsController& _analytics;
    IUserModel& _user;
    LevelsModel& _record;
    LevelExit& _exit;
    IBubbleShooterController& _shooter;
    AimAnalyticsModel& _aim;
    BubbleViewsRepository& _views;
    IFeaturesModel& _features;
    IBubbleLevelController& _level;
    LevelEnvelopeParametersBuilder& _envelope;
    double _bubbleFiringTime = 0;
    long _bubbleFiringFrame = 0;
};
}
