#include "shooting/queue/composite_grid_item_generator.h"

namespace velmora
{
std::optional<GridItem> CompositeGridItemGenerator::Generate()
{
    for (auto* generator : _generators)
        if (generator)
            if (auto gridItem = generator->Generate())
                return gridItem;
    return {};
}
}
