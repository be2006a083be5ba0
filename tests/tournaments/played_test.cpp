/*
 * Plays through what happens to a tournament after its level: it waits as pending, gets a board
 * and stays as finished until the board is removed. Each Lobby stands for one start of the
 * program, with new services on the preferences and the active level that the fixture keeps.
 * Play() leaves a played level behind and the next Lobby takes it in. Time moves only through
 * clock->Pass(), and the lobby notices it at ticker.TimeChanged().
 */
#include "tests/analytics/heard_events.h"
#include "tests/tournaments/tournament_tables.h"
#include "tournaments/first/first_tournament.h"
#include "tournaments/played/tournaments_history_timer.h"
#include "tournaments/played/tournaments_status_controller.h"
#include "tournaments/reports/tournaments_analytics_tracker.h"

#include <fmt/ranges.h>

namespace velmora
{
namespace
{
using testing::HasSubstr;

// What the lobby knows of played tournaments, from one start of it to the next.
class PlayedTournaments : public TournamentTables
{
protected:
    struct Lobby
    {
        explicit Lobby(PlayedTournaments& test)
            : boards(test.preferences)
            , history(test.preferences)
            , recent(test.activeLevel, test.fee, history, test.tournaments, test.generator)
            , first(test.preferences)
            , initializer(model, test.tournaments, test.levels, boards, history)
            , offersFirst(first, test.tournaments, initializer, recent)
            , generator(boards, test.ranks, test.avatars)
            , finisher(generator, boards, history)
            , endsFirst(first, test.tournaments, recent, finisher)
            , timer(ticker, history, model, finisher)
            , status(statuses, model, boards, history)
        {
            // The order matters: boards and history, which hold what was saved, come before the
            // services built on them. offersFirst runs before initializer, although it is declared
            // after it.
            std::initializer_list<IInitializable*> all{&boards,      &history,   &recent, &offersFirst,
                                                       &initializer, &endsFirst, &timer,  &status};
            for (auto* service : all)
                service->Initialize();
        }
        // By name: "Cup, Cup: Pending, Race: Finished".
        std::string Cards()
        {
            // A played tournament has a card of its own beside the offered one, told apart by
            // guid. Sorting makes the text independent of the order in the model.
            std::vector<std::string> cards;
            for (auto& card : model.Payloads())
            {
                auto status = statuses.GetStatusReactive(card.Guid).Value();
                cards.push_back(card.TournamentConfiguration->Name);
                if (status != TournamentStatus::Available)
                    cards.back() += fmt::format(": {}", EnumName(status));
            }
            std::ranges::sort(cards);
            return fmt::format("{}", fmt::join(cards, ", "));
        }

        // Members are built in the order of declaration, whatever the list in the constructor
        // says, so each must stand below those it is given.
        LeaderboardPayloadService boards;
        TournamentsHistoryModel history;
        TournamentsRecentlyPlayedLevelService recent;
        TournamentsFtueModel first;
        TournamentsModel model;
        TournamentsModelInitializer initializer;
        TournamentsFtueModelInitializer offersFirst;
        LeaderboardPayloadGenerator generator;
        TournamentFinisher finisher;
        TournamentFtueHistoryController endsFirst;
        TimeTicker ticker;
        TournamentsHistoryTimer timer;
        TournamentsStatusModel statuses;
        TournamentsStatusController status;
    };

    PlayedTournaments()
    {
        Offer("Welcome,50,0,0,100,,long.json,four,true,\n"
              "Endless,50,0,0,200,,endless.json,four,false,\n"
              "Cup,50,0,0,300,,long.json,four,false,\n"
              "Race,50,0,0,400,,long.json,four,false,\n");
        Problems();
        // With this set, "Welcome" isn't offered and played tournaments have to wait. After
        // DeleteAll() both are different, as the test of the first tournament shows.
        preferences.SetBoolean("IsFistTournamentFinished", true);
    }
    void Offer(const std::string& rows)
    {
        ReadTournaments("name,players_count,cost_coins,cost_tickets,prize:1,rewards_file,level_config_file,"
                        "rank_config_file_id,first_time_tournament,platforms\n" +
                        rows);
    }
    // Knows only what the current table offers here and gives an empty id otherwise, so Play() has
    // to come before an Offer() that takes the tournament away.
    std::string IdOf(const std::string& name)
    {
        for (auto& tournament : tournaments.Configurations())
            if (tournament->Name == name)
                return tournament->Hash();
        return {};
    }
    void Play(const std::string& name, int score)
    {
        activeLevel.SetTournamentId(IdOf(name));
        activeLevel.SetTournamentName(name);
        activeLevel.SetStartTime(clock->Now());
        activeLevel.SetScore(score);
    }

