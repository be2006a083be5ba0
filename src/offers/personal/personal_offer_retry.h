/*
 * Puts a personal offer between a lost level and the next try, by passing the LevelStart trigger
 * on to the trigger processor and handing back its answer.
 */
#pragma once

#include "offers/personal/i_personal_offer_trigger_processor.h"
#include "round/level_failed/level_failed_before_continue_controller.h"

namespace velmora
{
// An offer for somebody who tries a lost level again.
class PersonalOfferBeforeRetry : public ILevelRetryInterlude
{
public:
    explicit PersonalOfferBeforeRetry(IPersonalOfferTriggerProcessor& offers)
        : _offers(offers)
    {
    }
    Turn RetryTurn() const override { return Turn::Offer; }
    Task<bool> TryShowBeforeRetryAsync() override { return _offers.TryShowAsync(PersonalOfferTriggerType::LevelStart); }

private:
    IPersonalOfferTriggerProcessor& _offers;
};
}
