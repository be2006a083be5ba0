/*
 * Hands a payload's amount over to the model that keeps that kind of goods, with one applier for
 * each kind. A caller asks IsSupportGoodsType first and then calls Apply, which doesn't look at
 * the type again. Where goods have a subtype, the payload is cast by reference, so one of another
 * class throws std::bad_cast before anything is given.
 */
#pragma once

#include "economy/cards_packs/album_collections_cards_pack_inventory_model.h"
#include "economy/coins/coins_provider.h"
#include "economy/goods/goods_service.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/lives/lives_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "foundation/values/balance.h"

// Where each kind of goods goes.
namespace velmora
{
// Derived appliers name their type once, as the template argument, and write only Apply.
template <GoodsType Type>
class GoodsApplierFor : public IGoodsApplier
{
public:
    bool IsSupportGoodsType(GoodsType goodsType) const override { return goodsType == Type; }
};

class GridItemTypeGoodsApplier : public GoodsApplierFor<GoodsType::GridItemType>
{
public:
    explicit GridItemTypeGoodsApplier(IUserInventoryModel& inventory)
        : _inventory(inventory)
    {
    }
    void Apply(const IGoodsPayload& payload) override
    {
        _inventory.AddItem(dynamic_cast<const GridItemTypeGoodsPayload&>(payload).GoodsSubType(), payload.Amount());
    }

private:
    IUserInventoryModel& _inventory;
};

class CoinsGoodsApplier : public GoodsApplierFor<GoodsType::Coins>
{
public:
    explicit CoinsGoodsApplier(CoinsProvider& coins)
        : _coins(coins)
    {
    }
    // The short TryAdd sends no analytics event, so whoever hands out the goods has to report
    // them. Amounts below 1 add nothing.
    void Apply(const IGoodsPayload& payload) override { _coins.TryAdd(payload.Amount()); }

private:
    CoinsProvider& _coins;
};

class UnlimitedLivesGoodsApplier : public GoodsApplierFor<GoodsType::UnlimitedLives>
{
public:
    explicit UnlimitedLivesGoodsApplier(ILivesModel& lives)
        : _lives(lives)
    {
    }
    void Apply(const IGoodsPayload& payload) override
    {
        // The amount of this kind is a number of seconds: 1800 stands for half an hour.
        // GoodsCSVParser turns durations into the same unit.
        _lives.MakeLivesUnlimited(TimeSpan::FromSeconds(payload.Amount()));
    }

private:
    ILivesModel& _lives;
};

class PreLevelBoosterGoodsApplier : public GoodsApplierFor<GoodsType::PreLevelBoosters>
{
public:
    explicit PreLevelBoosterGoodsApplier(PreLevelBoostersInventoryModel& inventory)
        : _inventory(inventory)
    {
    }
    void Apply(const IGoodsPayload& payload) override
    {
        // The amount is passed as a change to the count and not as the new count.
        _inventory.ChangeBoosterCount(dynamic_cast<const PreLevelBoosterGoodsPayload&>(payload).GoodsSubType(),
                                      payload.Amount());
    }

private:
    PreLevelBoostersInventoryModel& _inventory;
};

class AlbumCollectionsCardsPackGoodsApplier : public GoodsApplierFor<GoodsType::CardsPack>
{
public:
    explicit AlbumCollectionsCardsPackGoodsApplier(AlbumCollectionsCardsPackInventoryModel& inventory)
        : _inventory(inventory)
    {
    }
    void Apply(const IGoodsPayload& payload) override
    {
        // A gain isn't refused, since TryChangeAmount says no only when the result would fall
        // below zero.
        _inventory.TryChangeAmount(dynamic_cast<const AlbumCollectionsCardsPackGoodsPayload&>(payload).GoodsSubType(),
                                   payload.Amount());
    }

private:
    AlbumCollectionsCardsPackInventoryModel& _inventory;
};

class TournamentTicketsGoodsApplier : public GoodsApplierFor<GoodsType::TournamentTickets>
{
public:
    explicit TournamentTicketsGoodsApplier(TournamentTicketsInventoryModel& inventory)
        : _inventory(inventory)
    {
    }
    void Apply(const IGoodsPayload& payload) override
    {
        // This model is given a new total, so the sum is made here: 3 tickets and a payload of 2
        // set 5. It is made in 64 bits, because two large ints could overflow before AsBalance
        // sees the result.
        _inventory.SetUserTickets(AsBalance(std::int64_t{_inventory.UserTickets()} + payload.Amount()));
    }

private:
    TournamentTicketsInventoryModel& _inventory;
};
}
