#pragma once

#include "foundation/scenes/scene_loader.h"
#include "round/reactions/fail_reason_notifier.h"
#include "tools/bots/automated_test_model_controller.h"
#include "tools/bots/bot.h"
#include "tools/bots/runs/automated_test_level_logger.h"

namespace velmora
{
// Lets the bot play a level, and begins the next run when it is over. What a win brings is booked by the level itself.
// The last run ends as it would for a player, with a window.
class AutomatedTestLevelController : public IInitializable, public IDisposable
{
public:
    AutomatedTestLevelController(CancellationToken lifetimeToken, IBubbleLevelController& level,
                                 SceneReloader& reloader, AutomatedTestModel& test,
                                 AutomatedTestModelController& testMode, AutomatedTestLevelLogger& log,
                                 IFailReasonNotifier& failReasons, Bot& bot)
        : _lifetimeToken(std::move(lifetimeToken))
        , _level(level)
        , _reloader(reloader)
        , _test(test)
        , _testMode(testMode)
        , _log(log)
        , _failReasons(failReasons)
        , _bot(bot)
        , _run{_lifetimeToken}
    {
    }

    void Initialize() override;
    void Dispose() override;

private:
    void Start();
    void Stop();
    Task<> RunLoopAsync(CancellationToken token);
    void OnLevelCompleting(IDeferredInvocation& succeeding);
    void OnLevelFailing(IDeferredInvocation& failing);
    // Whether another run follows.
    bool HandleLevelFinish(TestRunResult result);
    Task<> RestartLevelAsync();

    CancellationToken _lifetimeToken;
    IBubbleLevelController& _level;
    SceneReloader& _reloader;
    AutomatedTestModel& _test;
    AutomatedTestModelController& _testMode;
    AutomatedTestLevelLogger& _log;
    IFailReasonNotifier& _failReasons;
    Bot& _bot;
    CancellationSource _run;
    bool _isIntroduced = false;
    Disposable _end; // of the level, which waits for the next run instead
    bool _isRestarting = false;
    bool _isOver = false; // the whole test
};
}
