/*
 * Each method copies one group of facts into a parameters builder that the caller owns, reading
 * them afresh from the build info, the version, the session, the machine or the environments.
 * Nothing is cached or sent here. The first groups are written in full, while the last three
 * methods write a field only in special cases.
 */
#include "economy/analytics/build_and_machine_report.h"

#include "engine/outside/machine.h"

namespace velmora
{
using Parameters = AnalyticsEventParametersBuilder;

// Read at the moment of the call, so two records of one session can carry different times.
void BuildAndMachineReport::SetSessionTime(Parameters& parameters) const
{
    parameters.SetSessionTime(_session.Milliseconds());
}

void BuildAndMachineReport::SetBuild(Parameters& parameters) const
{
    parameters.SetBuildTarget(_build.CloudBuildTargetName)
        .SetBuildNumber(_build.BuildNumber)
        .SetBuildDate(_build.BuildStartTime)
        .SetVCSBranchName(_build.BranchName)
        .SetVCSCommitId(_build.ShortCommitId())
        .SetAppId("1")
        .SetPlatform(PlatformAvailabilityRule::CurrentPlatform)
        .SetAppVersion(_version.AppVersion().ToString());
}

void BuildAndMachineReport::SetSession(Parameters& parameters) const
{
    parameters.SetSessionId(_session.Id()).SetIsFirstSession(_session.IsFirst()).SetSessionCount(_session.Count());
}

void BuildAndMachineReport::SetDevice(Parameters& parameters)
{
    auto& machine = Machine::This();
    parameters.SetDeviceModel(machine.model).SetDeviceName(machine.name).SetDeviceUniqueId(machine.id);
}

// A shorter choice from the device, session and build groups: the machine's id is here but not its
// model or name, and the session's id but not its count.
void BuildAndMachineReport::SetProperties(Parameters& parameters) const
{
    parameters.SetDeviceUniqueId(Machine::This().id)
        .SetSessionId(_session.Id())
        .SetIsFirstSession(_session.IsFirst())
        .SetBuildNumber(_build.BuildNumber)
        .SetBuildDate(_build.BuildStartTime)
        .SetVCSBranchName(_build.BranchName)
        .SetVCSCommitId(_build.ShortCommitId());
}

// There may be no test lab manager, hence the null check. In an ordinary run the field is absent,
// not false.
void BuildAndMachineReport::SetAutomatedScenarioRun(Parameters& parameters) const
{
    if (_testLab && _testLab->IsTestLabSession())
        parameters.SetAutomatedScenarioRun(true);
}

void BuildAndMachineReport::SetIsDebug(Parameters& parameters)
{
    if (Env::IsDevBuild())
        parameters.SetIsDebug(true);
}

// In the default environment nothing is written, so a record without this field comes from there.
void BuildAndMachineReport::SetEnvironment(Parameters& parameters) const
{
    if (!_environments.IsDefaultEnvironment())
        parameters.AddOrSetParameter(ServerLogFields::Environment, _environments.ActiveEnvironment().Name);
}
}
