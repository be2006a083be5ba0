#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "round/intro/bubble_level_intro_presenter.h"
#include "round/result/level_result_panel.h"
#include "round/scene/bubble_module_service.h"
#include "round/scene/level_success_command.h"

namespace velmora
{
// Tells the player how the level ended, and goes on with the next one or with the same again.
class LevelFinishedController : public IInitializable
{
public:
    LevelFinishedController(SignalBus& signalBus, IBubbleLevelController& level, BubbleModuleService& module,
                            LevelResultPanel& panel, LevelsModel& record, ILevelCompleteCoinsModel& coins,
                            LevelCurtain& curtain, ILevelStartCommand& levelStart, CancellationToken lifetimeToken)
        : _signalBus(signalBus)
        , _level(level)
        , _module(module)
        , _panel(panel)
        , _record(record)
        , _coins(coins)
        , _curtain(curtain)
        , _levelStart(levelStart)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override;

private:
    void OnLevelSuccess(const LevelSuccessSignal&) { Forget(ShowSuccessAsync()); }
    void OnLevelFailed() { Forget(ShowFailureAsync()); }
    Task<> ShowSuccessAsync();
    Task<> ShowFailureAsync();
    // Until the player has pressed the button.
    Task<> AskAsync(LevelResultPanel::Words words);

    SignalBus& _signalBus;
    IBubbleLevelController& _level;
    BubbleModuleService& _module;
    LevelResultPanel& _panel;
    LevelsModel& _record;
    ILevelCompleteCoinsModel& _coins;
    LevelCurtain& _curtain;
    ILevelStartCommand& _levelStart;
    CancellationToken _lifetimeToken;
};
}
