#pragma once

#include "engine/tasks/task.h"
#include "offers/personal/personal_offer_config.h"

namespace velmora
{
// Makes the player an offer when the moment is right.
class IPersonalOfferTriggerProcessor
{
public:
    virtual ~IPersonalOfferTriggerProcessor() = default;
    // False when there is none; true once the player is done with it.
    virtual Task<bool> TryShowAsync(PersonalOfferTriggerType trigger) = 0;
};
}
