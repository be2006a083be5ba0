#pragma once

#include "race/competition/bot_competitors.h"
#include "race/config/race_event_bots_config.h"

#include <memory>

namespace velmora
{
// Fills the rivals' lanes: with those who race there already, or with new ones, drawn by how often each kind takes
// part.
class CompetitorProvider
{
public:
    CompetitorProvider(const RaceEventModel& race, RaceEventCompetitorsModel& saved,
                       const IBotTypeConfigurationService& types, const IBotsConfigurationService& days)
        : _race(race)
        , _saved(saved)
        , _types(types)
        , _days(days)
    {
    }

    // A rival who can't be read makes way for another. Null when there is none to be had: the others race on.
    std::shared_ptr<IRaceCompetitor> GetCompetitor(int index);

private:
    std::shared_ptr<IRaceCompetitor> Restore(int index);
    std::shared_ptr<IRaceCompetitor> Create(int index);
    std::string DrawType() const;
    BotTimeline DrawTimeline(const std::string& type) const;
    std::string GetUniqueName() const;

    const RaceEventModel& _race;
    RaceEventCompetitorsModel& _saved;
    const IBotTypeConfigurationService& _types;
    const IBotsConfigurationService& _days;
};
}
