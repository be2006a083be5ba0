/*
 * Declares the presenters that put a level's goal into the top panel, one for each kind of goal
 * and one for levels that don't ask for collecting. Those that take part in collecting give a
 * position through StatusPosition and redraw through UpdateState, so a caller needn't know which
 * goal it serves. Analyzers, models and configs are held by reference and must outlive them.
 */
#pragma once

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "items/collectables/collectable_controller.h"
#include "level/session/i_collect_bubbles_level_goal_presenter.h"
#include "round/goals/goal_analyzers.h"
#include "round/goals/goal_views.h"
#include "round/score/score_model.h"

namespace velmora
{
class ClearAllBubblesLevelGoalPresenter
    : public LevelGoalPresenter<ClearAllBubblesLevelGoalView, LevelGoalType::CleaAllBubbles>
{
public:
    ClearAllBubblesLevelGoalPresenter(LevelTopPanelView& topPanel, IClearAllBubblesLevelGoalAnalyzer& goal)
        : LevelGoalPresenter(topPanel)
        , _goal(goal)
    {
    }
    void Init(const LevelGoalVO& goal) override;

private:
    // LevelGoalState() recounts; BubblesToClearLeft() would return the count from last time.
    void ShowBubblesLeft() { View().ShowBubblesLeft(_goal.LevelGoalState().BubblesToClearLeft); }

    IClearAllBubblesLevelGoalAnalyzer& _goal;
};

// What a goal of collecting shows, by what there is to collect.
struct CollectBubbleLevelGoalIconsConfig
{
    Sprite Unicorns; // for creatures
    Sprite Fruits;
    Sprite Hats;

    static void Describe(Fields<CollectBubbleLevelGoalIconsConfig>& fields);
};

class CollectBubblesLevelGoalPresenter
    : public LevelGoalPresenter<CollectBubblesLevelGoalView, LevelGoalType::CollectBubbles>,
      public ICollectBubblesLevelGoalPresenter
{
public:
    CollectBubblesLevelGoalPresenter(LevelTopPanelView& topPanel, ICollectBubblesLevelGoalAnalyzer& goal,
                                     const CollectBubbleLevelGoalIconsConfig& icons)
        : LevelGoalPresenter(topPanel)
        , _goal(goal)
        , _icons(icons)
    {
    }
    void Init(const LevelGoalVO& goal) override;
    Vec2 StatusPosition() const override { return View().CenterPosition(); }
    void UpdateState() override;

private:
    // Returns a reference into _icons, and throws if no group fits.
    const Sprite& IconFor(const std::vector<GridItemType>& types) const;

    ICollectBubblesLevelGoalAnalyzer& _goal;
    const CollectBubbleLevelGoalIconsConfig& _icons;
};

class LeadUpGoalPresenter : public LevelGoalPresenter<LeadUpLevelGoalView, LevelGoalType::LeadUp>
{
public:
    LeadUpGoalPresenter(LevelTopPanelView& topPanel, LeadUpModel& leadUp)
        : LevelGoalPresenter(topPanel)
        , _leadUp(leadUp)
    {
    }
    void Init(const LevelGoalVO& goal) override;

private:
    // y is what remains to the top row: LeadUpGoalAnalyzer takes 0 or less as reached.
    void OnPositionChanged(Vec2Int position) { View().UpdateCurrentRow(position.y); }

    LeadUpModel& _leadUp;
};

// Its view follows the score model, not an analyzer, and ScoreUpdated tells when a new score is
// shown.
class MaxScoreLevelGoalPresenter : public LevelGoalPresenter<MaxScoreGoalView, LevelGoalType::MaxScore>
{
public:
    MaxScoreLevelGoalPresenter(LevelTopPanelView& topPanel, ScoreModel& score, CancellationToken lifetimeToken)
        : LevelGoalPresenter(topPanel)
        , _score(score)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    Event<> ScoreUpdated; // the player sees it
    void Init(const LevelGoalVO& goal) override;

private:
    Task<> OnScoreChangedAsync();
    // The event doesn't wait for the view, so a new score may arrive while an earlier one is still
    // being shown.
    void OnScoreChanged() { Forget(OnScoreChangedAsync()); }

    ScoreModel& _score;
    CancellationToken _lifetimeToken;
};

// Redraws when a collectable arrives, so the coins shown can lag behind those already popped.
class BonusLevelGoalPresenter : public LevelGoalPresenter<BonusLevelGoalView, LevelGoalType::BonusLevel>,
                                public ICollectBubblesLevelGoalPresenter
{
public:
    BonusLevelGoalPresenter(LevelTopPanelView& topPanel, IBonusLevelGoalAnalyzer& goal,
                            CollectableController& collectables)
        : LevelGoalPresenter(topPanel)
        , _goal(goal)
        , _collectables(collectables)
    {
    }
    void Init(const LevelGoalVO& goal) override;
    Vec2 StatusPosition() const override { return View().CenterPosition(); }
    void UpdateState() override;

private:
    void OnCollectableReachedGoal();

    IBonusLevelGoalAnalyzer& _goal;
    CollectableController& _collectables;
};

// Where a level doesn't ask for them, collected items fly to its goals all the same.
class CollectedWithoutGoalPresenter : public ICollectBubblesLevelGoalPresenter
{
public:
    explicit CollectedWithoutGoalPresenter(LevelTopPanelView& topPanel)
        : _topPanel(topPanel)
    {
    }
    Vec2 StatusPosition() const override
    {
        SceneObject& goals = _topPanel.GoalsContainer();
        // With no goal view to aim at, the middle of the whole container is taken, in world space.
        return goals.ToWorld(goals.LocalRect().Center());
    }
    // Nothing is shown for the items here, so there is nothing to redraw.
    void UpdateState() override {}

private:
    LevelTopPanelView& _topPanel;
};
}
