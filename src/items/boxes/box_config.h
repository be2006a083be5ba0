#pragma once

#include "engine/drawing/sprite.h"
#include "engine/scene/fields.h"
#include "grid/grid_item_type.h"

#include <vector>

namespace velmora
{
// What boxes are made of, by colour.
struct BoxConfig
{
    struct BoxSpriteEntry
    {
        GridItemType BoxTypeFirst = GridItemType::Empty;
        GridItemType BoxTypeSecond = GridItemType::Empty;
        Sprite TopSprite;
        Sprite OutsideSprite;
        Sprite BackSprite;
        Sprite BottomBrokenLeft;
        Sprite BottomBrokenRight;
        std::vector<Sprite> Particles; // the chips that fly

        static void Describe(Fields<BoxSpriteEntry>& fields);
    };
    std::vector<BoxSpriteEntry> BoxSpriteEntries;

    static void Describe(Fields<BoxConfig>& fields);
    // Without one it is an error.
    const BoxSpriteEntry& GetEntry(GridItemType type) const;
};
}
