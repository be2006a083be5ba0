/*
 * Sets the charge modifier from the configuration when the level starts, and plays the effect that
 * goes with it once the intro of the bubbles has finished. The modifier doesn't wait for the
 * intro; only the effect does.
 */
#pragma once

#include "economy/pre_level_boosters/pre_level_boosters_config_service.h"
#include "foundation/messaging/message_dispatcher_ex.h"
#include "grid/bubble_events.h"
#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "round/pre_level_boosters/i_pre_level_booster_controller.h"

namespace velmora
{
// The player's own booster needs less to be full.
class SuperChargePreLevelBoosterController : public IPreLevelBoosterController
{
public:
    SuperChargePreLevelBoosterController(IChargeableBoosterModel& chargeable, IChargeableBoosterController& controller,
                                         const PreLevelBoostersConfigService& configuration)
        : _chargeable(chargeable)
        , _controller(controller)
        , _configuration(configuration)
    {
    }

    void OnLevelStart() override
    {
        _chargeable.MaxChargeModifier = _configuration.SuperChargeModifier;
        // The callback captures this, so the subscription is kept in a member and goes when the
        // controller does, even if the intro never finishes.
        _showing = MessageDispatcherEx::AddListenerOnce(BubbleEvents::IntroFinished,
                                                        [this] { _controller.PlaySuperChargeAppearEffect(); });
    }
    PreLevelBooster BoosterType() const override { return PreLevelBooster::SuperCharge; }

private:
    IChargeableBoosterModel& _chargeable;
    IChargeableBoosterController& _controller;
    const PreLevelBoostersConfigService& _configuration;
    Disposable _showing;
};
}
