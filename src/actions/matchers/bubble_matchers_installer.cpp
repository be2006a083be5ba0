/*
 * Fills a level's container with the rules that look at a shot, and with the configs, finders and
 * generators they use. Some rules are bound in all levels, others when the starting grid holds an
 * item of their types. The starting grid is therefore resolved while bindings are still being
 * made, and must be in the container beforehand. The spreading rule has its own installer, which
 * may have run earlier.
 */
#include "actions/matchers/bubble_matchers_installer.h"

#include "actions/grid_items_finders.h"
#include "actions/matchers/activate_grid_item_after_shoot_matcher.h"
#include "actions/matchers/boosters_matcher.h"
#include "actions/matchers/change_grid_item_type_after_shoot_grid_items_matcher.h"
#include "actions/matchers/change_grid_item_type_to_matched_neighbors_grid_items_matcher.h"
#include "actions/matchers/circle_blast_matcher.h"
#include "actions/matchers/co_pop_matchers.h"
#include "actions/matchers/coins_grid_item_type_matcher.h"
#include "actions/matchers/destroy_falling_grid_items_matcher.h"
#include "actions/matchers/destroy_have_no_neighbors_triggered_grid_items_matcher.h"
#include "actions/matchers/destroy_just_changed_grid_item_type_matches_grid_items_matcher.h"
#include "actions/matchers/destroy_just_lost_neighbors_grid_items_matcher.h"
#include "actions/matchers/destroy_just_lost_same_coordinate_grid_items_matcher.h"
#include "actions/matchers/destroy_left_only_grid_items_matcher.h"
#include "actions/matchers/destroy_neighbors_of_triggered_grid_items_matcher.h"
#include "actions/matchers/destroy_on_change_grid_item_type_matcher.h"
#include "actions/matchers/destroy_triggered_grid_items_neighbors_to_matcher.h"
#include "actions/matchers/directional_blast_matcher.h"
#include "actions/matchers/falling_bubbles_matcher.h"
#include "actions/matchers/line_blast_booster_matcher.h"
#include "actions/matchers/multicolor_booster_matcher.h"
#include "actions/matchers/pop_by_neighbour_matched_matcher.h"
#include "actions/matchers/projectile_matchers.h"
#include "actions/matchers/relocate_non_falling_grid_items_matcher.h"
#include "actions/matchers/relocate_non_falling_group_matcher.h"
#include "actions/matchers/row_blaster_matcher.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "actions/matchers/shoot_as_helper_matcher.h"
#include "actions/matchers/shoot_color_matcher.h"
#include "actions/matchers/shoot_random_matcher.h"
#include "actions/matchers/spreading_bubbles_matcher.h"
#include "actions/matchers/uncover_matchers.h"
#include "level/file/bubble_level_vo.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"

