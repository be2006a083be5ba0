#pragma once

#include "engine/animation/clip_player.h"
#include "engine/events/signal_bus.h"
#include "foundation/animators/animation_events_delegate.h"
#include "grid/views/grid_item_type_changer_view.h"

namespace velmora
{
// Plays the clip of the type that an item becomes.
class GridItemTypeAnimator : public Component
{
public:
    struct GridItemTypeView
    {
        GridItemType Type = GridItemType::Empty;
        std::string AnimationsCompletedEventName;
        Clip AnimationClip;
        static void Describe(Fields<GridItemTypeView>& fields);
    };
    static void Describe(Fields<GridItemTypeAnimator>& fields);

    // Until the clip tells that the change is done. A type without a clip is an error.
    Task<> PlayAsync(GridItemType gridItemType, CancellationToken token);

private:
    std::vector<GridItemTypeView> _animationsStates;
    Ref<AnimationEventsDelegate> _animationEventsDelegate;
    Ref<ClipPlayer> _animation;
};

// An item that needs no more than that.
class GridItemTypeAnimatorChangerView : public GridItemTypeChangerView
{
public:
    static void Describe(Fields<GridItemTypeAnimatorChangerView>& fields);
    Task<> ChangeTypeAsync(GridItemType newGridItemType, CancellationToken token) override;

private:
    Ref<GridItemTypeAnimator> _gridItemTypeAnimator;
};

// Sounds that belong to moments of a clip.
class GridItemTypeSoundManager : public Component
{
public:
    struct GridItemTypeSound
    {
        std::string AnimationsCompletedEventName;
        std::string SoundEffect;
        static void Describe(Fields<GridItemTypeSound>& fields);
    };
    static void Describe(Fields<GridItemTypeSoundManager>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

protected:
    void Awake() override;

private:
    void OnEventFired(const std::string& eventName);

    std::vector<GridItemTypeSound> _animationsSounds;
    Ref<AnimationEventsDelegate> _animationEventsDelegate;
    SignalBus* _signalBus = nullptr;
};
}
