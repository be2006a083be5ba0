#pragma once

#include "foundation/random/random_number_generator.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

// Small things that features do with lists. The random ones draw from the game's own source.
namespace velmora::ListExtensions
{
template <class T>
bool TryGetRandom(const std::vector<T>& list, T& randomValue)
{
    randomValue = T{};
    if (list.empty())
        return false;
    randomValue = list[RandomNumberGeneratorProvider::Instance->Next(0, static_cast<int>(list.size()))];
    return true;
}

// The default value for an empty list.
template <class T>
T GetRandom(const std::vector<T>& list)
{
    T value;
    TryGetRandom(list, value);
    return value;
}

template <class T>
bool TryRemoveRandom(std::vector<T>& list, T& randomValue)
{
    randomValue = T{};
    if (list.empty())
        return false;
    int index = RandomNumberGeneratorProvider::Instance->Next(0, static_cast<int>(list.size()));
    randomValue = std::move(list[index]);
    list.erase(list.begin() + index);
    return true;
}

// Every element gets a random key; the result is sorted by them.
template <class T>
std::vector<T> Shuffle(const std::vector<T>& list)
{
    std::vector<std::pair<int, std::size_t>> keys;
    for (std::size_t i = 0; i < list.size(); i++)
        keys.emplace_back(RandomNumberGeneratorProvider::Instance->Next(), i);
    std::ranges::stable_sort(keys, {}, &std::pair<int, std::size_t>::first);
    std::vector<T> shuffled;
    for (auto& [key, index] : keys)
        shuffled.push_back(list[index]);
    return shuffled;
}

template <class T>
bool IsIntersects(const std::vector<T>& source, const std::vector<T>& searching)
{
    return std::ranges::any_of(source,
                               [&](const T& one) { return std::ranges::find(searching, one) != searching.end(); });
}

// The first element moves to the end.
template <class T>
std::vector<T>& ShiftLeft(std::vector<T>& list)
{
    if (list.empty())
        throw std::out_of_range("An empty list can't be rotated");
    std::ranges::rotate(list, list.begin() + 1);
    return list;
}

template <class T>
std::vector<T>& ShiftRight(std::vector<T>& list)
{
    if (list.empty())
        throw std::out_of_range("An empty list can't be rotated");
    std::ranges::rotate(list, list.end() - 1);
    return list;
}

template <class T>
bool TryGetValue(const std::vector<T>& list, int index, T& value)
{
    if (index < 0)
        throw std::out_of_range("index: Index can't be negative");
    value = index < static_cast<int>(list.size()) ? list[index] : T{};
    return index < static_cast<int>(list.size());
}

// Repeated elements are not counted: a, a, b equals a, b, b.
template <class T>
bool AreEqualIgnoreOrder(const std::vector<T>& one, const std::vector<T>& other)
{
    auto holds = [](const std::vector<T>& list)
    { return [&list](const T& value) { return std::ranges::find(list, value) != list.end(); }; };
    return one.size() == other.size() && std::ranges::all_of(one, holds(other)) &&
           std::ranges::all_of(other, holds(one));
}
}
