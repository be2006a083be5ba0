/*
 * Declares the console options for the current level, which is looked up when needed and not held
 * here.
 */
#pragma once

#include "engine/outside/saved_values.h"
#include "foundation/debug/base_debug_options_model.h"
#include "level/quality/quality_manager.h"

namespace velmora
{
// Acts on the level that is being played, if there is one.
class LevelDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    LevelDebugOptionsModel(SavedValues& saved, IPlayerPrefsRepository& preferences, QualityManager& quality)
        : _saved(saved)
        , _preferences(preferences)
        , _quality(quality)
    {
    }
    void Initialize() override;
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    // Static, as it finds the level through the scene and can be handed over as a plain function.
    static void SetShotsLeft(int shots);

    SavedValues& _saved;
    IPlayerPrefsRepository& _preferences;
    QualityManager& _quality;
};
}
