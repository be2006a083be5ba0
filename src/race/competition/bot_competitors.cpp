/*
 * Moves the rivals of a race, whose place is saved as the start level plus the levels they have
 * won. One kind works out its place from a timeline and the clock, the other steps towards the
 * player by chance at each update.
 */
#include "race/competition/bot_competitors.h"

#include "foundation/random/visual_random.h"

namespace velmora
{
namespace
{
// How many levels a rival wins at once who is so many behind. The nearer, the rarer.
int StepFor(int gap)
{
    auto withChance = [](int oneIn) { return VisualRandomInt(0, oneIn) == 0 ? 1 : 0; };
    switch (gap)
    {
    case 0:
        return 0;
    case 1:
        return withChance(11);
    case 2:
        return withChance(7);
    case 3:
        return withChance(2);
    case 4:
        return 3;
    default:
        return 4;
    }
}
}

DateTime AbstractBotCompetitor::RaceTime() const
{
    return std::min(DateTimeProvider::Instance->Now(), _race.LastJoinedEventConfig().EndDate());
}

void AbstractBotCompetitor::SetLevelsPassed(int levels)
{
    int level = _race.EventStartLevel() + std::clamp(levels, 0, _race.LevelsToBeat());
    if (level != Progress())
        _saved.SetProgress(_index, level);
}

void BotCompetitor::SailOn()
{
    SetLevelsPassed(_timeline.GetProgress(RaceTime() - _start));
    auto toFinish = _timeline.CalculateTimeToPass(_race.LevelsToBeat());
    // Without a finish by now this is empty, which also removes a saved time that no longer fits.
    auto finish = toFinish && _start + *toFinish <= RaceTime() ? std::optional(_start + *toFinish) : std::nullopt;
    if (finish != FinishTime())
        SetFinishTime(finish);
}

void OvertakeBot::SailOn()
{
    if (FinishTime() || !_race.IsLastJoinedEventActive())
        return;
    int passed = Progress() - _race.EventStartLevel();
    // From a gap of 4 they leap 3 levels and from 5 they leap 4, so they land one behind.
    int gap = _race.UserLevel() - Progress();
    if (gap > 0)
        SetLevelsPassed(passed + StepFor(std::min(gap, _race.LevelsToBeat())));
    if (Progress() - _race.EventStartLevel() >= _race.LevelsToBeat())
        SetFinishTime(DateTimeProvider::Instance->Now());
}
}
