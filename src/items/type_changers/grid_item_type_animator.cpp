/*
 * Changes an item's look by playing the clip configured for its new type, and plays sounds for
 * events of the animation. A type change goes through the changer view to the animator, which
 * starts the clip and waits until the delegate fires that type's completion event. The sound
 * manager isn't called by either: it listens to a delegate itself and looks up each event name in
 * its own list.
 */
#include "items/type_changers/grid_item_type_animator.h"

#include "foundation/sound/play_sound.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
namespace
{
const RegisterComponent<GridItemTypeAnimator> GridItemTypeAnimatorRegistered;
const RegisterComponent<GridItemTypeAnimatorChangerView> GridItemTypeAnimatorChangerViewRegistered;
const RegisterComponent<GridItemTypeSoundManager> GridItemTypeSoundManagerRegistered;
}

// ---- GridItemTypeAnimator

void GridItemTypeAnimator::GridItemTypeView::Describe(Fields<GridItemTypeView>& fields)
{
    fields("type", &GridItemTypeView::Type)("animationClip", &GridItemTypeView::AnimationClip);
    fields("animationsCompletedEventName", &GridItemTypeView::AnimationsCompletedEventName);
}

void GridItemTypeAnimator::Describe(Fields<GridItemTypeAnimator>& fields)
{
    fields("animationsStates", &GridItemTypeAnimator::_animationsStates);
    fields("animationEventsDelegate", &GridItemTypeAnimator::_animationEventsDelegate);
    fields("animation", &GridItemTypeAnimator::_animation);
}

Task<> GridItemTypeAnimator::PlayAsync(GridItemType gridItemType, CancellationToken token)
{
    // The first entry for a type wins; a second one for the same type is never reached.
    auto state = std::ranges::find(_animationsStates, gridItemType, &GridItemTypeView::Type);
    // Thrown inside a coroutine, so it comes out when the task is awaited. The clip that was set
    // before stays.
    if (state == _animationsStates.end())
        throw std::invalid_argument(fmt::format("GridItemTypeAnimator grid item do not have configuration to change "
                                                "type, gridItemType=\"{}\"",
                                                EnumName(gridItemType)));
    _animation->SetClip(state->AnimationClip);
    _animation->Play();
    // The event has to come from the clip: with a name that it doesn't fire, the change isn't
    // reported as complete, even when the clip has ended.
    co_await WaiForEventAsync(*_animationEventsDelegate, state->AnimationsCompletedEventName, token);
}

// ---- GridItemTypeAnimatorChangerView

void GridItemTypeAnimatorChangerView::Describe(Fields<GridItemTypeAnimatorChangerView>& fields)
{
    fields("gridItemTypeAnimator", &GridItemTypeAnimatorChangerView::_gridItemTypeAnimator);
}

Task<> GridItemTypeAnimatorChangerView::ChangeTypeAsync(GridItemType newGridItemType, CancellationToken token)
{
    return _gridItemTypeAnimator->PlayAsync(newGridItemType, std::move(token));
}

// ---- GridItemTypeSoundManager

void GridItemTypeSoundManager::GridItemTypeSound::Describe(Fields<GridItemTypeSound>& fields)
{
    fields("animationsCompletedEventName", &GridItemTypeSound::AnimationsCompletedEventName);
    fields("soundEffect", &GridItemTypeSound::SoundEffect);
}

void GridItemTypeSoundManager::Describe(Fields<GridItemTypeSoundManager>& fields)
{
    fields("animationsSounds", &GridItemTypeSoundManager::_animationsSounds);
    fields("animationEventsDelegate", &GridItemTypeSoundManager::_animationEventsDelegate);
}

void GridItemTypeSoundManager::Awake()
{
    // From now on the delegate's events arrive here, so the signal bus must be set before the
    // first one that has a sound.
    _animationEventsDelegate->EventFired.Add(this, &GridItemTypeSoundManager::OnEventFired);
}

void GridItemTypeSoundManager::OnEventFired(const std::string& eventName)
{
    auto sound = std::ranges::find(_animationsSounds, eventName, &GridItemTypeSound::AnimationsCompletedEventName);
    // Events without an entry stay silent, so a completion event needs no sound of its own.
    if (sound != _animationsSounds.end())
        PlaySound(*_signalBus, sound->SoundEffect, MixerGroups::FX);
}
}
