#pragma once

#include "albums/config/album_collections_config_service.h"
#include "config/live_events/active_time_limited_event_controller.h"

namespace velmora
{
using AlbumCollectionsIds = OrderedSet<std::string>;

// What the player has collected, by the cards' and the sets' ids. It outlives the events: as long as they are about the
// same album, it goes on to fill.
class AlbumCollectionsEventModel
    : public TimeLimitedEventModel<AlbumCollectionsEventRawConfig, AlbumCollectionsEventConfig>
{
public:
    AlbumCollectionsEventModel(IUserModel& userModel, AlbumCollectionsConfigService& configService,
                               IPlayerPrefsRepository& preferences)
        : TimeLimitedEventModel(userModel, configService, preferences)
    {
    }

    Event<const std::vector<std::string>&> CollectedTotalCardsIdsChanged; // those that are new
    Event<> CollectedSeenCardsIdsChanged;
    Event<> CollectedSetsIdsChanged;
    Event<> FullyCollectedChanged;

    AlbumCollectionsIds CollectedTotalCardsIds() const;
    AlbumCollectionsIds CollectedSeenCardsIds() const; // the player has looked at them in the album
    AlbumCollectionsIds CollectedSetsIds() const;      // their rewards were claimed
    bool FullyCollected() const;                       // the album's reward was
    int CollectedCardsOnLastLevel() const;             // the last level that was worth a pack

    void CollectCards(const std::vector<AlbumCollectionsAlbumCardPayload>& cards);
    void CollectCards(const std::vector<std::string>& cardsIds);
    void UpdateSeenCardsIds(const std::vector<std::string>& cardsIds);
    void CollectSets(const std::vector<std::string>& setsIds);
    void SetFullyCollected(bool isFullyCollected);
    void SetCollectedCardsOnLastLevel(int level);

    // Cards are known by their places in their album: those of another one aren't in this.
    void BeginAlbum(const std::string& albumFile);
    // The one that fills now. A popup may still be open when the next begins.
    std::string AlbumFile() const;
    // What its sets bring.
    std::string RewardsFile() const;
    void SetRewardsFile(const std::string& rewardsFile);
    void ClearData() { ResetData(); }

protected:
    std::string ActiveEventIdPlayerPrefsKey() const override { return "AlbumCollections.ActiveEventId"; }
    void ResetData() override;
    void InitDefaultData() override {}

private:
    AlbumCollectionsIds Read(const char* key) const;
    void Add(const char* key, const std::vector<std::string>& ids);
};

// The event that goes on now, and what its tables say. Without one there is an album without sets.
class AlbumCollectionsActiveEventModel
    : public ActiveTimeLimitedEventModel<AlbumCollectionsEventRawConfig, AlbumCollectionsEventConfig>
{
public:
    explicit AlbumCollectionsActiveEventModel(AlbumCollectionsConfigService& configs)
        : ActiveTimeLimitedEventModel(configs)
        , _configs(configs)
    {
    }

    std::string AlbumFile() const { return IsActive() ? Configuration()->AlbumFile : ""; }
    const AlbumCollectionsAlbumConfig& Album() const;
    const AlbumCollectionsRewardsConfig& Rewards() const;
    // Null when nobody knows what is in such a pack.
    const AlbumCollectionsCardsPackConfig* FindPack(AlbumCollectionsCardsPackType packType) const;

private:
    const AlbumCollectionsConfigService& _configs;
};

class AlbumCollectionsActiveEventController
    : public ActiveTimeLimitedEventController<AlbumCollectionsEventRawConfig, AlbumCollectionsEventConfig>
{
public:
    AlbumCollectionsActiveEventController(AlbumCollectionsActiveEventModel& activeEvent,
                                          AlbumCollectionsEventModel& collection, SignalBus& signalBus,
                                          TimeTicker& timeTicker)
        : ActiveTimeLimitedEventController(activeEvent, collection, signalBus, timeTicker)
    {
    }

protected:
    bool IsAutoJoin() const override { return true; }
};
}