    HeardEvents analytics;
    UserModel user{preferences};
    CoinsProvider coins{user, analytics, {}, {}};
    TournamentTicketsInventoryModel tickets{preferences};
    TournamentActiveLevelModel activeLevel{preferences};
    TournamentEntryFee fee{preferences, coins, tickets};
};

TEST_F(PlayedTournaments, WaitForTheirEnd)
{
    EXPECT_EQ(Lobby(*this).Cards(), "Cup, Race") << "one without an end can't be offered";
    EXPECT_THAT(Problems(), HasSubstr("Level does not have LevelFailConditionType.TimeSpan"));
    Play("Race", 100);
    {
        Lobby lobby(*this);
        EXPECT_EQ(lobby.Cards(), "Cup, Race, Race: Pending");
        EXPECT_TRUE(lobby.recent.IsLastPlayedLevelTournamentLevel());
        EXPECT_TRUE(activeLevel.IsEmpty());
        EXPECT_EQ(lobby.model.Payloads()[0].Priority, 1);
        EXPECT_EQ(lobby.model.Payloads()[2].Priority, 2);
    }
    Lobby lobby(*this);
    EXPECT_FALSE(lobby.recent.IsLastPlayedLevelTournamentLevel());
    // The wait is 600 seconds from the start time: still pending after 599, finished one second
    // later.
    clock->Pass(599);
    lobby.ticker.TimeChanged();
    EXPECT_EQ(lobby.Cards(), "Cup, Race, Race: Pending");
    clock->Pass(1);
    lobby.ticker.TimeChanged();
    EXPECT_EQ(lobby.Cards(), "Cup, Race, Race: Finished");
    // A finished tournament leaves the history and lives on as its board alone, so removing the
    // board below also takes away the card.
    EXPECT_TRUE(lobby.history.HistoryPayloads().empty());
    Lobby next(*this);
    EXPECT_EQ(next.Cards(), "Cup, Race, Race: Finished");
    next.boards.Remove(next.boards.LeaderboardPayloads().begin()->first);
    EXPECT_EQ(next.Cards(), "Cup, Race");
    // Nobody waits longer because summer time is over.
    Play("Race", 100);
    Lobby last(*this);
    // The clock is now an hour before the start. Counting on would take 4200 seconds, so a start
    // that lies in the future ends the wait at once.
    clock->Pass(-3600);
    last.ticker.TimeChanged();
    EXPECT_EQ(last.Cards(), "Cup, Race, Race: Finished");
}

TEST_F(PlayedTournaments, AreNotLostWhenABoardCantBeMade)
{
    Offer("Cup,50,0,0,300,,long.json,missing,false,\nRace,50,0,0,400,,long.json,four,false,\n");
    Play("Cup", 100);
    // The temporary lobby moves "Cup" into the history. There is only one active level, so without
    // this start the next Play() would overwrite it.
    Lobby(*this);
    Play("Race", 100);
    Lobby lobby(*this);
    clock->Pass(600);
    Problems();
    lobby.ticker.TimeChanged();
    // The second tick shows that the failure is logged once and not at every tick. "Race" gets its
    // board although "Cup" can't have one.
    lobby.ticker.TimeChanged();
    EXPECT_EQ(lobby.Cards(), "Cup, Cup: Pending, Race, Race: Finished");
    EXPECT_EQ(Problems(), "The board of \"Cup\" can't be made: File not found, configFilePath=\"ranks_missing.csv\"\n");
    texts["ranks_missing.csv"] = texts["ranks_four.csv"];
    Lobby next(*this);
    next.ticker.TimeChanged();
    EXPECT_EQ(next.Cards(), "Cup, Cup: Finished, Race, Race: Finished");
}

TEST_F(PlayedTournaments, StayWhenTheTableOffersThemToOthersOnly)
{
    Play("Cup", 100);
    Lobby(*this);
    Offer("Cup,50,0,0,300,,long.json,four,false,Mars\nRace,50,0,0,400,,long.json,four,false,\n");
    Lobby lobby(*this);
    EXPECT_EQ(lobby.Cards(), "Cup: Pending, Race");
    clock->Pass(600);
    lobby.ticker.TimeChanged();
    EXPECT_EQ(lobby.Cards(), "Cup: Finished, Race");
}

TEST_F(PlayedTournaments, KeepTheirResultsWhenNoTableKnowsThemAnyMore)
{
    Play("Cup", 1001); // no rival has as many
    Lobby(*this).ticker.TimeChanged();
    clock->Pass(600);
    Lobby(*this).ticker.TimeChanged();
    Play("Race", 1001);
    Lobby(*this);
    texts.erase("ranks_four.csv");
    texts.erase("long.json");
    // A level without a time limit keeps "New" from being offered, so the cards below are only the
    // played ones.
    texts["new.json"] = texts["endless.json"];
    Offer("New,50,300,2,500,,new.json,new,false,\n");
    Lobby lobby(*this);
    EXPECT_EQ(lobby.Cards(), "Cup: Finished, Race: Pending");
    // No time has passed since "Race" was played, but with its level gone there is no end to wait
    // for, and it finishes at the first tick.
    lobby.ticker.TimeChanged();
    EXPECT_EQ(lobby.Cards(), "Cup: Finished, Race: Finished");
    Lobby next(*this);
    EXPECT_EQ(next.Cards(), "Cup: Finished, Race: Finished");
    EXPECT_EQ(next.model.Payloads()[0].TournamentConfiguration->PrizePool(), 300);
    for (auto& [guid, board] : next.boards.LeaderboardPayloads())
    {
        EXPECT_TRUE(board.PlayerReward()) << board.Name;
        AnalyticsEventParametersBuilder report;
        AddBoard(report, board, next.model);
        EXPECT_FALSE(report.IsParameterSet(ServerLogFields::PriceCoins)) << "nobody knows what it cost";
    }

    // The program was killed in its level. Nobody knows what it was worth, so it costs nothing.
    Play("New", 1000);
    activeLevel.SetCost(300, 2);
    int before = user.UserCoins();
    // Takes "New" out of the table while its level is still the active one. The next start can't
    // place it, so it makes no card and gives back the 300 coins and 2 tickets.
    Offer("Newer,50,300,2,600,,new.json,new,false,\n");
    EXPECT_EQ(Lobby(*this).Cards(), "Cup: Finished, Race: Finished");
    EXPECT_EQ(user.UserCoins(), before + 300);
    EXPECT_EQ(tickets.UserTickets(), 2);
}

TEST_F(PlayedTournaments, TheFirstHasItsResultsAtOnce)
{
    for (auto [name, cards] :
         {std::pair("Welcome", "Cup, Race, Welcome: Finished"), {"Cup", "Cup, Cup: Finished, Race"}})
    {
        // Each round begins as a new player. Whichever tournament is played first has its board
        // without any time passing, and "Welcome" is no longer offered afterwards.
        preferences.DeleteAll();
        EXPECT_EQ(Lobby(*this).Cards(), "Cup, Race, Welcome");
        Play(name, 100);
        Lobby lobby(*this);
        EXPECT_EQ(lobby.Cards(), cards);
        EXPECT_TRUE(lobby.first.IsFistTournamentFinished());
        EXPECT_EQ(Lobby(*this).Cards(), cards);
    }
}

// The program was killed while the level was on its way.
TEST_F(PlayedTournaments, WhoNeverGotInHasTheirFeeBack)
{
    int before = user.UserCoins();
    // Hold() leaves the coins as they are, which is why the refund shows as before + 300. While a
    // fee is held the level counts as never begun, so "Cup" gets no pending card.
    fee.Hold(300, 2);
    Play("Cup", 0);
    Lobby lobby(*this);
    EXPECT_EQ(lobby.Cards(), "Cup, Race");
    EXPECT_EQ(user.UserCoins(), before + 300);
    EXPECT_EQ(tickets.UserTickets(), 2);
    // Another start must not pay the fee back a second time.
    Lobby(*this);
    EXPECT_EQ(tickets.UserTickets(), 2);
}
}
}
