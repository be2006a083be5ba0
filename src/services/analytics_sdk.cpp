/*
 * Player properties gather in memory and go to the log together, right before the next event or
 * once the oldest unwritten change is LongestWait seconds old. Putting the application away and
 * destruction write them too. While the switches say offline or failing they stay in _changed, and
 * the frame handler tries again.
 */
#include "services/analytics_sdk.h"

#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"
#include "engine/tasks/time.h"

namespace services
{
using namespace engine;

namespace
{
constexpr auto Analytics = "analytics";
}

AnalyticsSdk::AnalyticsSdk(ReportLog& log)
    : _log(log)
{
    FrameLoop::Ended.Add(this, &AnalyticsSdk::OnFrameEnded);
    Application::PutAway.Add(this, &AnalyticsSdk::WriteProperties);
}

AnalyticsSdk::~AnalyticsSdk()
{
    FrameLoop::Ended.Remove(this, &AnalyticsSdk::OnFrameEnded);
    Application::PutAway.Remove(this, &AnalyticsSdk::WriteProperties);
    WriteProperties();
}

void AnalyticsSdk::SetUserProperty(const std::string& name, const std::string& value)
{
    auto [property, isNew] = _properties.try_emplace(name, value);
    // The exchange stores the new value and hands back the old one, so setting the same value
    // twice reports nothing.
    if (!isNew && std::exchange(property->second, value) == value)
        return;
    // Later changes don't move this time, or a steady stream of them could put off the writing
    // without end.
    if (_changed.empty())
        _changedAt = Time::RealNow;
    _changed[name] = value;
}

void AnalyticsSdk::LogEvent(const std::string& name, const Json::MemberMap& parameters)
{
    switches.Check();
    WriteProperties();
    _log.Write(Analytics, {{"event", name}, {"parameters", parameters}});
}

void AnalyticsSdk::ResetAnalyticsData()
{
    _properties.clear();
    _changed.clear();
    _log.Write(Analytics, {{"reset", true}});
}

void AnalyticsSdk::WriteProperties()
{
    if (!_changed.empty() && !switches.isOffline && !switches.fails)
        _log.Write(Analytics, {{"properties", std::exchange(_changed, {})}});
}

void AnalyticsSdk::OnFrameEnded()
{
    if (Time::RealNow - _changedAt >= LongestWait)
        WriteProperties();
}
}
