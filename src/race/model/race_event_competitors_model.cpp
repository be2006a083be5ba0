/*
 * Deletes what is saved of the rivals, one by one or all together.
 */
#include "race/model/race_event_competitors_model.h"

namespace velmora
{
void RaceEventCompetitorsModel::Forget(int index)
{
    for (auto* prefix : {"RaceEvent.Bot", "RaceEvent.BotType", "RaceEvent.BotTimeline"})
        _preferences.DeleteKey(TextKey(prefix, index));
    // A value saved under a new prefix belongs in one of these lists, or it would pass to the next
    // rival with this index.
    for (auto* prefix : {"RaceEvent.Progress", "RaceEvent.LastSeen", "RaceEvent.FinishTime", "RaceEvent.StartTime"})
        _preferences.DeleteKey(ValueKey(prefix, index));
}

void RaceEventCompetitorsModel::Flush()
{
    for (int index = 1; index <= BotsAmount; index++)
        Forget(index);
}
}
