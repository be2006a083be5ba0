#pragma once

#include "analytics/analytics_event_parameters_builder.h"
#include "config/targeting/config_availability.h"
#include "engine/outside/session.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "foundation/environments/environments_config.h"
#include "foundation/platform/test_lab_manager.h"

namespace velmora
{
// What reports tell of the program, where it runs, and how this sitting goes.
class BuildAndMachineReport
{
public:
    BuildAndMachineReport(const EngineCloudBuildInfoConfig& build, const IAppVersionModel& version,
                          const IEnvironmentsConfig& environments, const Session& session,
                          const TestLabManager* testLab)
        : _build(build)
        , _version(version)
        , _environments(environments)
        , _session(session)
        , _testLab(testLab)
    {
    }

    void SetSessionTime(AnalyticsEventParametersBuilder& parameters) const;
    void SetBuild(AnalyticsEventParametersBuilder& parameters) const;
    void SetSession(AnalyticsEventParametersBuilder& parameters) const;
    static void SetDevice(AnalyticsEventParametersBuilder& parameters);
    // What of all that stays with the player's properties.
    void SetProperties(AnalyticsEventParametersBuilder& parameters) const;
    // The last ones only tell what is out of the ordinary: a test machine plays, a developer's build, other servers.
    void SetAutomatedScenarioRun(AnalyticsEventParametersBuilder& parameters) const;
    static void SetIsDebug(AnalyticsEventParametersBuilder& parameters);
    void SetEnvironment(AnalyticsEventParametersBuilder& parameters) const;

private:
    const EngineCloudBuildInfoConfig& _build;
    const IAppVersionModel& _version;
    const IEnvironmentsConfig& _environments;
    const Session& _session;
    const TestLabManager* _testLab;
};
}
