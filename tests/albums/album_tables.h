/*
 * Sets up an album's configs, its active event and the player's collection over tables and
 * preferences that belong to the test. A test puts CSV text into `texts`, calls BeginEvent with an
 * album file and then works with the models.
 */
#pragma once

#include "albums/collection/album_collections_completed_services.h"
#include "tests/config/written_tables.h"
#include "tests/engine/log_notes.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

namespace velmora
{
// An album out of tables that the test writes, without a scene.
class AlbumTables : public Clocks
{
protected:
    // An event of a day, every other day, about this album.
    void BeginEvent(const std::string& albumFile)
    {
        // Each event lasts 24 hours out of 48, so 86400 s after its beginning there is none, and
        // after twice that the next one begins.
        configs.SetConfigurations(CSVParser::Parse<AlbumCollectionsEventRawConfig>(
            "start_date,end_date,duration,recurrence,album_file,rewards_file,cards_packs_configuration_file\n"
            "2026-01-01 00:00,2027-01-01 00:00,1.00:00:00,2.00:00:00," +
                albumFile + ",rewards.csv,packs.csv\n",
            "events.csv"));
        activeEvent.TryActivateEvent();
    }
    // Empties the text as well, so each call tells only what was logged since the one before.
    std::string Problems() { return std::exchange(problems, ""); }

    WrittenTables tables;
    std::map<std::string, std::string>& texts = tables.texts;
    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    AlbumCollectionsConfigService configs{preferences, tables.files};
    AlbumCollectionsActiveEventModel activeEvent{configs};
    AlbumCollectionsEventModel collection{user, configs, preferences};
    std::string problems;
    LogListener listener = NoteLog(problems);
};
}
