#pragma once

#include "engine/scene/fields.h"
#include "game.h"

#include <fmt/format.h>

#include <stdexcept>

namespace velmora
{
// What is placed otherwise, and how large bubbles are, in a level of another width than the usual.
struct LevelResizeConfigEntry
{
    float BubbleSize = 1;
    float ChargeableBoosterY = 0;
    float ShooterViewY = 0;

    static void Describe(Fields<LevelResizeConfigEntry>& fields)
    {
        fields("bubbleSize", &LevelResizeConfigEntry::BubbleSize);
        fields("chargeableBoosterY", &LevelResizeConfigEntry::ChargeableBoosterY);
        fields("shooterViewY", &LevelResizeConfigEntry::ShooterViewY);
    }
};

// Every width that levels use needs its entry.
class LevelResizeConfig
{
public:
    LevelResizeConfig() = default;
    explicit LevelResizeConfig(OrderedMap<int, LevelResizeConfigEntry> entries)
        : _entries(std::move(entries))
    {
    }
    static void Describe(Fields<LevelResizeConfig>& fields) { fields("entries", &LevelResizeConfig::_entries); }

    const LevelResizeConfigEntry& GetConfigForWidth(int width) const
    {
        if (auto* entry = _entries.Find(width))
            return *entry;
        throw std::out_of_range(fmt::format("No sizes for a level of width {}", width));
    }

private:
    OrderedMap<int, LevelResizeConfigEntry> _entries;
};
}
