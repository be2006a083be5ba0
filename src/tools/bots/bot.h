#pragma once

#include "grid/bubble_events.h"
#include "round/animations/bubble_level_container_controller.h"
#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/queue/grid_item_type_queue.h"
#include "tools/bots/aiming/automated_test_edges_calculator.h"

namespace velmora
{
// How the bot holds the shooter: it sees which bubbles are there, aims and fires, as a finger does.
class BotHands
{
public:
    BotHands(IBubbleShooterController& shooter, IAimModel& aim, const GridItemTypeQueue& queue,
             const BubbleShooterInteractionModel& interaction, const BubbleShooterModel& model)
        : _shooter(shooter)
        , _aim(aim)
        , _queue(queue)
        , _interaction(interaction)
        , _model(model)
    {
    }

    bool AimingAllowed() const;
    Vec2 FrontBubblePosition() const { return _shooter.FrontBubblePosition().value(); }
    std::vector<GridItemType> Bubbles() const;
    Task<> ShootAsync(AutomatedTestLevelTargetVo target, CancellationToken token);

private:
    Task<> SetProperShooterBubbleAsync(GridItemType type);

    IBubbleShooterController& _shooter;
    IAimModel& _aim;
    const GridItemTypeQueue& _queue;
    const BubbleShooterInteractionModel& _interaction;
    const BubbleShooterModel& _model;
};

// Plays a level as a player does, one shot at a time.
class Bot : public ILevelInitializable
{
public:
    Bot(BotHands& hands, IAutomatedTestEdgesCalculator& edges, IAimTargetFinder& finder,
        IChargeableBoosterController* booster, IBubbleLevelContainerController& container,
        const BubbleViewsRepository& views)
        : _hands(hands)
        , _edges(edges)
        , _finder(finder)
        , _booster(booster)
        , _container(container)
        , _views(views)
    {
    }

    void InitializeLevel() override;

    // Waits for its turn, and ends when the level has judged the shot.
    Task<> ShootAsync(CancellationToken token);
    bool AimingAllowed() const { return _hands.AimingAllowed() && !_container.IsAnimating(); }

private:
    Task<Edges> FindEdgesAsync(CancellationToken token);
    void OnLevelResult() { _judged.SetResult(); }

    BotHands& _hands;
    IAutomatedTestEdgesCalculator& _edges;
    IAimTargetFinder& _finder;
    IChargeableBoosterController* _booster; // only in levels that have one
    IBubbleLevelContainerController& _container;
    const BubbleViewsRepository& _views;
    CompletionSource<> _judged; // the shot in flight
};
}
