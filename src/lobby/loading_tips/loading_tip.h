#pragma once

#include "config/tables/csv_parser.h"
#include "engine/scene/template.h"
#include "game.h"

#include <string>

namespace velmora
{
// What a player can learn on the way into a level. The numbers are saved.
enum class LoadingTip : std::int32_t
{
    None = 0,
    Bounce = 1,
    Swap = 2,
    ChargeableBooster = 3,
    HatInBox = 4,
    RezePoison = 5,
    VodidHelper = 6,
    PopSpellBottle = 7,
    DizHelper = 8,
    RezeIce = 9,
    Propeller = 10,
    Bomb = 11,
    Cannon = 12,
    Clone = 13,
    Marshmallow = 14,
    Jelly = 15,
    Discoball = 16,
    Liner = 17,
    Gate = 18,
    Plate = 19,
    Rocket = 20,
    Double = 21,
    Planks = 22,
    Tasks = 23,
    Gum = 24,
    Blender = 25,
    AimHigh = 26
};

// How a tip looks, from assets/settings/loading_tips.json.
struct LoadingTipConfigEntry
{
    LoadingTip Tip = LoadingTip::None;
    std::string Text;
    Template<> ImageTemplate;

    static void Describe(Fields<LoadingTipConfigEntry>& fields);
};

// A row of the tips table: who gets a tip, and before which kinds of levels. "all", or their names with ";" between.
struct LoadingTipConfiguration
{
    velmora::LoadingTip LoadingTip = LoadingTip::None;
    int MinLevel = 0;
    int MaxLevel = 0;
    std::string LevelType;

    static void Describe(Columns<LoadingTipConfiguration>& columns);
};
}
