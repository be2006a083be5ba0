#pragma once

#include "engine/container/container.h"
#include "foundation/logging/dravo_logger.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/bubble_views_repository.h"
#include "level/session/i_bubble_level_controller.h"
#include "shooting/aim/aim_helper.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/behaviours/shoot_behaviour_provider.h"
#include "shooting/bubble_shooter_model.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "shooting/queue/inactive_grid_item_type_queue_cleaner.h"
#include "shooting/statistics/bubbles_counter_model.h"
#include "ui/canvas/camera_model.h"

#include <map>

namespace velmora
{
class BubbleShooterController : public IBubbleShooterController, public ILevelInitializable, public IDisposable
{
public:
    BubbleShooterController(AimHelperContainerModel& aimHelperContainer, IAimModel& aim, IBubbleCreator& creator,
                            IGridItemGenerator& generator, InactiveGridItemTypeQueueCleaner& cleaner,
                            BubblesCounterModel& counter, BubbleShooterInteractionModel& interaction,
                            BubbleShooterModel& model, CameraModel& camera, GridItemTypeQueue& queue,
                            ShootBehaviourProvider& behaviours, IBubbleShooterView& view, BubbleViewsRepository& grid,
                            Lazy<IBubbleLevelController> level);

    void InitializeLevel() override;
    void Dispose() override;

    IBubbleShooterView& View() const override { return _view; }
    std::optional<Vec2> FrontBubblePosition() const override { return _view.FrontBubbleTransform().Position(); }
    velmora::AimingMode AimingMode() const override { return _aimingMode; }
    int InitialBubblesCount() const override { return _initialBubblesCount; }
    void SetInitialBubblesCount(int count) override { _initialBubblesCount = count; }

    Task<> TryClearInactiveTypesAndUpdateQueueAsync() override;
    Task<std::optional<GridItem>> NextFromQueueAsync() override;
    Task<> AddBubbleAsync(GridItem gridItem, IShooterAdditionalBubbleProvider& provider) override;
    Task<> SwapBubblesInQueueAsync() override;
    Task<> OnShootTriggeredAsync() override;
    DisposableAction RegisterShootInput(IBubbleShootTrigger& shootTrigger) override;
    IBubbleView* Take() override;
    Task<> AdjustBubblesAsync() override;

protected:
    IAimModel& _aim;

private:
    void OnIntroFinished() { Forget(CreateInitialBubblesAsync()); }
    void OnSnappedBubble() { _hasSnapped = true; }
    void OnShootTriggered() { Forget(OnShootTriggeredAsync()); }
    void OnRotateTriggered();
    Task<> CreateInitialBubblesAsync();
    bool IsShown(GridItemId id) const;
    std::map<GridItemId, Ref<IBubbleView>> CreateMissingBubbles();
    Task<> ShowBubbleAsync(Ref<IBubbleView> bubble, int index);
    Task<> FireAsync(CancellationToken token);
    Task<> FlyAsync(IShootBehaviour& behaviour, Vec2 touch, std::optional<Vec2> target, CancellationToken token);

    AimHelperContainerModel& _aimHelperContainer;
    IBubbleCreator& _creator;
    IGridItemGenerator& _generator;
    InactiveGridItemTypeQueueCleaner& _cleaner;
    BubblesCounterModel& _counter;
    BubbleShooterInteractionModel& _interaction;
    BubbleShooterModel& _model;
    CameraModel& _camera;
    GridItemTypeQueue& _queue;
    ShootBehaviourProvider& _behaviours;
    IBubbleShooterView& _view;
    BubbleViewsRepository& _grid;
    Lazy<IBubbleLevelController> _level;
    DravoLoggerOf<BubbleShooterController> _logger;

    // Bubbles that others have put in front, and who they were.
    std::map<GridItemId, IShooterAdditionalBubbleProvider*> _singleUseGridItems;
    CancellationSource _ctSource; // ends with the next shot: what still moves in the shooter jumps to its place
    Ref<IBubbleView> _firedBubble;
    bool _hasSnapped = false; // it hangs on the grid, and the level goes on by itself
    int _initialBubblesCount = DefaultActiveBubblesCount;
    velmora::AimingMode _aimingMode = velmora::AimingMode::ToFreePlace;
};
}
