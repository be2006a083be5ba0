#pragma once

#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/tasks/waits.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "grid/bubble_events.h"
#include "grid/views/bubble_creator.h"
#include "level/features/features_model.h"
#include "level/initial_grid/bubble_recolorer.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_pop_controller.h"
#include "shooting/aim/aim_line_points_calculator.h"
#include "shooting/bubble_shooter_controller.h"
#include "tests/grid/test_level.h"
#include "tests/shooting/listed_generator.h"
#include "ui/canvas/camera_model.h"

#include <gmock/gmock.h>

namespace velmora
{
struct RangeBubbles : IBubbleCreator
{
    explicit RangeBubbles(IDynamicBubbleGameSettings& sizes)
        : sizes(sizes)
    {
    }
    IBubbleView& Create(GridItemType type, std::optional<GridItemId> id) override;
    IDynamicBubbleGameSettings& sizes;
    GridItemTypeSet Broken; // can't be made
};

// How a type of the test's choice is shot, in place of the usual way.
struct RangeBehaviour : IShootBehaviour
{
    bool IsBehaviourFor(GridItemType type) const override { return Shoot && type == Type; }
    Task<> ShootAsync(Ref<IBubbleView> bubble, Vec2, std::optional<Vec2>, AimingMode, CancellationToken token) override
    {
        return Shoot(bubble, token);
    }
    GridItemType Type{};
    std::function<Task<>(Ref<IBubbleView> bubble, CancellationToken token)> Shoot;
};

// Shots have no effects here: each is judged as soon as it hangs, and the level stays open.
struct RangeLevel : IBubbleLevelController, IInitializable
{
    RangeLevel(BubbleLevelInteractionModel& interaction, Lazy<IBubbleShooterController> shooter)
        : interaction(interaction)
        , shooter(std::move(shooter))
    {
    }
    void Initialize() override
    {
        shooter->BubbleFiring.Add(this, &RangeLevel::LockInteraction);
        MessageDispatcher::AddListener(BubbleEvents::SnappedBubble, this, &RangeLevel::OnSnappedBubble);
    }
    void OnSnappedBubble() { Forget(InvalidateStateAsync()); }
    bool IsInitialized() const override { return true; }
    Task<> StartLevelAsync() override { return DoneTask(); }
    Task<> InvalidateStateAsync() override
    {
        Judged++;
        UnlockInteraction();
        return shooter->TryClearInactiveTypesAndUpdateQueueAsync();
    }
    void LockInteraction() override { lock = interaction.LockInteraction(); }
    void UnlockInteraction() override { lock.Dispose(); }

    int Judged = 0;
    BubbleLevelInteractionModel& interaction;
    Lazy<IBubbleShooterController> shooter;
    Disposable lock;
};

struct RangeFeatures : IFeaturesModel
{
    bool IsFeatureEnabled(FeatureType) const override { return false; }
    bool IsFeatureEnabled(FeatureType, const BubbleLevelVo*) const override { return false; }
    void SetFeatureEnabled(FeatureType, bool) override {}
    void SetFeatureConfigPayloads(std::vector<FeatureConfigPayload>) override {}
    std::optional<int> TryGetUnlockLevel(FeatureType) const override { return {}; }
};

struct ShootingRangeInstaller : IInstaller
{
    void InstallBindings(Container& container) override;
};

// The real shooter with the real aim, and a grid on which the test hangs bubbles: played by touching the screen.
class ShootingRange : public testing::Test
{
protected:
    ShootingRange();
    ~ShootingRange() override;

    template <class T>
    T& Get()
    {
        return Scene::Newest().GetContainer()->Resolve<T>();
    }
    // Rows from the top: "R" is a red bubble, "." nothing.
    void Hang(std::vector<std::string> rows);
    void Start(std::vector<GridItemType> colors = {});
    Vec2 Cell(int x, int y) { return Get<IBubbleDynamicUtils>().WorldFromGridPosition({x, y}); }
    std::vector<std::string> Grid();

    // What a finger does, each in a frame of its own.
    void Touch(Vec2 world);
    void Drag(Vec2 world);
    void Lift();
    void Shoot(Vec2 world);

    std::vector<std::string> log; // the messages of shots
};
}
