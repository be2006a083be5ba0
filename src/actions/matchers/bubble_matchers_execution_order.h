/*
 * Holds the numbers that the matchers return from Order(), kept together so that the whole
 * sequence can be read and changed in one place.
 */
#pragma once

#include "game.h"

namespace velmora
{
// In which order the rules of the game look at a shot.
namespace BubbleMatchersExecutionOrder
{
// Unscoped on purpose of use: the names turn into int without a cast, while the namespace keeps
// them from clashing with the matcher classes of the same name.
enum : int
{
    BoosterMatcher = 0,
    ActivateProjectileBubblesMatcher = 1,
    HaveNoNeighborsTriggeredBubblesMatcher = 2,
    DestroyNeighborsOfTriggeredGridItemsMatcher = 3,
    CoPopMatcher = 4,
    CoPopResolverMatcher = 5,
    CircleBlastMatcher = 6,
    RowBlastMatcher = 7,
    DirectionalBlastMatcher = 8,
    SameColorBubblesMatcher = 9,
    PopByNeighboursMatchedMatcher = 10,
    // Two rules share the number 10, so their numbers alone don't say which of them goes first.
    DestroyTriggeredGridItemsNeighborsToMatcher = 10, // has nothing to do with the one before
    PaintMatcher = 11,
    DestroyJustChangedGridItemTypeMatchesGridItemsMatcher = 12,
    ChangeGridItemTypeToMatchedNeighborsGridItemsMatcher = 13,
    DestroyJustLostSameCoordinateGridItemsMatcher = 14,
    DestroyJustLostNeighborsGridItemsMatcher = 15,
    CoinsGridItemTypeMatcher = 16,
    FallingBubblesMatcher = 17,
    DestroyFallingGridItemsMatcher = 18,
    RelocateNonFallingGroupMatcher = 19,
    RelocateNonFallingGridItemsMatcher = 20,
    DestroyLeftOnlyGridItemsMatcher = 21,
    // The cleaner has the lowest number of the uncover rules 22 to 27. A rule put between two
    // neighbours means renumbering those after it.
    UncoverActionsCleaner = 22,
    UncoverTriggeredGridItemsMatcher = 23,
    UncoverDestroyedGridItemsMatcher = 24,
    UncoverNeighborsToDestroyedGridItemsMatcher = 25,
    UncoverPaintAndChangeGridItemTypeGridItemsMatcher = 26,
    UncoverFallingGridItemsMatcher = 27,
    ShootColorMatcher = 28,
    ShootRandomMatcher = 29,
    ShootingHelperMatcher = 30,
    ProjectileMovementBubblesMatcher = 31,
    LeadUpMatcher = 32,
    ChangeGridItemTypeAfterShootGridItemsMatcher = 33,
    ActivateGridItemAfterShootMatcher = 34,
    DestroyOnChangeGridItemTypeMatcher = 35,
    SpreadBubbleMatcher = 36,
    DizCharacterProgressionGridItemsMatcher = 37,
    UncoverDizCharacterProgressionGridItemsMatcher = 38,
    GenerateRowsMatcher = 39
};
}
}
