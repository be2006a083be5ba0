/*
 * Finds the template of an unopened pack by the kind of pack, from a list of entries that is read
 * from the settings. A kind without an entry is an error and not an empty picture.
 */
#include "albums/cards/album_collections_cards_pack_view_config.h"

#include "engine/base/enum_names.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<AlbumCollectionsCardsPackView> AlbumCollectionsCardsPackViewRegistered;
}

void AlbumCollectionsCardsPackView::Describe(Fields<AlbumCollectionsCardsPackView>& fields)
{
    fields("openEffect", &AlbumCollectionsCardsPackView::_openEffect);
}

void AlbumCollectionsCardsPackViewConfig::Entry::Describe(Fields<Entry>& fields)
{
    // These names are the keys of an entry in the settings.
    fields("cardType", &Entry::CardType)("template", &Entry::Template);
}

void AlbumCollectionsCardsPackViewConfig::Describe(Fields<AlbumCollectionsCardsPackViewConfig>& fields)
{
    fields("entries", &AlbumCollectionsCardsPackViewConfig::Entries);
}

const Template<AlbumCollectionsCardsPackView>&
AlbumCollectionsCardsPackViewConfig::GetTemplate(AlbumCollectionsCardsPackType cardType) const
{
    // The search goes from the front, so of two entries for the same kind the first one counts.
    auto entry = std::ranges::find(Entries, cardType, &Entry::CardType);
    if (entry == Entries.end())
        throw std::out_of_range("There is no picture of a pack of cards, type=" + std::string(EnumName(cardType)));
    // The reference points into Entries and holds as long as that list isn't changed.
    return entry->Template;
}
}
