#include "economy/achievements/achievements_service.h"
#include "engine/scene/scene_manager.h"
#include "level/records/succeeded_levels_model.h"
#include "round/inventory/inventory_panel_tutorial.h"
#include "round/more_moves/out_of_moves_window_controller.h"
#include "round/scene/player_commit_to_level_controller.h"
#include "round/win_streak/win_streak_level_controller.h"
#include "tools/editor/trial/level_trial_controller.h"
#include "tools/editor/trial/trial_conditions.h"

#include <algorithm>

namespace velmora
{
namespace
{
// A trial costs no life and counts as no attempt.
class UncommittedPlayer : public PlayerCommitToLevelController
{
public:
    using PlayerCommitToLevelController::PlayerCommitToLevelController;
    void Initialize() override {}
};

// Nothing is sold in it.
class NoMoreMoves : public OutOfMovesWindowController
{
public:
    using OutOfMovesWindowController::OutOfMovesWindowController;
    void Initialize() override {}
};

struct EmptyMemory
{
    InMemoryPlayerPrefsRepository Preferences;
};

// Somebody who has won nothing before gets as many shots as the level says.
class NoLevelsBefore : private EmptyMemory, public SucceededLevelsModel
{
public:
    NoLevelsBefore()
        : SucceededLevelsModel(Preferences)
    {
    }
};

// Boosters for nothing, in a level that has them. Its maker keeps their own, and needn't buy any.
class BoostersToTry : public IUserInventoryModel
{
public:
    const std::vector<InventoryItemPayload>& Items() const override { return _items; }
    int GetAmount(GridItemType gridItemType) const override
    {
        auto item = std::ranges::find(_items, gridItemType, &InventoryItemPayload::GridItemType);
        return item == _items.end() ? 0 : item->Amount;
    }
    void AddItem(GridItemType, int) override {}

private:
    std::vector<InventoryItemPayload> _items{{GridItemType::LineBlastBooster, 9},
                                             {GridItemType::ColumnBlastBooster, 9},
                                             {GridItemType::MultiColorBooster, 9}};
};

// Makes a trial out of a level that was begun in the editor. It comes last: it takes the place of what others bound.
class LevelTrialInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto* conditions = container.TryResolve<TrialConditions>();
        if (!conditions || !conditions->IsTrial())
            return;
        container.Unbind<PlayerCommitToLevelController>();
        container.Bind<UncommittedPlayer>().As<PlayerCommitToLevelController>();
        container.Unbind<OutOfMovesWindowController>();
        container.Bind<NoMoreMoves>().As<OutOfMovesWindowController>();
        container.Unbind<WinStreakLevelController>();        // the level's file may ask for it
        container.Unbind<InventoryPanelTutorialPresenter>(); // it is shown once, to players
        // The boosters that their next level unlocks wait for that.
        container.Unbind<StartLevelAchievementUnlocker>();
        container.Unbind<AchievementsAutoCollector>();
        container.Bind<BoostersToTry>().As<IUserInventoryModel>();
        container.Bind<NoLevelsBefore>().As<SucceededLevelsModel>();
        container.Bind<WayBackToEditor>().As<ILobbySceneLoader>();
        container.Bind<LevelTrialController>();
    }
};
const RegisterNamed<IInstaller, LevelTrialInstaller> LevelTrialInstallerRegistered;
}
}
