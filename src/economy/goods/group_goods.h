#pragma once

#include "economy/goods/goods_payload.h"

#include <algorithm>
#include <vector>

namespace velmora
{
// Rows that each bring one reward, as entries with all rewards of one key, in the order of the keys:
//
//     _days = GroupGoods(std::move(rows), &DailyBonusDayConfiguration::Streak);
template <class Row, class Key>
std::vector<Row> GroupGoods(std::vector<Row> rows, Key Row::* key)
{
    std::vector<Row> groups;
    for (auto& row : rows)
    {
        auto group = std::ranges::find(groups, row.*key, key);
        if (group == groups.end())
            group = groups.insert(group, row);
        group->Goods.push_back(row.GoodsPayload);
    }
    std::ranges::stable_sort(groups, {}, key);
    return groups;
}
}
