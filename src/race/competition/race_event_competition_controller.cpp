/*
 * Keeps the standings of a joined race up to date. A loop, started at startup or on joining, calls
 * GetCompetitors once a minute; this builds the list if it is empty, moves everybody on, ranks
 * them and tells the listeners. The loop and outside callers share the one list, which is dropped
 * when an event finishes or a new one is joined.
 */
#include "race/competition/race_event_competition_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
void RaceEventCompetitionController::Initialize()
{
    _race.JoinedToEvent.Add(this, &RaceEventCompetitionController::OnJoinedToEvent);
    _race.RaceEventFinishing.Add(this, &RaceEventCompetitionController::StopUpdates);
    _race.EventFinished.Add(this, &RaceEventCompetitionController::OnEventFinished);
    StartUpdates();
}

void RaceEventCompetitionController::OnJoinedToEvent()
{
    // The clearing done at the end of an event is done here too, so that nobody from an earlier
    // race is carried into the new one.
    OnEventFinished();
    StartUpdates();
}

void RaceEventCompetitionController::OnEventFinished()
{
    _saved.Flush();
    _competitors.clear();
}

void RaceEventCompetitionController::StartUpdates()
{
    StopUpdates();
    if (!_race.IsJoinedRaceEvent())
        return;
    _updates.emplace();
    Forget(UpdateLoopAsync(_updates->Token()));
}

void RaceEventCompetitionController::StopUpdates()
{
    // The member is emptied before Cancel runs, so a second call finds nothing to stop.
    // StartUpdates relies on this to keep a single loop going.
    if (auto updates = std::exchange(_updates, {}))
        updates->Cancel();
}

Task<> RaceEventCompetitionController::UpdateLoopAsync(CancellationToken token)
{
    // Also once for a race that ended meanwhile: its places are to be known.
    for (GetCompetitors(); !_race.IsRaceEventEnded(); GetCompetitors())
        co_await Delay(UpdateIntervalSeconds, token);
}

RaceEventCompetitionController::Competitors RaceEventCompetitionController::GetCompetitors()
{
    if (!_race.IsJoinedRaceEvent())
        return {};
    if (_competitors.empty())
        CreateCompetitors();
    Update();
    return _competitors;
}

void RaceEventCompetitionController::CreateCompetitors()
{
    // The player has to go in first: the panel before a level takes the front of the list for
    // them. A lane that yields no rival is left out, so the list can be shorter than the number of
    // lanes.
    _competitors.push_back(std::make_shared<UserCompetitor>(_race, _user));
    for (int index = 1; index <= RaceEventCompetitorsModel::BotsAmount; index++)
        if (auto bot = _bots.GetCompetitor(index))
            _competitors.push_back(std::move(bot));
}

void RaceEventCompetitionController::Update()
{
    for (auto& competitor : _competitors)
        competitor->Update();
    // Among those who are level, who was first at the finish is ahead; else the player, then the upper lanes.
    auto ranking = _competitors;
    // Progress is negated to put the highest first. With progress 30, 28 and 30, and finishes at
    // 14:00, none and 13:00, the ranks become 1, 2 and 0. A copy is sorted, as the list itself
    // must stay in lane order.
    std::ranges::stable_sort(ranking,
                             [](auto& a, auto& b)
                             {
                                 return std::pair(-a->Progress(), a->FinishTime().value_or(DateTime())) <
                                        std::pair(-b->Progress(), b->FinishTime().value_or(DateTime()));
                             });
    for (int rank = 0; rank < std::ssize(ranking); rank++)
        ranking[rank]->SetRank(rank);
    // Listeners are told after the ranks are set, so they read the new places.
    CompetitorsUpdated();
    auto finished = std::ranges::count_if(_competitors, [](auto& one) { return one->FinishTime().has_value(); });
    if (!_race.IsRanksFinalised() && (finished >= FinishedToEndRace || _race.IsRaceEventEnded()))
        _race.FinaliseRanks();
}
}
