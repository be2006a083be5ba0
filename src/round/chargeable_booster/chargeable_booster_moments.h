/*
 * Reacts to moments of the level and the booster: the jar is made visible when the intro finishes,
 * and booster events are passed on as sounds. Nothing here takes effect until Initialize has
 * subscribed.
 */
#pragma once

#include "engine/events/message_dispatcher.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/fields.h"
#include "grid/bubble_events.h"
#include "round/chargeable_booster/chargeable_booster_controller.h"

namespace velmora
{
// The jar comes when the level has been shown.
class HideChargeableDuringScrollController : public IInitializable
{
public:
    explicit HideChargeableDuringScrollController(ChargeableBoosterView& view)
        : _view(view)
    {
    }
    void Initialize() override
    {
        MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &HideChargeableDuringScrollController::Show);
    }

private:
    // It only shows the jar; nothing in this class hides it before.
    void Show() { _view.Object().SetActive(true); }
    ChargeableBoosterView& _view;
};

struct ChargeableBoosterSoundConfig
{
    std::string FlyToPosition;
    std::string FlyToShooter;
    std::string FullFilled;
    std::string Filling;
    std::string Blowup;

    static void Describe(Fields<ChargeableBoosterSoundConfig>& fields);
};

class ChargeableBoosterSoundEventsProxy : public IInitializable
{
public:
    ChargeableBoosterSoundEventsProxy(IChargeableBoosterController& booster, const ChargeableBoosterSoundConfig& sounds,
                                      SignalBus& signalBus)
        : _booster(booster)
        , _sounds(sounds)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override;

private:
    void OnFilling();
    void OnCharged();

    // All three are borrowed and must outlive the proxy.
    IChargeableBoosterController& _booster;
    const ChargeableBoosterSoundConfig& _sounds;
    SignalBus& _signalBus;
};
}
