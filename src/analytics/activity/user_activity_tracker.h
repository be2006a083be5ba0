#pragma once

#include "analytics/server_log_controller.h"
#include "engine/container/lifecycle.h"
#include "engine/screens/ui_frame.h"
#include "foundation/features/feature_switches.h"

#include <optional>

namespace velmora
{
// Finds taps that lead nowhere: the player taps, and within a moment nothing answers. It reports where they began.
class UserActivityTracker : public ITickable
{
public:
    UserActivityTracker(const IFeatureSwitches& features, IServerLogController& serverLog, Ref<UIFrame> frame)
        : _features(features)
        , _serverLog(serverLog)
        , _frame(std::move(frame))
    {
    }
    void Tick() override;
    // Something answered.
    void Reset();

private:
    struct Tap
    {
        Vec2Int cell{-1, -1};
        std::optional<std::string> assetName; // what lay in front there
        std::optional<std::string> screenId;  // the open window
    };
    void ReportWhenNothingAnswered();
    Tap TapAt(Vec2 point) const;

    const IFeatureSwitches& _features;
    IServerLogController& _serverLog;
    Ref<UIFrame> _frame;
    std::optional<Tap> _firstTap;
    int _touchCount = 0;
    std::optional<DateTime> _start;
    std::optional<DateTime> _end;
    long _answeredFrame = -2;
};

// What is sent to the logs server is an answer, too, unless it only tells of the tap itself.
class UserActivityTrackProjectResetter : public IInitializable
{
public:
    UserActivityTrackProjectResetter(UserActivityTracker& tracker, All<IRestApiAnalyticsEventTracker> logsServers)
        : _tracker(tracker)
        , _logsServers(std::move(logsServers))
    {
    }
    void Initialize() override
    {
        for (auto* server : _logsServers)
            server->EventTracking.Add(this, &UserActivityTrackProjectResetter::OnEventTracking);
    }

private:
    void OnEventTracking(const AnalyticsRecord& record);

    UserActivityTracker& _tracker;
    All<IRestApiAnalyticsEventTracker> _logsServers;
};
}
