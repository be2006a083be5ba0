/*
 * Holds the two start-up steps that lead a newcomer through a first tournament. They share
 * TournamentsFtueModel: one reads its flag and offers a tournament while it is unset, the other
 * sets it once a played tournament has been finished. Both do their work in Initialize.
 */
#pragma once

#include "tournaments/first/tournaments_ftue_model.h"
#include "tournaments/played/tournament_finisher.h"
#include "tournaments/played/tournaments_model_initializer.h"
#include "tournaments/played/tournaments_recently_played_level_service.h"

namespace velmora
{
// Offers a tournament made for who has never finished one.
class TournamentsFtueModelInitializer : public IInitializable
{
public:
    TournamentsFtueModelInitializer(const TournamentsFtueModel& first, ITournamentsConfigurationService& configurations,
                                    TournamentsModelInitializer& tournaments,
                                    const TournamentsRecentlyPlayedLevelService& played)
        : _first(first)
        , _configurations(configurations)
        , _tournaments(tournaments)
        , _played(played)
    {
    }
    // Offers nothing either when the last played level was a tournament's, even while the flag is
    // unset.
    void Initialize() override;

private:
    const TournamentsFtueModel& _first;
    ITournamentsConfigurationService& _configurations;
    TournamentsModelInitializer& _tournaments;
    const TournamentsRecentlyPlayedLevelService& _played;
    DravoLoggerOf<TournamentsFtueModelInitializer> _logger;
};

// The first tournament that somebody plays has its results at once, whichever it is: nobody has to wait to see what
// tournaments are about.
class TournamentFtueHistoryController : public IInitializable
{
public:
    TournamentFtueHistoryController(TournamentsFtueModel& first, ITournamentsConfigurationService& configurations,
                                    const TournamentsRecentlyPlayedLevelService& played, TournamentFinisher& finisher)
        : _first(first)
        , _configurations(configurations)
        , _played(played)
        , _finisher(finisher)
    {
    }
    // Needs a recently played payload; without one, or when its configuration can't be found, the
    // flag stays as it is.
    void Initialize() override;

private:
    // Not const, unlike in the class above, because this one writes the flag.
    TournamentsFtueModel& _first;
    ITournamentsConfigurationService& _configurations;
    const TournamentsRecentlyPlayedLevelService& _played;
    TournamentFinisher& _finisher;
    DravoLoggerOf<TournamentFtueHistoryController> _logger;
};
}
