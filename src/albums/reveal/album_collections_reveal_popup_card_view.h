#pragma once

#include "albums/cards/album_collections_card_icon_view.h"
#include "animation/effect.h"
#include "economy/rewards/tasks_progression_reward_item_view_placeholder.h"

namespace velmora
{
// A card out of a pack. It flies from there to its place, turns over, and shines as it is rare.
class AlbumCollectionsRevealPopupCardView : public Component
{
public:
    static void Describe(Fields<AlbumCollectionsRevealPopupCardView>& fields);

    AlbumCollectionsCardIconView& Icon() const { return *_icon; }
    // Face down.
    void Init(AlbumCollectionsCardType cardType);
    // Ends when it lies at its place. There it will shine behind all cards.
    Task<> AppearAsync(Ref<SceneObject> pack, Ref<SceneObject> behindCards, float delay);
    // Ends when it can be seen, whatever becomes of its effects.
    Task<> RevealAsync();
    void Hurry() const;
    // To where the player finds it from then on.
    Task<> DisappearAsync(Vec2 target, float delay) const;

private:
    Ref<AlbumCollectionsCardIconView> _icon;
    Ref<TasksProgressionRewardItemViewPlaceholder> _slot;
    Ref<SceneObject> _card;
    Ref<MoveEffect> _flight; // from the pack
    Ref<SceneObject> _concealedContent;
    Ref<SceneObject> _revealedContent;
    Ref<Effect> _revealEffect;
    Ref<SceneObject> _shine;
    std::vector<Ref<SceneObject>> _shines; // in it one for each rarity, from the first
};
}
