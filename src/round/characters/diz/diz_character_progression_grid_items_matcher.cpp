/*
 * Plans Diz's throw while a shot is analysed, and what the throw sets free. The first matcher
 * checks whether the matches found so far fill the meter, picks random targets among the visible
 * cells and adds one action that pairs each with a new item. The second finds that action by its
 * type and adds the uncover and pop actions that follow from it.
 */
#include "round/characters/diz/diz_character_progression_grid_items_matcher.h"

#include "actions/context_queries.h"
#include "foundation/collections/list_extensions.h"
#include "grid/field_queries.h"
#include "round/characters/diz/diz_character_throw_grid_item_action_vo.h"

namespace velmora
{
namespace
{
int CountMatches(const BubblesActionsAnalyzeContext& context)
{
    std::size_t matches = 0;
    // Matches can lie in several steps of the analysis, so all contexts are added up.
    for (auto* step : context.AllContexts())
        matches += GetMatchedActions(*step).size();
    return static_cast<int>(matches);
}
}

void DizCharacterProgressionGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto& field = context.GameFieldRepository();
    // The model counts a match only when its action starts, so those found here are added to its
    // row: 2 in the row and 1 found reach a checkpoint of 3. The test for no checkpoints must stay
    // ahead of GetProgress, which reads the current one.
    if (context.Order() != _actionOrder || _model.CheckpointConfigs().empty() ||
        _model.GetProgress(_model.MatchesInRow() + CountMatches(context)) < 1 || field.GetGridItems().empty())
        return;

    auto& checkpoint = _model.CurrentCheckpointConfig();
    auto targets = ListExtensions::Shuffle(GetCandidates(context));
    // A negative amount counts as 0, and too few candidates are all taken: 3 candidates for an
    // amount of 5 give 3 targets.
    targets.resize(std::min(targets.size(), static_cast<std::size_t>(std::max(checkpoint.GridItemTypeAmount, 0))));
    std::vector<GridItem> items;
    std::vector<Vec2Int> coordinates;
    // The same index in targets, items and coordinates means the same throw; the executor relies
    // on this.
    for (GridItemId id : targets)
    {
        items.push_back({GridItemIdFactory::Generate(), checkpoint.GridItemType});
        coordinates.push_back(field.GetCoordinate(id));
    }
    context.AddAction(std::make_shared<DizCharacterThrowGridItemActionVo>(
        GridItemIdList{}, GridItemIdList(targets.begin(), targets.end()), std::move(items), std::move(coordinates)));
}

// Where a shot could meet a plain bubble once the present step is over.
std::vector<GridItemId>
DizCharacterProgressionGridItemsMatcher::GetCandidates(const BubblesActionsAnalyzeContext& context) const
{
    auto& field = context.GameFieldRepository();
    // The field still shows the state before this step's actions, so removals and type changes are
    // applied to it here by hand.
    auto leaving = GetGridItemIdsWillBeRemovedFromRepository(context, _destroyable, true);
    TypeMapping changes;
    GetAllChangeGridItemTypeMappings(GetChangeGridItemTypeActions(context), changes);

    std::vector<GridItemId> candidates;
    for (auto cell : GetVisibleCoordinates(field, _settings))
    {
        std::optional<GridItem> top;
        // Later items overwrite earlier ones, so the last that stays and isn't transparent
        // decides. A plain bubble followed by a cover of an unlisted type makes the cell no
        // candidate.
        for (auto& item : field.GetGridItems(cell))
            if (auto type = GetUpdatedType(changes, item);
                !leaving.Contains(item.Id) && !GridItemTypes::InteractionTransparentTypes.Contains(type))
                top = GridItem{item.Id, type};
        if (top && _config.Match(top->Type))
            candidates.push_back(top->Id);
    }
    return candidates;
}

void UncoverDizCharacterProgressionGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto replaced = GetGridItemIds(GetActions(context, BubbleActionType::DizCharacterThrowGridItemType));
    if (replaced.empty())
        return;
    context.AddActions(GetUncoverActionsForActingGridItems(context, replaced, _uncover));
    context.AddActions(GetUncoverNeighborsActions(context, replaced, _uncover));

    auto& field = context.GameFieldRepository();
    GridItemIdSet otters;
    // The set gives an item one pop action even if several replaced bubbles lead to it.
    for (GridItemId id : replaced)
        for (auto& item : field.GetSameCoordinateGridItems(id))
            if (_config.Match(item.Type) && otters.Add(item.Id))
            {
                GridItemIdList triggered;
                // The action names every replaced bubble that shares a coordinate with the item,
                // not just the one that led to it.
                for (auto& other : field.GetSameCoordinateGridItems(item.Id))
                    if (replaced.Contains(other.Id))
                        triggered.push_back(other.Id);
                context.AddAction(std::make_shared<PopBubbleActionVo>(std::move(triggered), item.Id));
            }
}
}
