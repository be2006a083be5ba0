#pragma once

#include "actions/grid_items_finder.h"
#include "level/difficulty/option_selector.h"

#include <optional>

namespace velmora
{
// Hands out cells by chance, as lucky as the player is. No cell comes twice before all have been handed out.
class CellChooser
{
public:
    // The cells are those that the finder sees.
    CellChooser(IGridItemsFinder<Vec2Int>& finder, IOptionSelector& selector, LuckinessFeatureType feature,
                const BubblesActionsAnalyzeContext& context, const BubblesGameFieldRepository& field)
        : _finder(finder)
        , _selector(selector)
        , _feature(feature)
        , _context(context)
        , _field(field)
    {
    }

    // Nothing when there are no cells at all. `goodness` tells how glad the player would be of a cell, from -1 to 1.
    template <class Goodness>
    std::optional<Vec2Int> Choose(Goodness goodness)
    {
        if (_cells.empty())
            _cells = _finder.SelectAll(_context, _field);
        if (_cells.empty())
            return {};
        std::vector<float> options;
        for (Vec2Int cell : _cells)
            options.push_back(goodness(cell));
        auto chosen = _cells.begin() + _selector.ChooseOption(options, _feature);
        Vec2Int cell = *chosen;
        _cells.erase(chosen);
        return cell;
    }

private:
    IGridItemsFinder<Vec2Int>& _finder;
    IOptionSelector& _selector;
    LuckinessFeatureType _feature;
    const BubblesActionsAnalyzeContext& _context;
    const BubblesGameFieldRepository& _field;
    std::vector<Vec2Int> _cells;
};
}
