/*
 * Joins the executor's two shot events to the miss count and to the views of the ceiling.
 * InitializeAsync hides the shots left, fills the count and attaches the handlers before it opens
 * the panel. After that the handlers do the work.
 */
#pragma once

#include "actions/bubble_actions_executor.h"
#include "engine/container/async_initializable.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/views/bubble_views_repository.h"
#include "level/file/bubble_level_vo.h"
#include "round/generate_rows/remained_missed_matches_panel.h"
#include "shooting/view/bubble_shooter_shots_left_presenter.h"

namespace velmora
{
// Counts the misses, and moves the ceiling up for a new row.
class GenerateRowsController : public IAsyncInitializable
{
public:
    // Keeps references to all it is given, so those objects have to outlive it.
    GenerateRowsController(const GenerateRowsConfig& config, GenerateRowsModel& model, IBubbleActionsExecutor& executor,
                           BubbleViewsRepository& views, const IBubbleDynamicUtils& positions,
                           IBubbleShooterShotsLeftPresenter& shotsLeft, RemainedMissedMatchesPanelPresenter& panel)
        : _config(config)
        , _model(model)
        , _executor(executor)
        , _views(views)
        , _positions(positions)
        , _shotsLeft(shotsLeft)
        , _panel(panel)
    {
    }
    Task<> InitializeAsync(CancellationToken token) override;

private:
    void OnExecutionStarting(BubbleActionsExecutionContext& shot);
    void OnSyncExecutionCompleted(BubbleActionsExecutionContext& shot);
    // Takes one from y, so a ceiling cell at y 0 goes to y -1.
    void MoveCeilingUp();

    const GenerateRowsConfig& _config;
    GenerateRowsModel& _model;
    IBubbleActionsExecutor& _executor;
    BubbleViewsRepository& _views;
    const IBubbleDynamicUtils& _positions;
    IBubbleShooterShotsLeftPresenter& _shotsLeft;
    RemainedMissedMatchesPanelPresenter& _panel;
};
}
