/*
 * Flattens goods payloads into plain lines of names and amounts for popups. Convert builds a line
 * from each payload through the converting constructor, then moves unlimited lives to the front.
 */
#include "economy/rewards/task_progression_goods_payload.h"

#include <algorithm>

namespace velmora
{
TaskProgressionGoodsPayload::TaskProgressionGoodsPayload(std::string goodsType, std::optional<std::string> goodsSubType,
                                                         std::int32_t goodsAmount)
    : GoodsType(std::move(goodsType))
    , GoodsSubType(std::move(goodsSubType))
    , GoodsAmount(goodsAmount)
{
}

TaskProgressionGoodsPayload::TaskProgressionGoodsPayload(std::string goodsType, std::int32_t goodsAmount)
    : TaskProgressionGoodsPayload(std::move(goodsType), {}, goodsAmount)
{
}

TaskProgressionGoodsPayload::TaskProgressionGoodsPayload(const IGoodsPayload& goods)
    : TaskProgressionGoodsPayload(std::string(EnumName(goods.GoodsType())), goods.Amount())
{
    // Only extended goods carry a sub type; for the others it stays empty, as the delegated
    // constructor left it.
    if (auto* extended = dynamic_cast<const IExtendedGoodsPayload*>(&goods))
        GoodsSubType = extended->GoodsSubTypeName();
}

std::vector<TaskProgressionGoodsPayload> TaskProgressionGoodsPayload::Convert(const GoodsPayloads& goods)
{
    std::vector<TaskProgressionGoodsPayload> lines;
    for (auto& one : goods)
        lines.emplace_back(*one);
    // Stable, so both groups keep their order: Coins, UnlimitedLives, CardsPack becomes
    // UnlimitedLives, Coins, CardsPack.
    std::ranges::stable_partition(lines, [](auto& line)
                                  { return line.GoodsType == EnumName(velmora::GoodsType::UnlimitedLives); });
    return lines;
}
}
