/*
 * Keeps what the player has collected in the player preferences, and looks up the tables of the
 * event that goes on. Lists of ids are stored as text with commas and parsed anew on each query,
 * so there is no cached copy to keep in step. Where a change is announced, it is stored first, so
 * listeners read the new state. The album that fills is remembered apart from the active event:
 * the two can differ until BeginAlbum is called.
 */
#include "albums/collection/album_collections_event_model.h"

#include "engine/text/text.h"

namespace velmora
{
namespace
{
// Players' saved data lies under these names: after renaming one, what was stored under the old
// name is no longer found.
constexpr auto CollectedTotalCardsIdsKey = "AlbumCollections.CollectedTotalCardsIds";
constexpr auto CollectedSeenCardsIdsKey = "AlbumCollections.CollectedSeenCardsIds";
constexpr auto CollectedSetsIdsKey = "AlbumCollections.CollectedSetsIds";
constexpr auto FullyCollectedKey = "AlbumCollections.FullyCollected";
constexpr auto CollectedCardsOnLastLevelKey = "AlbumCollections.CollectedCardsOnLastLevel";
constexpr auto AlbumFileKey = "AlbumCollections.AlbumFile";
constexpr auto RewardsFileKey = "AlbumCollections.RewardsFile";
}

// Empty pieces between commas are skipped, and an id that is stored twice comes out once.
AlbumCollectionsIds AlbumCollectionsEventModel::Read(const char* key) const
{
    AlbumCollectionsIds ids;
    auto text = _playerPrefsRepository.GetString(key, "");
    for (auto id : Split(text, ','))
        if (!id.empty())
            ids.Add(std::string(id));
    return ids;
}

// Appends without looking for duplicates, which Read drops. With "3,7" stored, adding 7 and 12
// writes "3,7,7,12", read back as 3, 7, 12. An id must not contain a comma, or it would come back
// as two.
void AlbumCollectionsEventModel::Add(const char* key, const std::vector<std::string>& ids)
{
    std::string text;
    auto add = [&](const auto& all)
    {
        for (auto& id : all)
            text += (text.empty() ? "" : ",") + id;
    };
    add(Read(key));
    add(ids);
    _playerPrefsRepository.SetString(key, text);
}

AlbumCollectionsIds AlbumCollectionsEventModel::CollectedTotalCardsIds() const
{
    return Read(CollectedTotalCardsIdsKey);
}

AlbumCollectionsIds AlbumCollectionsEventModel::CollectedSeenCardsIds() const
{
    return Read(CollectedSeenCardsIdsKey);
}

AlbumCollectionsIds AlbumCollectionsEventModel::CollectedSetsIds() const
{
    return Read(CollectedSetsIdsKey);
}

bool AlbumCollectionsEventModel::FullyCollected() const
{
    return _playerPrefsRepository.GetBoolean(FullyCollectedKey, false);
}

int AlbumCollectionsEventModel::CollectedCardsOnLastLevel() const
{
    return _playerPrefsRepository.GetInt(CollectedCardsOnLastLevelKey);
}

void AlbumCollectionsEventModel::CollectCards(const std::vector<AlbumCollectionsAlbumCardPayload>& cards)
{
    std::vector<std::string> ids;
    for (auto& card : cards)
        ids.push_back(card.CardId);
    CollectCards(ids);
}

void AlbumCollectionsEventModel::CollectCards(const std::vector<std::string>& cardsIds)
{
    // A local copy, used to tell new cards from known ones, also within the same call: with 3
    // known, collecting 3, 5, 5 announces only 5. The event is raised even if nothing is new.
    auto known = CollectedTotalCardsIds();
    std::vector<std::string> added;
    for (auto& id : cardsIds)
        if (known.Add(id))
            added.push_back(id);
    Add(CollectedTotalCardsIdsKey, cardsIds);
    CollectedTotalCardsIdsChanged(added);
}

void AlbumCollectionsEventModel::UpdateSeenCardsIds(const std::vector<std::string>& cardsIds)
{
    Add(CollectedSeenCardsIdsKey, cardsIds);
    CollectedSeenCardsIdsChanged();
}

void AlbumCollectionsEventModel::CollectSets(const std::vector<std::string>& setsIds)
{
    Add(CollectedSetsIdsKey, setsIds);
    CollectedSetsIdsChanged();
}

void AlbumCollectionsEventModel::SetFullyCollected(bool isFullyCollected)
{
    _playerPrefsRepository.SetBoolean(FullyCollectedKey, isFullyCollected);
    FullyCollectedChanged();
}

void AlbumCollectionsEventModel::SetCollectedCardsOnLastLevel(int level)
{
    _playerPrefsRepository.SetInt(CollectedCardsOnLastLevelKey, level);
}

std::string AlbumCollectionsEventModel::AlbumFile() const
{
    return _playerPrefsRepository.GetString(AlbumFileKey, "");
}

std::string AlbumCollectionsEventModel::RewardsFile() const
{
    return _playerPrefsRepository.GetString(RewardsFileKey, "");
}

void AlbumCollectionsEventModel::SetRewardsFile(const std::string& rewardsFile)
{
    _playerPrefsRepository.SetString(RewardsFileKey, rewardsFile);
}

// The same album again changes nothing, so a repeated event keeps its cards. If no album was
// remembered, the name is just stored and nothing is reset.
void AlbumCollectionsEventModel::BeginAlbum(const std::string& albumFile)
{
    auto before = AlbumFile();
    if (before == albumFile)
        return;
    if (!before.empty())
    {
        // That level has paid already, whatever the album.
        int lastLevel = CollectedCardsOnLastLevel();
        // ResetData sets the last level to 0, so it has to be read before and written back after.
        ResetData();
        SetCollectedCardsOnLastLevel(lastLevel);
    }
    _playerPrefsRepository.SetString(AlbumFileKey, albumFile);
}

// Goes by the active event's file, not by the one the collection remembers.
const AlbumCollectionsAlbumConfig& AlbumCollectionsActiveEventModel::Album() const
{
    static const AlbumCollectionsAlbumConfig None;
    return IsActive() ? _configs.GetAlbumConfig(Configuration()->AlbumFile) : None;
}

const AlbumCollectionsRewardsConfig& AlbumCollectionsActiveEventModel::Rewards() const
{
    static const AlbumCollectionsRewardsConfig None;
    return IsActive() ? _configs.GetRewardsConfig(Configuration()->RewardsFile) : None;
}

const AlbumCollectionsCardsPackConfig*
AlbumCollectionsActiveEventModel::FindPack(AlbumCollectionsCardsPackType packType) const
{
    return IsActive() ? _configs.GetCardsPackConfig(packType, Configuration()->CardsPacksConfigurationFile) : nullptr;
}

// Leaves the album's and the rewards' file names alone. The three lists are emptied without their
// events; only FullyCollectedChanged is raised.
void AlbumCollectionsEventModel::ResetData()
{
    for (auto* key : {CollectedTotalCardsIdsKey, CollectedSeenCardsIdsKey, CollectedSetsIdsKey})
        _playerPrefsRepository.SetString(key, "");
    SetCollectedCardsOnLastLevel(0);
    SetFullyCollected(false);
}
}
