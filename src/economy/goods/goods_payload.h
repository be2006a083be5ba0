#pragma once

#include "economy/goods/goods_type.h"
#include "engine/base/enum_names.h"
#include "grid/grid_item_type.h"

#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

namespace velmora
{
// A reward or a price: so many of one kind of goods. It never changes, so whoever wants it shares it.
class IGoodsPayload
{
public:
    virtual ~IGoodsPayload() = default;
    virtual velmora::GoodsType GoodsType() const = 0;
    virtual std::int32_t Amount() const = 0;
    // Payloads of the same class with the same values.
    virtual bool Equals(const IGoodsPayload& other) const = 0;
    friend bool operator==(const IGoodsPayload& a, const IGoodsPayload& b) { return a.Equals(b); }
};
using GoodsPayloadPtr = std::shared_ptr<const IGoodsPayload>;
using GoodsPayloads = std::vector<GoodsPayloadPtr>;

// For those who know a payload by its interface only: which booster, which pack of cards.
class IExtendedGoodsPayload
{
public:
    virtual ~IExtendedGoodsPayload() = default;
    // "MultiColorBooster"
    virtual std::string GoodsSubTypeName() const = 0;
};

class BaseGoodsPayload : public IGoodsPayload
{
public:
    BaseGoodsPayload(velmora::GoodsType goodsType, std::int32_t amount)
        : _goodsType(goodsType)
        , _amount(amount)
    {
    }

    velmora::GoodsType GoodsType() const override { return _goodsType; }
    std::int32_t Amount() const override { return _amount; }
    bool Equals(const IGoodsPayload& other) const override
    {
        return typeid(*this) == typeid(other) && _goodsType == other.GoodsType() && _amount == other.Amount();
    }

private:
    velmora::GoodsType _goodsType;
    std::int32_t _amount;
};

// Goods of which there are several kinds.
template <GoodsType Type, class SubType>
class SubTypedGoodsPayload final : public BaseGoodsPayload, public IExtendedGoodsPayload
{
public:
    SubTypedGoodsPayload(std::int32_t amount, SubType goodsSubType)
        : BaseGoodsPayload(Type, amount)
        , _goodsSubType(goodsSubType)
    {
    }

    SubType GoodsSubType() const { return _goodsSubType; }
    std::string GoodsSubTypeName() const override
    {
        return IsNamed(_goodsSubType) ? std::string(EnumName(_goodsSubType))
                                      : std::to_string(static_cast<std::int32_t>(_goodsSubType));
    }
    bool Equals(const IGoodsPayload& other) const override
    {
        return BaseGoodsPayload::Equals(other) &&
               _goodsSubType == static_cast<const SubTypedGoodsPayload&>(other)._goodsSubType;
    }

private:
    SubType _goodsSubType;
};
using GridItemTypeGoodsPayload = SubTypedGoodsPayload<GoodsType::GridItemType, GridItemType>;
using PreLevelBoosterGoodsPayload = SubTypedGoodsPayload<GoodsType::PreLevelBoosters, PreLevelBooster>;
using AlbumCollectionsCardsPackGoodsPayload = SubTypedGoodsPayload<GoodsType::CardsPack, AlbumCollectionsCardsPackType>;
}
