/*
 * Keeps the items unsorted, in the order of arrival: Enqueue just appends, and Dequeue searches
 * the whole vector.
 */
#pragma once

#include "game.h"

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

namespace velmora
{
// Gives back the item with the smallest priority, the earliest among equals.
template <class T>
class PriorityQueue
{
public:
    int Count() const { return static_cast<int>(_elements.size()); }

    void Enqueue(T item, double priority) { _elements.emplace_back(std::move(item), priority); }

    T Dequeue()
    {
        if (_elements.empty())
            throw std::out_of_range("The priority queue is empty");
        // min_element finds the first of equal minima, and erase keeps the order of the rest: of
        // priorities 2, 1, 1 the middle one leaves first.
        auto first = std::ranges::min_element(_elements, {}, &std::pair<T, double>::second);
        T item = std::move(first->first);
        _elements.erase(first);
        return item;
    }

private:
    std::vector<std::pair<T, double>> _elements;
};
}
