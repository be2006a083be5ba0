/*
 * Picks one source for a wanted booster, lets it spend, and puts what is given into the shooter.
 * The sources are ranked by their BoosterSource value and asked whether they can serve the
 * booster; the inventory can while it has one, and a purchase is always possible. IsPaidByAd and
 * TrySpendAsync make the same choice through FindSource, so what a button shows fits what a tap on
 * it does.
 */
#pragma once

#include "economy/inventory/buy_booster/buy_booster_popup_presenter.h"
#include "engine/container/container.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/inventory/inventory_panel_item_activator.h"

#include <algorithm>

namespace velmora
{
class InventoryBoosterProvider : public IBoosterProvider
{
public:
    explicit InventoryBoosterProvider(const IUserInventoryModel& inventory)
        : _inventory(inventory)
    {
    }
    BoosterSource Source() const override { return BoosterSource::Inventory; }
    bool ConditionFullFilled(GridItemType booster) const override { return _inventory.GetAmount(booster) > 0; }
    // It is counted down when it is fired.
    Task<BoosterAnswer> TrySpendAsync(GridItemType booster, CancellationToken) override
    {
        // Looks at the stock again, so a call without an earlier check is declined at an amount of
        // 0.
        co_return ConditionFullFilled(booster) ? BoosterAnswer::Given : BoosterAnswer::Declined;
    }

private:
    const IUserInventoryModel& _inventory;
};

class PurchaseBoosterProvider : public IBoosterProvider
{
public:
    explicit PurchaseBoosterProvider(BuyBoosterPopupPresenter& popup)
        : _popup(popup)
    {
    }
    BoosterSource Source() const override { return BoosterSource::Purchase; }
    bool ConditionFullFilled(GridItemType) const override { return true; }
    Task<BoosterAnswer> TrySpendAsync(GridItemType booster, CancellationToken token) override
    {
        // Waits until the player has dealt with the offer. Not buying counts as Declined rather
        // than Unavailable, so the panel shows no tooltip about a missing ad.
        bool isBought = co_await _popup.OfferAsync(booster, std::move(token));
        co_return isBought ? BoosterAnswer::Given : BoosterAnswer::Declined;
    }

private:
    BuyBoosterPopupPresenter& _popup;
};

// Finds a booster for somebody who wants to use one now: theirs, or one that an ad pays, or else one that they buy.
class CompositeBoosterProvider
{
public:
    CompositeBoosterProvider(All<IBoosterProvider> sources, BottomPanelController& bottomPanel,
                             InventoryPanelItemActivator& activator)
        : _sources(std::move(sources))
        , _bottomPanel(bottomPanel)
        , _activator(activator)
    {
    }

    // The player has none, and gets one for an ad.
    bool IsPaidByAd(GridItemType booster) const
    {
        auto* source = FindSource(booster);
        return source && source->Source() == BoosterSource::Ad;
    }

    // One that is given stands in the shooter.
    Task<BoosterAnswer> TrySpendAsync(GridItemType booster, CancellationToken token)
    {
        auto* source = FindSource(booster);
        // Given can only come from a source, so behind the next check the pointer isn't null.
        auto answer = source ? co_await source->TrySpendAsync(booster, token) : BoosterAnswer::Declined;
        if (answer != BoosterAnswer::Given)
            co_return answer;
        // Happens only once the booster is given; after a refusal the panel stays in view.
        // InventoryPanelController shows it again when the activator reports Deactivated.
        _bottomPanel.Hide();
        auto origin = source->Origin();
        co_await _activator.ActivateItemAsync(booster, origin == ConsumeItemOrigin::Inventory, origin);
        co_return answer;
    }

private:
    // The source with the lowest value among those that can serve the booster, or null when none
    // can. Of two with the same value, the one bound first stays.
    IBoosterProvider* FindSource(GridItemType booster) const
    {
        IBoosterProvider* first = nullptr;
        // The rank is compared first, so a source that couldn't win isn't asked for its condition.
        // If purchase is bound before inventory and ranks after it, purchase is taken at first and
        // then replaced, provided the stock isn't 0.
        for (auto* source : _sources)
            if ((!first || source->Source() < first->Source()) && source->ConditionFullFilled(booster))
                first = source;
        return first;
    }

    All<IBoosterProvider> _sources;
    BottomPanelController& _bottomPanel;
    InventoryPanelItemActivator& _activator;
};
}
