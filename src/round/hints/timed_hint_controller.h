#pragma once

#include "engine/container/container.h"
#include "engine/events/message_dispatcher.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/hints/shown_hint.h"
#include "round/hints/timed_based_hint_model.h"
#include "round/inventory/inventory_panel_tutorial.h"
#include "shooting/i_bubble_shooter_view.h"
#include "shooting/statistics/bubbles_counter_model.h"
#include "ui/windows/ui_frame_window_presenter.h"

namespace velmora
{
// When a hint would disturb: something else has the player's attention, or the level has only just begun.
class QuietMoments
{
public:
    // There are no boosters to use in some levels.
    QuietMoments(All<IUIFrameWindowPresenter> windows, const BubblesCounterModel& counter,
                 const InventoryPanelItemActivator* boosters, const InventoryPanelTutorialPresenter* boosterTutorial)
        : _windows(std::move(windows))
        , _counter(counter)
        , _boosters(boosters)
        , _boosterTutorial(boosterTutorial)
    {
    }
    bool IsNow() const;

private:
    static constexpr int ShotsToBegin = 2;

    All<IUIFrameWindowPresenter> _windows;
    const BubblesCounterModel& _counter;
    const InventoryPanelItemActivator* _boosters;
    const InventoryPanelTutorialPresenter* _boosterTutorial;
};

// Shows a hint to a player who does nothing, and hides it as soon as that changes.
class TimedHintController : public ILevelInitializable, public ITickable
{
public:
    void InitializeLevel() override;
    void Tick() override;

protected:
    TimedHintController(HintsModel& hints, const QuietMoments& quiet, HintView& view, TimedBasedHintModel& model,
                        IBubbleShooterView& shooter, CancellationToken lifetimeToken)
        : _quiet(quiet)
        , _view(view)
        , _model(model)
        , _shooter(shooter)
        , _shown(hints, std::move(lifetimeToken))
    {
    }

    // Whether there is anything to hint at.
    virtual bool IsOfUse() const = 0;
    virtual void OnShowing() {}
    virtual void OnHidden() {}

private:
    void OnTutorialStepStarting() { _model.IsLevelTutorialCompleted = false; }
    void OnTutorialStepCompleted() { _model.IsLevelTutorialCompleted = true; }
    bool MayShow() const;
    Task<> ShowAsync();
    void Reset();

    const QuietMoments& _quiet;
    Ref<HintView> _view;
    TimedBasedHintModel& _model;
    IBubbleShooterView& _shooter;
    ShownHint _shown;
};
}
