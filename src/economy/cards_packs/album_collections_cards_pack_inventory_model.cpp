/*
 * Keeps the player's card packs in the preferences as a list of type and count, each pair written
 * as text. The class holds no counts of its own: queries go through Read, and a change reads the
 * list, alters one entry, writes the whole list back and then tells the listeners.
 */
#include "economy/cards_packs/album_collections_cards_pack_inventory_model.h"

#include "engine/base/enum_names.h"
#include "engine/text/numbers.h"
#include "foundation/values/balance.h"

namespace velmora
{
namespace
{
using CardsPacks = std::pair<AlbumCollectionsCardsPackType, int>;

// "Gold:2"
std::string CardsPacksToText(const CardsPacks& packs)
{
    return std::string(EnumName(packs.first)) + ":" + std::to_string(packs.second);
}
CardsPacks CardsPacksFromText(std::string_view text)
{
    // Without a colon, find gives npos, which is brought down to the length. The start of the
    // amount is capped too, since substr throws when it begins past the end. In "Gold:2" the colon
    // is at 4 and the amount is read from 5.
    auto colon = std::min(text.find(':'), text.size());
    auto amount = ParseNumber<int>(text.substr(std::min(colon + 1, text.size())));
    return {
        EnumValue<AlbumCollectionsCardsPackType>(text.substr(0, colon)).value_or(AlbumCollectionsCardsPackType::None),
        amount.value_or(0)};
}
}

AlbumCollectionsCardsPackInventoryModel::AlbumCollectionsCardsPackInventoryModel(IPlayerPrefsRepository& preferences)
    : _saved(
          preferences, [](auto) { return "AlbumCollections.CardsPackInventory"; }, CardsPacksToText, CardsPacksFromText)
{
}

OrderedMap<AlbumCollectionsCardsPackType, int> AlbumCollectionsCardsPackInventoryModel::Read() const
{
    OrderedMap<AlbumCollectionsCardsPackType, int> packs;
    // A type that is listed twice keeps its last amount.
    for (auto& [type, amount] : _saved.TryRead().value_or(std::vector<CardsPacks>()))
        packs[type] = amount;
    return packs;
}

int AlbumCollectionsCardsPackInventoryModel::GetAmount(AlbumCollectionsCardsPackType cardsPackType) const
{
    auto packs = Read();
    auto* amount = packs.Find(cardsPackType);
    return amount ? *amount : 0;
}

std::vector<AlbumCollectionsCardsPackType> AlbumCollectionsCardsPackInventoryModel::AvailableTypes() const
{
    std::vector<AlbumCollectionsCardsPackType> types;
    for (auto& [type, amount] : Read())
        if (amount > 0)
            types.push_back(type);
    return types;
}

bool AlbumCollectionsCardsPackInventoryModel::TryChangeAmount(AlbumCollectionsCardsPackType cardsPackType, int delta)
{
    auto packs = Read();
    int before = packs[cardsPackType];
    // Counted in 64 bits, so that a large gain can't overflow before the check. Having 2 and
    // taking 3 gives -1, and the saved list stays as it was, because packs is a local copy.
    auto after = std::int64_t{before} + delta;
    if (after < 0)
        return false;
    packs[cardsPackType] = AsBalance(after);
    _saved.Write(packs);
    // Told after the write, so that a listener who asks GetAmount gets the new count.
    Tell("The player's packs of cards change", AmountChanged, cardsPackType, before, AsBalance(after));
    return true;
}
}
