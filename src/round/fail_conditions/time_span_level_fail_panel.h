/*
 * Links the level's clock to its display: the presenter reads the seconds left from the model and
 * passes them to the view, which alone decides on text and reminder.
 */
#pragma once

#include "animation/effect.h"
#include "engine/container/async_initializable.h"
#include "engine/widgets/label.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/top_panel/level_top_panel_view.h"
#include "ui/panels/base_panel_presenter.h"

namespace velmora
{
// The time that is left, on the level's top panel.
class TimeSpanLevelFailPanelView : public BasePanel
{
public:
    static void Describe(Fields<TimeSpanLevelFailPanelView>& fields);
    // The last seconds throb.
    void ShowTime(float seconds);

private:
    Ref<Label> _timeLeft;
    // Started by ShowTime, and only when the text has changed.
    Ref<Effect> _reminderEffect;
};

class TimeSpanLevelFailPanelPresenter : public BasePanelPresenter<TimeSpanLevelFailPanelView>,
                                        public IAsyncInitializable
{
public:
    TimeSpanLevelFailPanelPresenter(UIFrame& frame, TimeSpanLevelFailModel& model, PausableTimeTicker& ticker,
                                    LevelTopPanelView& topPanel)
        : BasePanelPresenter(frame, "TimeSpanLevelFailPanelView")
        , _model(model)
        , _ticker(ticker)
        , _topPanel(topPanel)
    {
    }
    // Only opens the panel; the subscriptions wait for OnOpened, which needs the view.
    Task<> InitializeAsync(CancellationToken token) override
    {
        return InstantiateAndOpenPanelAsync(nullptr, nullptr, std::move(token));
    }

protected:
    void OnOpened() override;

private:
    // Runs on each TimeChanged between the opening of the panel and the end of the level.
    void ShowTime();
    // Answers LevelFinished by leaving the ticker, so the display stands still from then on.
    void StopClock();

    TimeSpanLevelFailModel& _model;
    PausableTimeTicker& _ticker;
    LevelTopPanelView& _topPanel;
};
}
