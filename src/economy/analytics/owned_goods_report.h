/*
 * Gathers the player's models behind one object, so that code which sends an event can add the
 * goods it needs without knowing where they are kept. It only reads from the models and writes
 * into the builder that the caller passes in.
 */
#pragma once

#include "analytics/analytics_event_parameters_builder.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/lives/lives_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"

namespace velmora
{
// What reports tell of the things that a player has.
class OwnedGoodsReport
{
public:
    // The models are kept by reference and not copied, so they have to outlive the report.
    OwnedGoodsReport(const IUserInventoryModel& inventory, const PreLevelBoostersInventoryModel& preLevelBoosters,
                     const ILivesModel& lives, const TournamentTicketsInventoryModel& tickets)
        : _inventory(inventory)
        , _preLevelBoosters(preLevelBoosters)
        , _lives(lives)
        , _tickets(tickets)
    {
    }

    void SetBoosters(AnalyticsEventParametersBuilder& parameters) const;
    void SetPreLevelBoosters(AnalyticsEventParametersBuilder& parameters) const;
    void SetLives(AnalyticsEventParametersBuilder& parameters) const;
    void SetTickets(AnalyticsEventParametersBuilder& parameters) const;

private:
    const IUserInventoryModel& _inventory;
    const PreLevelBoostersInventoryModel& _preLevelBoosters;
    const ILivesModel& _lives;
    const TournamentTicketsInventoryModel& _tickets;
};
}
