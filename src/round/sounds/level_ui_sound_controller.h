#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/analysis/level_complete_analyzer.h"

namespace velmora
{
// The player hears how the level ended.
class LevelUISoundController : public IInitializable
{
public:
    LevelUISoundController(IBubbleLevelController& level, const ILevelCompleteAnalyzer& analyzer,
                           const LevelsModel& record, SignalBus& signalBus)
        : _level(level)
        , _analyzer(analyzer)
        , _record(record)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override;

private:
    void OnLevelSucceeding();
    void OnLevelLose();
    // In a tournament the end of the time is no defeat.
    bool HasPlayedATournamentToItsEnd() const;

    IBubbleLevelController& _level;
    const ILevelCompleteAnalyzer& _analyzer;
    const LevelsModel& _record;
    SignalBus& _signalBus;
};
}
