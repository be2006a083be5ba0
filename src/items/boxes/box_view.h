#pragma once

#include "engine/events/signal_bus.h"
#include "engine/visuals/particle_system.h"
#include "engine/visuals/sorting_group.h"
#include "engine/visuals/sprite_renderer.h"
#include "grid/views/bubble_view.h"
#include "grid/views/relocation.h"
#include "items/boxes/box_animator.h"
#include "items/boxes/box_config.h"

namespace velmora
{
// A box on the grid. The lid and the open box below it are two items, and each of them has this.
class BoxView : public Component, public IFlyingPart
{
public:
    static constexpr const char* BoxOpensSoundName = "diamond_box_opens";
    static constexpr const char* BoxBreaksSoundName = "diamond_box_breaks";
    static constexpr const char* BoxFlyingSoundName = "diamond_box_change_position";

    static void Describe(Fields<BoxView>& fields);
    void Construct(const BoxConfig& config, SignalBus& signalBus);

    Event<BoxView&> BoxOpening; // the lid is about to go: what lies below it has to be there

    SpriteRenderer& Top() const { return *_top; }
    SpriteRenderer& Inside() const { return *_inside; }
    SpriteRenderer& Outside() const { return *_outside; }
    SortingGroup& Wings() const { return *_wings; }
    velmora::BubbleView& BubbleView() const { return Object().Require<velmora::BubbleView>(); }

    // The lid opens, or the open box breaks. Others wait for the first part only.
    struct Animation
    {
        Task<> Important;
        Task<> Whole;
    };
    Animation AnimatePopAsync();

    void StartFly() override;
    void CompleteFly() override { _boxAnimator->StopFly(); }

protected:
    void Awake() override;

private:
    void OnTypeChanged(GridItemType, GridItemType type) { SetColoredSprites(type); }
    void SetColoredSprites(GridItemType type);
    void PlaySoundEffect(const char* name) const;

    Ref<SpriteRenderer> _top;
    Ref<SpriteRenderer> _outside;
    Ref<SpriteRenderer> _inside;
    Ref<SortingGroup> _wings;
    Ref<BoxAnimator> _boxAnimator;
    Ref<ParticleSystem> _topPiecesParticle;
    Ref<ParticleSystem> _topBreakParticle;
    Ref<ParticleSystem> _bottomPiecesParticle;
    Ref<ParticleSystem> _bottomBreakParticle;
    std::string _initialStateClosed;
    std::string _initialStateOpened;

    const BoxConfig* _boxConfig = nullptr;
    SignalBus* _signalBus = nullptr;
};
}
