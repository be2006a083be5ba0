#pragma once

#include "economy/goods/goods_payload.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// One reward as popups show it: the names of its kind, and how many.
struct TaskProgressionGoodsPayload
{
    std::string GoodsType;                   // "Coins"
    std::optional<std::string> GoodsSubType; // "MultiColorBooster"
    std::int32_t GoodsAmount = 0;            // seconds of unlimited lives

    TaskProgressionGoodsPayload(std::string goodsType, std::optional<std::string> goodsSubType,
                                std::int32_t goodsAmount);
    TaskProgressionGoodsPayload(std::string goodsType, std::int32_t goodsAmount);
    explicit TaskProgressionGoodsPayload(const IGoodsPayload& goods);
    bool operator==(const TaskProgressionGoodsPayload&) const = default;

    // All rewards of a popup: unlimited lives first, the others in their order.
    static std::vector<TaskProgressionGoodsPayload> Convert(const GoodsPayloads& goods);
};
}
