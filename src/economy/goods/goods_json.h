#pragma once

#include "economy/goods/goods_payload.h"
#include "engine/data/json.h"

namespace velmora
{
// Rewards as the saved state holds them: {"GoodsType": 1, "Amount": 250}, and of what kind where there are several.
struct GoodsJson
{
    static Json Write(const IGoodsPayload& goods);
    static Json Write(const GoodsPayloads& goods);

    // Null when there are no such goods.
    static GoodsPayloadPtr Read(const Json& json);
    // Without those that can't be read, which are logged.
    static GoodsPayloads ReadAll(const Json& json);
};
}
