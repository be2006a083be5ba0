#pragma once

#include "economy/goods/goods_payload.h"

#include <algorithm>
#include <vector>

namespace velmora
{
// Rows that each bring one reward, as entries with all rewards of one key, in the order in which the keys come.
template <class Row, class Key>
std::vector<Row> GatherGoods(std::vector<Row> rows, Key Row::* key)
{
    std::vector<Row> groups;
    for (auto& row : rows)
    {
        auto group = std::ranges::find(groups, row.*key, key);
        if (group == groups.end())
            group = groups.insert(group, row);
        group->Goods.push_back(row.GoodsPayload);
    }
    return groups;
}

// The same in the order of the keys:
//
//     _days = GroupGoods(std::move(rows), &DailyBonusDayConfiguration::Streak);
template <class Row, class Key>
std::vector<Row> GroupGoods(std::vector<Row> rows, Key Row::* key)
{
    auto groups = GatherGoods(std::move(rows), key);
    std::ranges::stable_sort(groups, {}, key);
    return groups;
}
}
