/*
 * Answers a miss with a row of random items on top of the field, if the count says a row is due.
 * Match does the checks and GenerateRow builds the row from the types already there. Neither
 * changes the count.
 */
#include "round/generate_rows/generate_rows_matcher.h"

#include "actions/context_queries.h"
#include "foundation/random/random_number_generator.h"

namespace velmora
{
void GenerateRowsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    // Earlier orders are passed over, as a later one may still destroy something.
    if (!_model.IsRowDue() || context.Order() != _lastOrder)
        return;
    for (auto* step : context.AllContexts())
        if (!GenerateRowsModel::IsMiss(step->Actions()))
            return;
    if (auto row = GenerateRow(context.GameFieldRepository()); !row.empty())
        context.AddAction(std::make_shared<AddGridItemActionVo>(GetTriggeredGridItemIds(context.RootContext()), row));
}

std::vector<AddGridItemPayload> GenerateRowsMatcher::GenerateRow(const BubblesGameFieldRepository& field) const
{
    std::vector<GridItemType> types;
    std::optional<int> top;
    for (auto& [cell, items] : field.GridItemsPerCoordinateStorage())
        if (!items.empty())
        {
            top = std::min(top.value_or(cell.y), cell.y);
            // What covers others, as ice, can't be alone in a cell.
            auto type = items[0].Type;
            // Listed once however many cells hold it, so a rare type is drawn as readily as a
            // common one.
            if (std::ranges::count(types, type) == 0)
                types.push_back(type);
        }
    std::vector<AddGridItemPayload> row;
    // Smaller y is higher: with the top at 0 the row gets y -1. An empty field leaves top unset,
    // so the loop doesn't run and nothing is drawn from an empty list.
    for (int x = 0; top && x < _level.GetRowWidth(*top - 1); x++)
    {
        int drawn = RandomNumberGeneratorProvider::Instance->Next(0, static_cast<int>(types.size()));
        row.push_back({{x, *top - 1}, {types[drawn]}});
    }
    return row;
}
}
