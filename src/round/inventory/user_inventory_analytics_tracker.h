/*
 * Declares a listener that sits between the activator and analytics. It keeps no state, and
 * reports a booster when ItemConsumed is raised, which happens at the shot.
 */
#pragma once

#include "analytics/send_analytics_controller.h"
#include "round/inventory/inventory_panel_item_activator.h"

namespace velmora
{
// Reports every booster that is fired.
class UserInventoryAnalyticsTracker : public IInitializable
{
public:
    UserInventoryAnalyticsTracker(InventoryPanelItemActivator& activator,
                                  ISendAnalyticsController& sendAnalyticsController)
        : _activator(activator)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    // Taking a booster back raises Deactivated alone, so it isn't reported.
    void Initialize() override { _activator.ItemConsumed.Add(this, &UserInventoryAnalyticsTracker::OnItemConsumed); }

private:
    void OnItemConsumed(GridItemType booster, ConsumeItemOrigin origin);

    InventoryPanelItemActivator& _activator;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
