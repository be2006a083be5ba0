/*
 * Gives tests the tournament services, wired by hand over tables kept in memory and preferences
 * that aren't written to disk. A test puts its files into texts, calls ReadTournaments, uses the
 * services and asks Problems what was logged.
 */
#pragma once

#include "foundation/preferences/player_prefs_repository.h"
#include "tests/config/written_tables.h"
#include "tests/engine/log_notes.h"
#include "tests/foundation/hand_clock.h"
#include "tournaments/configuration/tournaments_configuration_service.h"
#include "tournaments/configuration/tournaments_level_service.h"
#include "tournaments/leaderboard/leaderboard_payload_generator.h"

#include <gmock/gmock.h>

namespace velmora
{
// Tournaments out of tables that the test writes, without a scene.
class TournamentTables : public Clocks
{
protected:
    TournamentTables()
    {
        texts["long.json"] = Level(R"("failConditions": [{"LevelFailConditionType": "TimeSpan", "seconds": 600}])");
        texts["endless.json"] = Level(R"("failConditions": [{"LevelFailConditionType": "OutOfShots"}])");
        // The rows are out of order on purpose of the table: sorted by rank, the bots' points fall
        // from 900 over 600 and 90 to 10.
        texts["ranks_four.csv"] = "rank,points:0,points:100,points:1000,bots_points:1\n"
                                  "2,1,0,0,600\n1,0,0,1,900\n3,0,1,0,90\n4,0,0,0,10\n";
    }
    // more goes between a comma and the closing brace, so it must be at least one whole field and
    // must not begin with a comma.
    static std::string Level(const std::string& more)
    {
        return R"({"shotsCount": 9, "bubbles": "1,1,1", "goals": [{"LevelGoalType": "MaxScore"}], )" + more + "}";
    }
    void ReadTournaments(const std::string& table)
    {
        texts["tournaments.csv"] = table;
        Make<TournamentsConfigurationInitializer>(tables.files, tournaments)->Initialize();
    }
    // Hands the notes over and empties them, so each call tells only what is new.
    std::string Problems() { return std::exchange(problems, ""); }

    WrittenTables tables;
    std::map<std::string, std::string>& texts = tables.texts;
    TournamentsConfigurationService tournaments;

    InMemoryPlayerPrefsRepository preferences;
    BubbleLevelVoFactory levelFactory{preferences};
    TournamentsLevelService levels{tables, levelFactory};
    LeaderboardPayloadService boards{preferences};
    RankConfigurationService ranksTables{tables.files};
    RanksCalculator ranks{ranksTables};
    AvatarSettings avatars{{{"face", "faces/dog"}}};
    LeaderboardPayloadGenerator generator{boards, ranks, avatars};

    // Declared before the listener that writes into it, and so destroyed after it.
    std::string problems;
    LogListener listener = NoteLog(problems);
};
}
