/*
 * Gives the bubble under an otter new colours once a shot has been worked out. Match picks the
 * otters that stay on the field and can be interacted with, and adds one action for them together.
 * It then gathers the colours of the visible bubbles and lets GetCoveredGridItem and DrawColors
 * settle what an otter's bubble becomes.
 */
#include "actions/matchers/activate_grid_item_after_shoot_matcher.h"

#include "actions/context_queries.h"
#include "foundation/collections/list_extensions.h"
#include "grid/field_queries.h"
#include "grid/grid_item_type_to_colors.h"

namespace velmora
{
namespace
{
constexpr auto Recolorable = GridItemTypes::Colors | GridItemTypes::MultiColors | GridItemTypes::EnergyBubbles |
                             GridItemTypes::Fruits | GridItemTypes::ColorButterflies;
}

void ActivateGridItemAfterShootMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    if (context.Order() != _actionOrder)
        return;
    auto& field = context.GameFieldRepository();
    // Otters that this shot takes away are passed over, so a bubble isn't recoloured by an otter
    // that is about to go.
    auto leaving = GetGridItemIdsWillBeRemovedFromRepository(context, _destroyable, true);
    GridItemIdList otters;
    for (auto& item : field.GetGridItems(_config.Types))
        if (!leaving.Contains(item.Id) && IsInteractable(field, item.Id) &&
            context.HandledMatcherGridItemId(this, item.Id))
            otters.push_back(item.Id);
    context.AddAction(std::make_shared<ActivateBubbleActionVo>(GridItemIdList{}, otters));

    auto below = GetInteractionField(context);
    OrderedSet<GridItemColor> visible;
    for (GridItemId id : _visibleBubbles.SelectAll(context, below))
        visible.AddAll(GridItemTypeToColors::ColorsOf(below.GetType(id)));
    for (GridItemId otter : otters)
    {
        // An otter with nothing recolourable in its cell stays in the action above but gets no
        // colour change.
        auto covered = GetCoveredGridItem(otter, below);
        if (!covered)
            continue;
        auto colors = DrawColors(covered->Type, {visible.begin(), visible.end()});
        if (!colors.empty())
            context.AddAction(std::make_shared<ChangeColorActionVo>(otter, covered->Id, std::move(colors)));
    }
}

std::optional<GridItem>
ActivateGridItemAfterShootMatcher::GetCoveredGridItem(GridItemId otter, const BubblesGameFieldRepository& field) const
{
    std::optional<GridItem> covered;
    for (auto& item : field.GetSameCoordinateGridItems(otter))
    {
        if (!Recolorable.Contains(item.Type))
            continue;
        if (covered)
            _logger.Error(
                "Otter can't cover more than one colored interactable bubble: {} and {}, the upper one counts",
                ToString(*covered), ToString(item));
        // A later item replaces an earlier one, so the last recolourable item in the cell's list
        // is returned.
        covered = item;
    }
    return covered;
}

// None, when there is no colour to choose from.
std::vector<GridItemColor> ActivateGridItemAfterShootMatcher::DrawColors(GridItemType type,
                                                                         std::vector<GridItemColor> candidates) const
{
    // Only bubbles come in pink.
    auto family = GridItemTypeToColors::GetColoredBubbleType(type);
    std::erase_if(candidates, [&](auto color) { return !GridItemTypeToColors::HasTypeByColor(family, color); });
    // One of the bubble's own colours drops out, so that a plain bubble changes. A sole candidate
    // is kept, even if the bubble already has that colour.
    if (candidates.size() > 1)
        std::erase(candidates, ListExtensions::GetRandom(GridItemTypeToColors::ColorsOf(type)));

    // With A, B and C visible, a bubble of A and B loses A or B as a candidate and draws the two
    // left, so its pair differs from before. With fewer candidates than wanted, the list is
    // shorter.
    std::size_t count = GridItemTypes::MultiColors.Contains(type) ? 2 : 1;
    std::vector<GridItemColor> drawn;
    for (GridItemColor color; drawn.size() < count && ListExtensions::TryRemoveRandom(candidates, color);)
        drawn.push_back(color);
    return drawn;
}
}
