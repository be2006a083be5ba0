#include "economy/goods/goods_json.h"

#include "economy/goods/goods_csv_parser.h"
#include "engine/base/log.h"

namespace velmora
{
namespace
{
template <class T>
bool WriteSubType(const IGoodsPayload& goods, Json& json)
{
    auto* typed = dynamic_cast<const T*>(&goods);
    if (typed)
        json.Set("GoodsSubType", typed->GoodsSubType());
    return typed;
}

// Names and numbers serve alike.
std::string TextOf(const Json& value)
{
    return value.IsInteger() ? std::to_string(value.As<std::int64_t>()) : value.As<std::string>();
}
}

Json GoodsJson::Write(const IGoodsPayload& goods)
{
    Json json = Json::Object({{"GoodsType", goods.GoodsType()}, {"Amount", goods.Amount()}});
    WriteSubType<GridItemTypeGoodsPayload>(goods, json) || WriteSubType<PreLevelBoosterGoodsPayload>(goods, json) ||
        WriteSubType<AlbumCollectionsCardsPackGoodsPayload>(goods, json);
    return json;
}

Json GoodsJson::Write(const GoodsPayloads& goods)
{
    Json list = Json::Array();
    for (auto& one : goods)
        list.Add(Write(*one));
    return list;
}

GoodsPayloadPtr GoodsJson::Read(const Json& json)
{
    auto subType = json["GoodsSubType"].IsNull() ? "" : TextOf(json["GoodsSubType"]);
    return GoodsCSVParser::TryParseReward(TextOf(json["GoodsType"]), json.Get<int>("Amount"), subType);
}

GoodsPayloads GoodsJson::ReadAll(const Json& json)
{
    GoodsPayloads goods;
    for (auto& item : json.Items())
        try
        {
            if (auto one = Read(item))
                goods.push_back(one);
            else
                LogError("There are no such goods: {}", item.Write());
        }
        catch (const JsonError& error)
        {
            LogError("Saved goods can't be read: {}", error.what());
        }
    return goods;
}
}
