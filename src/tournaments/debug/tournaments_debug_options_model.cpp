/*
 * Offers console options to try out the ranks and the leaderboard of a tournament, with results in
 * the log. The values set there are kept in this model and read when a button is pressed, so they
 * have to be set first.
 */
#include "tournaments/debug/tournaments_debug_options_model.h"

#include "engine/base/log.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
std::vector<ConsoleOption> TournamentsDebugOptionsModel::ConsoleOptions()
{
    // The options hold `this`, so the model must outlive them.
    ConsoleOption ranks{.category = "Tournaments",
                        .name = "RanksConfigFileId",
                        .get = [this] { return _ranksConfigFileId; },
                        .set = [this](auto& value) { _ranksConfigFileId = std::get<std::string>(value); }};
    return {Number(
                "Tournaments", "UserScore", [this] { return _userScore; }, [this](int score) { _userScore = score; }),
            ranks,
            Number(
                "Tournaments", "TournamentIndex", [this] { return _tournamentIndex; },
                [this](int index) { _tournamentIndex = index; }),
            Button("Tournaments", "Calculate", [this] { Calculate(); }),
            Button("Tournaments", "GenerateLeaderboard", [this] { GenerateLeaderboard(); })};
}

void TournamentsDebugOptionsModel::Calculate() const
{
    std::string lines;
    int place = 0;
    // Places count from 1 in the order the scores come: 900 and 700 give "1. 900" and "2. 700".
    for (int score : _ranks.Calculate(_ranksConfigFileId, _userScore))
        lines += fmt::format("\n{}. {}", ++place, score);
    LogInfo("Ranks:{}", lines);
}

void TournamentsDebugOptionsModel::GenerateLeaderboard() const
{
    auto& all = _configurations.Configurations();
    // Checked at the press, since a new table may have fewer tournaments than when the index was
    // set.
    if (_tournamentIndex < 0 || _tournamentIndex >= std::ssize(all))
        return LogInfo("Cannot generate Leaderboard, cannot find TournamentIndex=\"{}\"", _tournamentIndex);
    auto& tournament = *all[_tournamentIndex];
    // Each press takes a new random id and the present time.
    _generator.Generate(_userScore, Guid::Random(), tournament, DateTimeProvider::Instance->Now());
    LogInfo("Leaderboard generated, tournamentName=\"{}\"", tournament.Name);
}
}
