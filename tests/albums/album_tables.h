#pragma once

#include "albums/collection/album_collections_completed_services.h"
#include "tests/engine/log_notes.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

#include <map>

namespace velmora
{
// An album out of tables that the test writes, without a scene.
class AlbumTables : public Clocks
{
protected:
    struct Files : IRemoteConfigProvider
    {
        std::map<std::string, std::string> texts;
        std::optional<std::string> TryGetConfig(const std::string& name, bool) const override
        {
            auto text = texts.find(name);
            return text == texts.end() ? std::nullopt : std::optional(text->second);
        }
    };
    // Rows with "platforms" are for nobody.
    struct NoPlatform : IConfigAvailabilityRule
    {
        bool IsAvailable(const AConfigPayload& config) const override { return config.Platforms.empty(); }
        bool IsAvailableOrAboutToReach(const AConfigPayload& config) const override { return IsAvailable(config); }
    };

    // An event of a day, every other day, about this album.
    void BeginEvent(const std::string& albumFile)
    {
        configs.SetConfigurations(CSVParser::Parse<AlbumCollectionsEventRawConfig>(
            "start_date,end_date,duration,recurrence,album_file,rewards_file,cards_packs_configuration_file\n"
            "2026-01-01 00:00,2027-01-01 00:00,1.00:00:00,2.00:00:00," +
                albumFile + ",rewards.csv,packs.csv\n",
            "events.csv"));
        activeEvent.TryActivateEvent();
    }
    std::string Problems() { return std::exchange(problems, ""); }

    Files files;
    std::map<std::string, std::string>& texts = files.texts;
    NoPlatform platforms;
    ConfigAvailabilityValidator validator{All<IConfigAvailabilityRule>{&platforms}};
    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    AlbumCollectionsConfigService configs{preferences, files, validator};
    AlbumCollectionsActiveEventModel activeEvent{configs};
    AlbumCollectionsEventModel collection{user, configs, preferences};
    std::string problems;
    LogListener listener = NoteLog(problems);
};
}
