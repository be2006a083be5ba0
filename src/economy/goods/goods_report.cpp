#include "economy/goods/goods_report.h"

#include "analytics/server_log_fields.h"
#include "engine/base/log.h"
#include "engine/base/type_name.h"
#include "engine/text/text.h"

#include <string_view>

namespace velmora
{
namespace
{
using Report = AnalyticsEventParametersBuilder;

template <class E>
std::string SnakeCase(E value)
{
    return CamelCaseToUnderscore(EnumName(value));
}

template <class E>
Report& SetKind(Report& report, std::string_view key, std::string_view parameter, E kind, int amount,
                bool isUserParameters)
{
    if (key.empty())
        LogError("{} is not supported, {}=\"{}\"", TypeName<E>(), parameter, EnumName(kind));
    else
        report.AddOrSetParameter((isUserParameters ? "user_" : "") + std::string(key), amount);
    return report;
}

std::string_view KeyOf(GridItemType booster)
{
    switch (booster)
    {
    case GridItemType::MultiColorBooster:
        return ServerLogFields::MultiColorBooster;
    case GridItemType::LineBlastBooster:
        return ServerLogFields::LineBlastBooster;
    case GridItemType::ColumnBlastBooster:
        return ServerLogFields::ColumnBlastBooster;
    default:
        return {};
    }
}

std::string_view KeyOf(PreLevelBooster booster)
{
    switch (booster)
    {
    case PreLevelBooster::ExtraSwap:
        return ServerLogFields::ExtraSwap;
    case PreLevelBooster::SuperCharge:
        return ServerLogFields::SuperCharge;
    case PreLevelBooster::BagOfBlasts:
        return ServerLogFields::BagOfBlasts;
    default:
        return {};
    }
}

// "gold:2;diamond:1"
void SetCardsPacks(Report& report, const GoodsPayloads& goods)
{
    OrderedMap<AlbumCollectionsCardsPackType, int> packs;
    for (auto& payload : goods)
        if (auto* pack = dynamic_cast<const AlbumCollectionsCardsPackGoodsPayload*>(payload.get()))
            packs[pack->GoodsSubType()] += pack->Amount();
    std::string text;
    for (auto& [type, amount] : packs)
        text += (text.empty() ? "" : ";") + SnakeCase(type) + ":" + std::to_string(amount);
    if (!text.empty())
        report.AddOrSetParameter(ServerLogFields::CardsPack, text);
}

void SetOne(Report& report, const IGoodsPayload& goods)
{
    switch (goods.GoodsType())
    {
    case GoodsType::GridItemType:
        SetBooster(report, static_cast<const GridItemTypeGoodsPayload&>(goods).GoodsSubType(), goods.Amount());
        return;
    case GoodsType::Coins:
        report.AddOrSetParameter(ServerLogFields::Coins, goods.Amount());
        return;
    case GoodsType::UnlimitedLives:
        report.AddOrSetParameter(ServerLogFields::UnlimitedLives, goods.Amount());
        return;
    case GoodsType::PreLevelBoosters:
        SetPreLevelBooster(report, static_cast<const PreLevelBoosterGoodsPayload&>(goods).GoodsSubType(),
                           goods.Amount());
        return;
    case GoodsType::TournamentTickets:
        report.AddOrSetParameter(ServerLogFields::TournamentTickets, goods.Amount());
        return;
    case GoodsType::CardsPack:
        return; // all packs are one text
    case GoodsType::Lives:
    case GoodsType::Stars:
        break;
    }
    LogWarning("{} is not supported", EnumName(goods.GoodsType()));
}
}

AnalyticsEventParametersBuilder& SetBooster(Report& report, GridItemType booster, int amount, bool isUserParameters)
{
    if (booster == GridItemType::ChargeableBooster)
        return report.AddOrSetParameter(ServerLogFields::ChargeableBooster, amount);
    return SetKind(report, KeyOf(booster), "gridItemType", booster, amount, isUserParameters);
}

AnalyticsEventParametersBuilder& SetPreLevelBooster(Report& report, PreLevelBooster booster, int amount,
                                                    bool isUserParameters)
{
    return SetKind(report, KeyOf(booster), "booster", booster, amount, isUserParameters);
}

AnalyticsEventParametersBuilder& SetGoods(Report& report, const GoodsPayloads& goods)
{
    SetCardsPacks(report, goods);
    for (auto& payload : goods)
        SetOne(report, *payload);
    return report;
}

AnalyticsEventParametersBuilder& SetGoodsChange(Report& report, GoodsChangeReason reason,
                                                GoodsChangeSubReason subReason)
{
    return report.AddOrSetParameter(ServerLogFields::Reason, SnakeCase(reason))
        .AddOrSetParameter(ServerLogFields::SubReason, SnakeCase(subReason));
}

AnalyticsEventParametersBuilder& SetGoodsChange(Report& report, CurrencyType currency, GoodsChangeReason reason,
                                                GoodsChangeSubReason subReason)
{
    report.AddOrSetParameter(ServerLogFields::Currency, SnakeCase(currency));
    return SetGoodsChange(report, reason, subReason);
}
}
