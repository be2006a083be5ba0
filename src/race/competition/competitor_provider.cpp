/*
 * Supplies the rival of a lane, either rebuilt from what is saved or drawn afresh. Create writes
 * the draw to the saved model and then goes through Restore as well, so a new rival is read back
 * in the same way as an old one. Whatever goes wrong in either is caught in GetCompetitor, which
 * forgets the lane and tries again.
 */
#include "race/competition/competitor_provider.h"

#include "foundation/random/weighted_random_bag.h"
#include "live_events/rivals/race_bot_name_db.h"

#include <set>

namespace velmora
{
namespace
{
constexpr auto OvertakeType = "Overtake";
}

std::shared_ptr<IRaceCompetitor> CompetitorProvider::GetCompetitor(int index)
{
    // Three tries in all: a saved rival that fails uses up the first, which leaves two for new
    // draws. Null comes back when each of them threw.
    for (int tries = 0; tries < 3; tries++)
        try
        {
            auto competitor = _saved.IsBotExist(index) ? Restore(index) : Create(index);
            competitor->Update();
            return competitor;
        }
        catch (const std::exception& error)
        {
            LogError("A rival can't race, index={}: {}", index, error.what());
            _saved.Forget(index);
        }
    return nullptr;
}

std::shared_ptr<IRaceCompetitor> CompetitorProvider::Restore(int index)
{
    // No timeline is read for this kind, as Create saves none for it. For the others, value()
    // throws when the timeline or the start time is absent, and GetCompetitor then gives the lane
    // up for another try.
    if (_saved.TryGetBotType(index) == OvertakeType)
        return std::make_shared<OvertakeBot>(index, _race, _saved);
    auto timeline = Json::Parse(_saved.TryGetTimeline(index).value(), "BotTimeline").As<BotTimeline>();
    return std::make_shared<BotCompetitor>(index, _race, _saved, std::move(timeline),
                                           _saved.TryGetStartTime(index).value());
}

// The name comes last: with it the rival exists.
std::shared_ptr<IRaceCompetitor> CompetitorProvider::Create(int index)
{
    auto type = DrawType();
    _saved.SetBotType(index, type);
    _saved.SetStartTime(index, _race.EventJoinedDateTime().value());
    if (type != OvertakeType)
        _saved.SetTimeline(index, ToJson(DrawTimeline(type)).Write());
    _saved.SetProgress(index, _race.EventStartLevel());
    _saved.SetLastSeenProgress(index, _race.EventStartLevel());
    _saved.SetName(index, GetUniqueName());
    return Restore(index);
}

std::string CompetitorProvider::DrawType() const
{
    WeightedRandomBag<std::string> bag;
    // Weights are cut to whole hundredths: 0.25 goes in as 25, while 0.004 becomes 0 and keeps its
    // kind out of the draw.
    for (auto& entry : _types.GetConfigurations())
        if (int weight = static_cast<int>(entry.Weight * 100); weight > 0)
            bag.AddEntry(entry.BotType, weight);
    if (!bag.HasEntries())
        throw std::runtime_error("There are no kinds of rivals");
    return bag.GetRandom();
}

BotTimeline CompetitorProvider::DrawTimeline(const std::string& type) const
{
    std::vector<const BotCSVConfiguration*> days;
    for (auto& day : _days.GetConfigurations())
        if (day.BotLevel == type)
            days.push_back(&day);
    if (days.empty())
        throw std::runtime_error("There are no provider for bot type, botType=" + type);
    return BotTimeline::Generate(
        days[RandomNumberGeneratorProvider::Instance->Next(static_cast<int>(days.size()))]->GetHours());
}

std::string CompetitorProvider::GetUniqueName() const
{
    std::set<std::string> used;
    // The names of all lanes are gathered first, so that the loop below draws on until it has one
    // that nobody in this race bears.
    for (int index = 1; index <= RaceEventCompetitorsModel::BotsAmount; index++)
        used.insert(_saved.GetName(index));
    auto name = RaceBotNameDb::GetRandomName();
    while (used.contains(name))
        name = RaceBotNameDb::GetRandomName();
    return name;
}
}
