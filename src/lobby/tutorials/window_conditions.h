/*
 * Turns the state of windows into tutorial conditions in two ways. One controller looks for a
 * window class in the frame at a fixed interval, so it needs no presenter; the other follows the
 * opening and closing events of a given presenter. Both can take the condition back when the
 * window goes away.
 */
#pragma once

#include "engine/tasks/waits.h"
#include "lobby/tutorials/condition_controllers.h"
#include "ui/frame/ui_frame_extensions.h"
#include "ui/windows/ui_frame_window_presenter.h"

namespace velmora
{
// A window of this class is to be seen, whoever opened it.
template <class T>
class GenericActiveWindowConditionController : public ConditionController, public IInitializable, public IDisposable
{
public:
    static constexpr int StatusUpdatePeriodMs = 500;

    explicit GenericActiveWindowConditionController(UIFrame& frame)
        : _frame(frame)
    {
    }
    void Initialize() override { Forget(PollAsync(_polling.Token())); }
    void Dispose() override { _polling.Cancel(); }

private:
    Task<> PollAsync(CancellationToken token)
    {
        while (true)
        {
            // The wait comes first, so the earliest look is 500 / 1000.0 = 0.5 seconds after
            // Initialize, and a window that comes and goes between two looks is missed.
            co_await Delay(StatusUpdatePeriodMs / 1000.0, token);
            auto* window = GetWindow<T>(*_frame, true);
            bool isActive = window && window->IsWorking();
            // Reports changes only; otherwise SetReached would be called twice a second with the
            // same value.
            if (isActive != IsConditionReached())
                SetReached(isActive);
        }
    }

    Ref<UIFrame> _frame;
    CancellationSource _polling;
};

// This presenter's window has been opened since, and not closed yet.
template <class Presenter>
class GenericWindowOpenedConditionController : public ConditionController, public IInitializable
{
public:
    explicit GenericWindowOpenedConditionController(Presenter& presenter)
        : _presenter(presenter)
    {
    }
    // The present state isn't asked for: a window that is already open counts only once it opens
    // again.
    void Initialize() override
    {
        _presenter.WindowOpening.Add(this, &GenericWindowOpenedConditionController::OnOpening);
        _presenter.WindowClosing.Add(this, &GenericWindowOpenedConditionController::OnClosing);
    }

private:
    void OnOpening() { SetReached(true); }
    void OnClosing() { SetReached(false); }

    Presenter& _presenter;
};

// The window before a level.
struct LevelIntroPopupOpenedCondition
{
    static void Describe(Fields<LevelIntroPopupOpenedCondition>&) {}
};
}
