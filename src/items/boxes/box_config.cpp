/*
 * Names the fields that box sprites are read from, and looks up an entry by item type.
 */
#include "items/boxes/box_config.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
void BoxConfig::Describe(Fields<BoxConfig>& fields)
{
    fields("boxSpriteEntries", &BoxConfig::BoxSpriteEntries);
}

void BoxConfig::BoxSpriteEntry::Describe(Fields<BoxSpriteEntry>& fields)
{
    fields("boxTypeFirst", &BoxSpriteEntry::BoxTypeFirst);
    fields("boxTypeSecond", &BoxSpriteEntry::BoxTypeSecond);
    fields("topSprite", &BoxSpriteEntry::TopSprite);
    fields("outsideSprite", &BoxSpriteEntry::OutsideSprite);
    fields("backSprite", &BoxSpriteEntry::BackSprite);
    fields("bottomBrokenLeft", &BoxSpriteEntry::BottomBrokenLeft);
    fields("bottomBrokenRight", &BoxSpriteEntry::BottomBrokenRight);
    fields("particles", &BoxSpriteEntry::Particles);
}

// The first entry with the type in either of its two slots wins, so a type that stands in two
// entries gets the earlier one. The reference points into BoxSpriteEntries and holds only as long
// as that vector isn't changed.
const BoxConfig::BoxSpriteEntry& BoxConfig::GetEntry(GridItemType type) const
{
    auto entry = std::ranges::find_if(BoxSpriteEntries, [&](auto& entry)
                                      { return entry.BoxTypeFirst == type || entry.BoxTypeSecond == type; });
    if (entry == BoxSpriteEntries.end())
        throw std::invalid_argument(fmt::format("No sprite data for GridItemType:{}", EnumName(type)));
    return *entry;
}
}
