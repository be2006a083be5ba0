#pragma once

#include "engine/outside/saved_values.h"
#include "game.h"

namespace velmora
{
// Which reports a developer wants to read after each shot. A switch counts from the next level on.
class BubbleActionsDiagnosticsConfiguration
{
public:
    explicit BubbleActionsDiagnosticsConfiguration(SavedValues& saved)
        : _saved(saved)
    {
    }

    bool PerformanceDiagnosticsEnabled() const { return Get(PerformanceDiagnosticsEnabledPlayerPrefsKey); }
    void SetPerformanceDiagnosticsEnabled(bool isOn) { Set(PerformanceDiagnosticsEnabledPlayerPrefsKey, isOn); }
    bool ActionsStateDiagnosticsEnabled() const { return Get(ActionsStateDiagnosticsEnabledPlayerPrefsKey); }
    void SetActionsStateDiagnosticsEnabled(bool isOn) { Set(ActionsStateDiagnosticsEnabledPlayerPrefsKey, isOn); }

private:
    // Each has the other's name. It has to stay so: testers' devices remember them.
    static constexpr const char* PerformanceDiagnosticsEnabledPlayerPrefsKey = "ActionsStateDiagnosticsEnabled.Enabled";
    static constexpr const char* ActionsStateDiagnosticsEnabledPlayerPrefsKey = "PerformanceDiagnosticsEnabled.Enabled";

    bool Get(const char* key) const { return _saved.Get(key, 0) == 1; }
    void Set(const char* key, bool isOn) { _saved.Set(key, isOn ? 1 : 0); }

    SavedValues& _saved;
};
}
