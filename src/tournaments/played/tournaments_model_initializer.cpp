/*
 * Builds the list of cards at the start and then follows the stored boards and the history.
 * Offered tournaments come first, each with a card to enter and one for each stored play of it.
 * Then come plays whose tournament isn't offered. Later additions go through AddPlayed, and
 * removals take the card with that guid.
 */
#include "tournaments/played/tournaments_model_initializer.h"

namespace velmora
{
void TournamentsModelInitializer::Initialize()
{
    // The priority moves on only when a tournament was added, so there are no gaps: if the second
    // of three has no time limit, the first gets 1 and the third 2.
    for (auto& configuration : _configurations.Configurations())
        if (!configuration->FirstTimeTournament &&
            CheckTournamentConfigurationAndTryAddToModel(_nextPriority, configuration))
            _nextPriority++;
    AddOutgrown();
    _boards.PayloadAdded.Add(this, &TournamentsModelInitializer::OnLeaderboardAdded);
    _boards.PayloadRemoved.Add(this, &TournamentsModelInitializer::OnRemoved);
    _history.PayloadAdded.Add(this, &TournamentsModelInitializer::OnHistoryAdded);
    _history.PayloadRemoved.Add(this, &TournamentsModelInitializer::OnRemoved);
}

bool TournamentsModelInitializer::CheckTournamentConfigurationAndTryAddToModel(
    int priority, std::shared_ptr<const TournamentConfiguration> tournamentConfiguration)
{
    // Checked before anything is added, so a tournament without a duration leaves no cards behind.
    auto duration = TryGetDuration(*tournamentConfiguration);
    if (!duration)
        return false;
    auto add = [&](const Guid& guid) { _model.Add({priority, guid, tournamentConfiguration, *duration}); };
    // The card to enter has an empty guid and goes in before the played ones.
    add(Guid());
    for (auto& [guid, board] : _boards.LeaderboardPayloads())
        if (board.TournamentHash == tournamentConfiguration->Hash())
            add(guid);
    for (auto& [guid, played] : _history.HistoryPayloads())
        if (played.TournamentId == tournamentConfiguration->Hash())
            add(guid);
    return true;
}

std::optional<TimeSpan>
TournamentsModelInitializer::TryGetDuration(const TournamentConfiguration& tournamentConfiguration) const
{
    auto level = _levels.TryGet(tournamentConfiguration.LevelConfigFile);
    if (!level)
        return {};
    auto limit = level->TimeLimit();
    if (!limit)
        _logger.Error("Level does not have LevelFailConditionType.TimeSpan, levelConfigFile=\"{}\"",
                      tournamentConfiguration.LevelConfigFile);
    return limit;
}

// What was paid for stays, also when its tournament is no longer offered to this player.
void TournamentsModelInitializer::AddOutgrown()
{
    for (auto& [guid, board] : _boards.LeaderboardPayloads())
        AddPlayed(guid, board.TournamentHash);
    for (auto& [guid, played] : _history.HistoryPayloads())
        AddPlayed(guid, played.TournamentId);
}

void TournamentsModelInitializer::AddPlayed(const Guid& guid, const std::string& tournamentId)
{
    // Most guids may already be in from the first pass, and a second card for the same play must
    // not appear.
    if (_model.Holds(guid))
        return;
    // The new card shares the priority of the offered one. It is built completely before the list
    // grows, which could invalidate the pointer.
    if (auto* offered = _model.TryGetValue(tournamentId))
        return _model.Add({offered->Priority, guid, offered->TournamentConfiguration, offered->Duration});
    auto configuration = _configurations.Find(tournamentId);
    // Without an offered card the configuration is looked up, and failing that the board's own one
    // is used. Its duration is then zero, with which HasEnded is true at any time. With neither,
    // no card is added.
    if (auto duration = configuration ? TryGetDuration(*configuration) : std::nullopt)
        _model.Add({_nextPriority++, guid, configuration, *duration});
    else if (auto* board = FindBoard(guid))
        _model.Add({_nextPriority++, guid, board->Configuration(), TimeSpan()});
}

const LeaderboardPayload* TournamentsModelInitializer::FindBoard(const Guid& guid) const
{
    auto* played = _history.Find(guid);
    // The board kept with the played tournament goes first, and the finished ones are searched
    // only without it.
    return played && played->Board ? &*played->Board : _boards.Find(guid);
}

void TournamentsModelInitializer::OnLeaderboardAdded(Guid guid)
{
    if (auto* board = _boards.Find(guid))
        AddPlayed(guid, board->TournamentHash);
}

void TournamentsModelInitializer::OnHistoryAdded(Guid guid)
{
    if (auto* played = _history.Find(guid))
        AddPlayed(guid, played->TournamentId);
}
}
