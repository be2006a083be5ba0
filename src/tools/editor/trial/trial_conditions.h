#pragma once

#include "account/session_model.h"
#include "economy/pre_level_boosters/pre_level_booster_model.h"
#include "engine/container/lifecycle.h"
#include "level/records/levels_model.h"
#include "tools/borrowed_features.h"

namespace velmora
{
// While a level from the editor is tried, the game treats its maker as somebody new to it, without help from elsewhere.
// Afterwards everything is as it was, even when the program ended in between.
class TrialConditions : public IInitializable, public IDisposable
{
public:
    TrialConditions(IFeaturesModel& features, PreLevelBoosterModel& boosters, LevelsModel& record,
                    ISessionModel& session, IPlayerPrefsRepository& preferences)
        : _features(features)
        , _borrowed(features)
        , _boosters(boosters)
        , _record(record)
        , _session(session)
        , _preferences(preferences)
    {
    }
    void Initialize() override;
    void Dispose() override;

    // A level of the catalogue has what is unlocked by then, a new one everything.
    void Begin(std::optional<int> levelInCatalogue, bool withBagOfBlasts);
    void End();
    bool IsTrial() const { return _before.has_value(); }

private:
    struct State
    {
        PreLevelBoosterModel boosters;
        int succeededLevels, succeededInARow, failedLevels;
    };
    void OnSceneInstalling(const std::string& scene);
    void RestoreAttempts();

    IFeaturesModel& _features;
    BorrowedFeatures _borrowed;
    PreLevelBoosterModel& _boosters;
    LevelsModel& _record;
    ISessionModel& _session;
    IPlayerPrefsRepository& _preferences;
    std::optional<State> _before;
    std::optional<std::string> _tried; // the level, once it is there
};
}
