/*
 * Draws the cards of a pack at random, without giving the same card twice. Extract copies the
 * album's cards into one pool per rarity; for each card it draws a rarity by the pack's weights
 * and then takes a card out of that pool. If no card has reached the pack's own rarity by the last
 * place, that place is drawn again from the rarities that do.
 */
#include "albums/packs/album_collections_cards_pack_extractor.h"

#include "engine/base/log.h"
#include "foundation/random/weighted_random_bag.h"

namespace velmora
{
namespace
{
using Cards = std::vector<AlbumCollectionsAlbumCardPayload>;
using CardsByType = OrderedMap<AlbumCollectionsCardType, Cards>;

// How rare the best card of a pack is at least.
AlbumCollectionsCardType GetTargetCardTypeForPack(AlbumCollectionsCardsPackType packType)
{
    switch (packType)
    {
    case AlbumCollectionsCardsPackType::GoldJumbo:
        return AlbumCollectionsCardType::Gold;
    case AlbumCollectionsCardsPackType::DiamondJumbo:
        return AlbumCollectionsCardType::Diamond;
    case AlbumCollectionsCardsPackType::LegendaryJumbo:
        return AlbumCollectionsCardType::Legendary;
    default:
        // Takes the pack's number as a card's rarity, so the two enums must agree for each pack
        // without a case above.
        return static_cast<AlbumCollectionsCardType>(packType);
    }
}

// Of the rarities of which cards are left.
std::optional<AlbumCollectionsCardType> DrawCardType(const AlbumCollectionsCardsPackConfig& pack,
                                                     const CardsByType& cards, AlbumCollectionsCardType atLeast)
{
    // Rarities without cards left are kept out, so the weights of the others share the whole
    // chance. With Bronze 70, Silver 20 and Gold 10 and no Bronze left, Silver comes up 20 times
    // in 30.
    WeightedRandomBag<AlbumCollectionsCardType> bag;
    for (auto& [type, weight] : pack.CardTypesProbabilities)
        if (auto* pool = cards.Find(type); pool && !pool->empty() && type >= atLeast)
            bag.AddEntry(type, weight);
    return bag.HasEntries() ? std::optional(bag.GetRandom()) : std::nullopt;
}

AlbumCollectionsAlbumCardPayload TakeAnyCard(Cards& cards)
{
    // The pool mustn't be empty. DrawCardType sees to that, as it only names rarities that still
    // have cards.
    auto drawn = cards.begin() + RandomNumberGeneratorProvider::Instance->Next(0, static_cast<int>(cards.size()));
    auto card = std::move(*drawn);
    cards.erase(drawn);
    return card;
}
}

std::vector<AlbumCollectionsAlbumCardPayload>
AlbumCollectionsCardsPackExtractor::Extract(AlbumCollectionsCardsPackType packType) const
{
    if (!_activeEvent.IsActive())
        return {};
    auto* pack = _activeEvent.FindPack(packType);
    if (!pack || packType == AlbumCollectionsCardsPackType::None)
    {
        LogError("Nobody knows what is in a pack of cards, type={}", EnumName(packType));
        return {};
    }
    CardsByType cards;
    // The pools hold copies, so taking cards out of them leaves the album's config as it was.
    for (auto& set : _activeEvent.Album().Sets)
        for (auto& card : set.Cards)
            cards[card.Type].push_back(card);

    Cards drawn;
    auto target = GetTargetCardTypeForPack(packType);
    bool isTargetReached = false;
    while (std::ssize(drawn) < pack->CardsAmount)
    {
        auto type = DrawCardType(*pack, cards, AlbumCollectionsCardType::None);
        // No rarity that the pack has a weight for has cards left. The pack then ends early, with
        // the cards drawn so far.
        if (!type)
        {
            LogError("There are too few cards for a pack, type={}, cards={}", EnumName(packType), drawn.size());
            break;
        }
        isTargetReached = isTargetReached || *type >= target;
        // A Gold pack of 3 that has drawn Bronze and Silver gets here with 2 cards. If the third
        // draw is below Gold, it is repeated among Gold and above; when none of those can be
        // drawn, the first result stands.
        if (!isTargetReached && std::ssize(drawn) == pack->CardsAmount - 1)
            type = DrawCardType(*pack, cards, target).value_or(*type);
        drawn.push_back(TakeAnyCard(cards[*type]));
    }
    return drawn;
}
}
