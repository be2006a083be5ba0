/*
 * Fills the shared table of points from config rows of names and values. ParseConfig reduces the
 * rows to one value a name; SetConfig then puts the table back to its defaults and writes those
 * values over them.
 */
#include "round/score/score_calculation_config.h"

#include <utility>

namespace velmora
{
namespace
{
using Points = ScoreCalculationConfig;
// A row's name has to match one of these; any other is passed over without notice. A new field
// can't be configured until it is listed here.
constexpr std::pair<const char*, int Points::*> PointsByName[] = {
    {"BouncePoints", &Points::BouncePoints},
    {"BubbleDropPoints", &Points::BubbleDropPoints},
    {"HelperDropPoints", &Points::HelperDropPoints},
    {"BlockerDropPoints", &Points::BlockerDropPoints},
    {"BubbleLeftOnGridPoints", &Points::BubbleLeftOnGridPoints},
    {"HelperLeftOnGridPoints", &Points::HelperLeftOnGridPoints},
    {"BlockerLeftOnGridPoints", &Points::BlockerLeftOnGridPoints},
    {"BubblePopPoints", &Points::BubblePopPoints},
    {"HelperPopPoints", &Points::HelperPopPoints},
    {"BlockerPopPoints", &Points::BlockerPopPoints},
    {"ShotLeftPoints", &Points::ShotLeftPoints},
    {"BubblePopTriggeredByChargeableBoosterPoints", &Points::BubblePopTriggeredByChargeableBoosterPoints},
    {"BubblePopTriggeredByBoosterPoints", &Points::BubblePopTriggeredByBoosterPoints},
    {"LevelFinishedPoints", &Points::LevelFinishedPoints},
    {"TimeLeftPoints", &Points::TimeLeftPoints},
};
}

void ScoreCalculationConfigEntry::Describe(Columns<ScoreCalculationConfigEntry>& columns)
{
    columns.Required("Name", &ScoreCalculationConfigEntry::Name)
        .Required("Value", &ScoreCalculationConfigEntry::Value)
        .Of<AConfigPayload>();
}

void ScoreCalculationConfigInitializer::SetConfig(const OrderedMap<std::string, int>& entries)
{
    // Otherwise values of an earlier config would stay for names that the new one lacks.
    _points = {};
    for (auto& [name, points] : PointsByName)
        if (auto* value = entries.Find(name))
            _points.*points = *value;
}

// Of several rows for one name the first that is meant for this player counts.
void ScoreCalculationConfigInitializer::ParseConfig(const std::string& config)
{
    OrderedMap<std::string, int> entries;
    // The check comes before TryAdd, so that a row meant for others can't take the name: of 30,
    // not available, and 40, available, 40 is kept.
    for (auto& row : ReadRows<ScoreCalculationConfigEntry>(config, [](auto& a, auto& b) { return a.Name == b.Name; }))
        if (IsAvailable(row))
            entries.TryAdd(row.Name, row.Value);
    SetConfig(entries);
}
}
