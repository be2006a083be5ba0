#pragma once

#include "foundation/random/random_number_generator.h"

#include <algorithm>
#include <vector>

namespace velmora
{
// Draws items as often as their weights say.
template <class T>
class WeightedRandomBag
{
public:
    void AddEntry(T item, double weight)
    {
        _accumulatedWeight += std::max(weight, 0.0); // tables may hold anything
        _entries.push_back({_accumulatedWeight, std::move(item)});
    }

    bool HasEntries() const { return !_entries.empty(); }

    // An empty bag gives the default value.
    T GetRandom() const
    {
        double r = RandomNumberGeneratorProvider::Instance->NextDouble() * _accumulatedWeight;
        for (auto& entry : _entries)
            if (entry.AccumulatedWeight >= r)
                return entry.Item;
        return T{};
    }

private:
    struct Entry
    {
        double AccumulatedWeight;
        T Item;
    };
    std::vector<Entry> _entries;
    double _accumulatedWeight = 0;
};
}
