#pragma once

#include "analytics/popup_opening_trigger.h"
#include "engine/events/event.h"
#include "game.h"

namespace velmora
{
// Opens the page where coins are bought. Bound while players can buy anything.
class IPurchaseRequestInvoker
{
public:
    virtual ~IPurchaseRequestInvoker() = default;

    // The store is there.
    virtual bool IsReady() const = 0;
    virtual void RequestPurchase(PopupOpeningTrigger trigger) = 0;

    Event<> RequestCancelled; // the player closed the page
    // The player is done: closed the page or a purchase's result, or the page could not open. Each request ends so.
    Event<> RequestEnded;
};
}
