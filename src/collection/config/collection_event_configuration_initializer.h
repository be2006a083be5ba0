/*
 * Reads the remote config of the collection event on top of the shared initializer for
 * time-limited events, which gets the config path, the files and the service. Three overrides
 * adapt it: one parses the text, one builds the rows and one accepts or rejects a row.
 */
#pragma once

#include "collection/model/collection_event_model.h"
#include "config/environments/url_paths.h"
#include "config/live_events/time_limited_event_config_initializer.h"

namespace velmora
{
// Reads the events that are meant for players who are as fast as this one.
class CollectionEventConfigurationInitializer : public TimeLimitedEventConfigInitializer<CollectionEventRawConfig>
{
public:
    CollectionEventConfigurationInitializer(RemoteConfigFiles& files, ICollectionEventConfigurationService& service,
                                            const CollectionEventModel& event)
        : TimeLimitedEventConfigInitializer(UrlPaths::CollectionEventConfig, files, service)
        , _event(event)
    {
    }

protected:
    void ParseConfig(const std::string& config) override;
    std::vector<CollectionEventRawConfig>
    BuildEventConfiguration(std::vector<CollectionEventRawConfig> rows) const override;
    bool EventCustomValidation(const CollectionEventRawConfig& row) const override;

private:
    // Held by reference, so the model must outlive this initializer.
    const CollectionEventModel& _event;
    // Stays 0 until written. The other two overrides are const, so of the three only ParseConfig
    // can set it.
    float _levelsPerDay = 0;
};
}
