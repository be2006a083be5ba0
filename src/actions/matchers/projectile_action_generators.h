/*
 * Declares the interchangeable effects a shot can carry with it. A shot keeps its generator from
 * the launch until it lands; ActivateProjectileBubblesMatcher then calls GenerateActions with the
 * item hit and the ids of the shooters. The generators only return actions, and the caller records
 * them.
 */
#pragma once

#include "actions/matchers/circle_blast_matcher.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "actions/projectile_action_generator.h"

// What the shots of shooting items do where they hit.
namespace velmora
{
// Pops the cell.
class SingleCellProjectileActionGenerator : public IProjectileActionGenerator
{
public:
    explicit SingleCellProjectileActionGenerator(const ExplodeTransparentGridItemTypeConfig& explodeTransparent)
        : _explodeTransparent(explodeTransparent)
    {
    }
    ActionList GenerateActions(GridItemId hit, BubblesActionsAnalyzeContext& context,
                               const GridItemIdList& triggered) override;

private:
    // Held by reference, as in the other generators, so the config must outlive them.
    const ExplodeTransparentGridItemTypeConfig& _explodeTransparent;
};

// Pops the cell and those around it.
class CircleBlastProjectileActionGenerator : public IProjectileActionGenerator
{
public:
    CircleBlastProjectileActionGenerator(const CircleBlastMatcher& circleBlast,
                                         const ExplodeTransparentGridItemTypeConfig& explodeTransparent)
        : _circleBlast(circleBlast)
        , _explodeTransparent(explodeTransparent)
    {
    }
    ActionList GenerateActions(GridItemId hit, BubblesActionsAnalyzeContext& context,
                               const GridItemIdList& triggered) override;

private:
    // Asked only for the cells of the blast; its own matching plays no part here.
    const CircleBlastMatcher& _circleBlast;
    const ExplodeTransparentGridItemTypeConfig& _explodeTransparent;
};

// Pops the group of a colour that the bubble belongs to, however small.
class SameColorNeighborCellProjectileActionGenerator : public IProjectileActionGenerator
{
public:
    // Takes the interface, so any matcher that finds colour groups will do.
    SameColorNeighborCellProjectileActionGenerator(const ISameColorBubblesMatcher& sameColor,
                                                   const ExplodeTransparentGridItemTypeConfig& explodeTransparent)
        : _sameColor(sameColor)
        , _explodeTransparent(explodeTransparent)
    {
    }
    // Actions from a colour group are marked as matches and as triggered by a projectile; the
    // fallback for a hit without a group carries neither mark.
    ActionList GenerateActions(GridItemId hit, BubblesActionsAnalyzeContext& context,
                               const GridItemIdList& triggered) override;

private:
    // Shared, not owned: layers set on it with SetIgnoredGridItemTypes apply to the shots too.
    const ISameColorBubblesMatcher& _sameColor;
    const ExplodeTransparentGridItemTypeConfig& _explodeTransparent;
};
}