namespace velmora
{
namespace
{
// A rule, under its own name and among all rules.
template <class... Rules>
void BindRules(Container& container)
{
    (container.Bind<Rules>().template As<IBubbleMatcher>().AsSelf(), ...);
}

// This resolves at once rather than when the level runs, so the answer covers the starting grid
// and not items that come later.
bool BeginsWith(Container& container, const GridItemTypeSet& types)
{
    return container.Resolve<BubbleLevelInitialGridItems>().Has(types);
}

// Rules for some kinds of items, in levels that begin with one of them.
template <class Config, class... Rules>
void BindRulesFor(Container& container)
{
    Config config;
    // The config is bound even when the rules are not, so other code can still ask for it in a
    // level without such items.
    container.BindInstance(config);
    if (BeginsWith(container, config.Types))
        BindRules<Rules...>(container);
}

// The finder is bound under its element type and an id. The id is needed because two of the
// finders give Vec2Int and would otherwise be indistinguishable.
template <class T, class Implementation>
void BindFinder(Container& container, Finders which)
{
    // IfFree lets a finder that was bound earlier under this id stay.
    container.Bind<Implementation>().template As<IGridItemsFinder<T>>().Id(which).IfFree();
}

void BindBoosters(Container& container)
{
    container.Bind<ExtendedSameColorConfig>();
    // BoostersMatcher receives whatever is bound as IBoosterMatcher and throws when none accepts a
    // payable booster's type. A new kind of payable booster therefore needs a rule bound here,
    // unless one of these accepts it.
    container.Bind<MulticolorBoosterMatcher>().As<IBoosterMatcher>().AsSelf();
    container.Bind<LineBlastBoosterMatcher>().As<IBoosterMatcher>().AsSelf();
}

void BindProjectiles(Container& container)
{
    // A model that is already bound is kept, unlike the generators below, which are bound without
    // that condition.
    container.Bind<ShootColorModel>().IfFree();
    container.Bind<CircleBlastProjectileActionGenerator>();
    container.Bind<SingleCellProjectileActionGenerator>();
    container.Bind<SameColorNeighborCellProjectileActionGenerator>();
}

void BindFinders(Container& container)
{
    BindFinder<Vec2Int, CellsCanBeSnappedFinder>(container, Finders::PlacesToSnap);
    BindFinder<Vec2Int, CellsCanBeVisibleFinder>(container, Finders::VisiblePlaces);
    BindFinder<GridItemType, ColorsCanBeInteractedFinder>(container, Finders::VisibleColors);
    BindFinder<GridItemId, GridItemsCanBeInteractedFinder>(container, Finders::VisibleBubbles);
}
}

void SpreadingBubblesInstaller::InstallBindings(Container& container)
{
    // Whether the level begins with a frost potion has to be known before the config is made. The
    // config's own SpreadingTypes then decide whether the rule itself is bound.
    SpreadGridItemsConfig config(BeginsWith(container, {GridItemType::FrostPotion}));
    container.BindInstance(config);
    if (BeginsWith(container, config.SpreadingTypes))
        BindRules<SpreadingBubblesMatcher>(container);
}

void BubbleMatchersInstaller::InstallBindings(Container& container)
{
    BindBoosters(container);
    BindProjectiles(container);
    BindFinders(container);
    container.Bind<HexagonalDirectionHelper>();
    container.Bind<DirectionConfig>();
    // The finders and the after-shoot rules take this config in their constructors, so it is bound
    // whatever the level begins with.
    container.Bind<DestroyableBubblesConfig>();
    container.Bind<CircleBlastBubblesConfig>();
    container.Bind<ExplodeTransparentGridItemTypeConfig>();
    container.Bind<ShootingBubblesConfig>();
    container.Bind<DestroyNeighborsOfTriggeredGridItemsConfig>();
    container.Bind<DestroyTriggeredGridItemsNeighborsToConfig>();
    // When the config is there, the spreading installer has already run, and running it again
    // would bind its config and rule twice. This must stay above the lookup of
    // SpreadGridItemsConfig further down.
    if (!container.Has<SpreadGridItemsConfig>())
        SpreadingBubblesInstaller().InstallBindings(container);

    // Butterflies and blasts may also come while the level is played.
    container.Bind<SameColorBubblesMatcher>().As<ISameColorBubblesMatcher, IBubbleMatcher>().AsSelf();
    // These are bound without a look at the starting grid. A rule moved from here to BindRulesFor
    // would be missing in levels where its items first appear during play.
    BindRules<FallingBubblesMatcher, RowBlasterMatcher, CircleBlastMatcher, ShootColorMatcher, ShootRandomMatcher,
              DestroyNeighborsOfTriggeredGridItemsMatcher, ProjectileMovementBubblesMatcher,
              ActivateProjectileBubblesMatcher, DestroyTriggeredGridItemsNeighborsToMatcher, BoostersMatcher>(
        container);
    // Where the ceiling brings new rows, a bubble may hang there alone.
    if (auto* level = container.TryResolve<BubbleLevelVo>(); !level || !level->GenerateRowsConfig)
        BindRules<DestroyHaveNoNeighborsTriggeredGridItemsMatcher>(container);

    // The six uncover rules hang on one config, so they come into a level together or not at all.
    BindRulesFor<UncoverBubblesConfig, UncoverActionsCleaner, UncoverTriggeredGridItemsMatcher,
                 UncoverDestroyedGridItemsMatcher, UncoverNeighborsToDestroyedGridItemsMatcher,
                 UncoverPaintAndChangeGridItemTypeGridItemsMatcher, UncoverFallingGridItemsMatcher>(container);
    BindRulesFor<CoPopConfig, CoPopMatcher, CoPopResolverMatcher>(container);
    BindRulesFor<DirectionalBlastConfig, DirectionalBlastMatcher>(container);
    BindRulesFor<DestroyLeftOnlyGridItemsConfig, DestroyLeftOnlyGridItemsMatcher>(container);
    // Single items and groups have separate configs, so a level may have one relocation rule
    // without the other.
    BindRulesFor<RelocatingGridItemsConfig, RelocateNonFallingGridItemsMatcher>(container);
    BindRulesFor<RelocatingGroupConfig, RelocateNonFallingGroupMatcher>(container);
    BindRulesFor<DestroyableFallingGridItemsConfig, DestroyFallingGridItemsMatcher>(container);
    BindRulesFor<DestroyJustChangedGridItemTypeMatchesGridItemsConfig,
                 DestroyJustChangedGridItemTypeMatchesGridItemsMatcher>(container);
    BindRulesFor<DestroyJustLostSameCoordinateGridItemsConfig, DestroyJustLostSameCoordinateGridItemsMatcher>(
        container);
    BindRulesFor<DestroyJustLostNeighborsGridItemsConfig, DestroyJustLostNeighborsGridItemsMatcher>(container);
    // One golem or one rocket at the start is enough to bring in the rule for both.
    BindRulesFor<ChangeGridItemTypeAfterShootGridItemsConfig, ChangeGridItemTypeAfterShootGridItemsMatcher>(container);
    BindRulesFor<ChangeGridItemTypeFromMatchedNeighborsConfig, ChangeGridItemTypeToMatchedNeighborsGridItemsMatcher>(
        container);
    // A level that begins without an otter gets the config but not the matcher, so an otter that
    // came later would recolour nothing.
    BindRulesFor<ActivateGridItemAfterShootConfig, ActivateGridItemAfterShootMatcher>(container);
    BindRulesFor<PopByNeighbourMatchedConfig, PopByNeighbourMatchedMatcher>(container);
    BindRulesFor<ShootAsHelperConfig, ShootAsHelperMatcher>(container);
    // The types come from the spreading config instead of a config of the rule's own, which is why
    // BindRulesFor doesn't fit here.
    if (BeginsWith(container, container.Resolve<SpreadGridItemsConfig>().ChangeTypeOriginNeedToDestroySpreadTypes))
        BindRules<DestroyOnChangeGridItemTypeMatcher>(container);
    if (BeginsWith(container, GridItemTypes::Coins))
        BindRules<CoinsGridItemTypeMatcher>(container);
}
}
