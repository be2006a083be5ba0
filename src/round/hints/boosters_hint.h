/*
 * Decides whether a booster would help when few shots are left, and points at its button.
 * OwnedBoosterHintModel checks what holds for all boosters, and the classes derived from it add in
 * IsOfUse when theirs suits the grid or the goal. The controller knows just one IBoosterHintModel,
 * which settles both the button and the condition. ShownHint does the showing and hiding.
 */
#pragma once

#include "grid/views/bubble_views_repository.h"
#include "level/records/levels_model.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/goals/goal_analyzers.h"
#include "round/hints/shown_hint.h"
#include "round/hints/timed_based_hint_model.h"
#include "round/inventory/inventory_panel_controller.h"

namespace velmora
{
// One of the player's boosters that would help now. On a button of the panel at the foot of a level.
class BoosterHintView : public HintView
{
public:
    // Has no fields beyond those of HintView. The separate type is what HintView() searches for
    // below the button.
    static void Describe(Fields<BoosterHintView>& fields) { fields.Of<HintView>(); }
};

// The type leads the controller to the button, and the condition inherited from IHintModel tells
// it whether to point there.
class IBoosterHintModel : public IHintModel
{
public:
    virtual GridItemType SupportedGridItemType() const = 0;
};

// A booster that the player can use.
class OwnedBoosterHintModel : public IBoosterHintModel
{
public:
    GridItemType SupportedGridItemType() const override { return _type; }
    bool ShowConditionReached() const override
    {
        auto unlockLevel = _configuration.TryGetUnlockLevel(_type);
        // Without an unlock level there is no hint. The level of unlocking counts already:
        // unlocked at 12, the booster can be hinted at from LevelId 12. IsOfUse comes last, so it
        // is asked only for a booster that is unlocked and in stock.
        return unlockLevel && _record.LevelId >= *unlockLevel && _inventory.GetAmount(_type) > 0 && IsOfUse();
    }

protected:
    OwnedBoosterHintModel(GridItemType type, const InventoryPanelConfiguration& configuration,
                          const IUserInventoryModel& inventory, const LevelsModel& record)
        : _type(type)
        , _configuration(configuration)
        , _inventory(inventory)
        , _record(record)
    {
    }
    virtual bool IsOfUse() const = 0;

private:
    GridItemType _type;
    const InventoryPanelConfiguration& _configuration;
    const IUserInventoryModel& _inventory;
    const LevelsModel& _record;
};

// Blasts help when few rows are left.
template <GridItemType Type>
class BlastBoosterHintModel : public OwnedBoosterHintModel
{
public:
    BlastBoosterHintModel(const InventoryPanelConfiguration& configuration, const IUserInventoryModel& inventory,
                          const LevelsModel& record, const BubbleViewsRepository& views)
        : OwnedBoosterHintModel(Type, configuration, inventory, record)
        , _views(views)
    {
    }

protected:
    // A highest grid Y of 9 is still few, 10 is not.
    bool IsOfUse() const override { return _views.GetMaxGridY() < FewRows; }

private:
    static constexpr int FewRows = 10;
    const BubbleViewsRepository& _views;
};
using LineBoosterHintModel = BlastBoosterHintModel<GridItemType::LineBlastBooster>;
using ColumnBoosterHintModel = BlastBoosterHintModel<GridItemType::ColumnBlastBooster>;

// The rainbow gets the last ones that are to be collected.
class MultiColorBoosterHintModel : public OwnedBoosterHintModel
{
public:
    MultiColorBoosterHintModel(const InventoryPanelConfiguration& configuration, const IUserInventoryModel& inventory,
                               const LevelsModel& record, ICollectBubblesLevelGoalAnalyzer& goal)
        : OwnedBoosterHintModel(GridItemType::MultiColorBooster, configuration, inventory, record)
        , _goal(goal)
    {
    }

    int ItemsToCollect() const { return _goal.LevelGoalState().Total - _goal.LevelGoalState().Collected; }
    // A tenth of all, rounded up.
    int ItemsToShowHint() const { return (_goal.LevelGoalState().Total + 9) / 10; }

protected:
    // With a total of 25 the limit is (25 + 9) / 10 = 3, so the hint may come from 22 collected
    // on. A total of 5 gives 1; rounded down it would be 0, and the hint would wait until nothing
    // was left to collect.
    bool IsOfUse() const override { return ItemsToShowHint() >= ItemsToCollect(); }

private:
    ICollectBubblesLevelGoalAnalyzer& _goal;
};

// Points at the booster that suits the level when few shots are left. It comes whatever other hint is there.
class BoostersHintController : public IInitializable
{
public:
    BoostersHintController(HintsModel& hints, BubbleLevelModel& level, IBubbleLevelController& levelController,
                           const IBoosterHintModel& model, const InventoryPanelController& panel,
                           CancellationToken lifetimeToken)
        : _level(level)
        , _levelController(levelController)
        , _model(model)
        , _panel(panel)
        , _shown(hints, std::move(lifetimeToken))
    {
    }

    // Only subscribes. Nothing is evaluated before the first event, even if the level starts with
    // few shots.
    void Initialize() override;
    // Null when the panel hasn't got that booster.
    BoosterHintView* HintView() const;

private:
    static constexpr int ShootsLeftToShowHint = 5;

    void OnShotsLeftChanged(int shotsLeft, int) { Evaluate(shotsLeft); }
    // This event brings no number, so the level is asked. Reactions can change the rows or the
    // collected items that the model looks at, while the shots stay the same.
    void OnReactionsFinished() { Evaluate(_level.ShotsLeft()); }
    void OnLevelSucceeding();
    void Evaluate(int shotsLeft);

    BubbleLevelModel& _level;
    IBubbleLevelController& _levelController;
    const IBoosterHintModel& _model;
    const InventoryPanelController& _panel;
    ShownHint _shown;
};
}
