#pragma once

#include "game.h"

#include <bit>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <utility>
#include <vector>

// Sets and dictionaries that list what they hold in the order in which it was added: the order decides ties and
// what a random draw hits, so it is part of the game's rules. They only grow or are cleared as a whole, and are
// copied as flat lists.
namespace velmora
{
namespace detail
{
template <class K>
const K& KeyOf(const K& entry)
{
    return entry;
}
template <class K, class V>
const K& KeyOf(const std::pair<K, V>& entry)
{
    return entry.first;
}

template <class K, class Entry>
class OrderedTable
{
public:
    int IndexOf(const K& key) const
    {
        if (_slots.empty())
        {
            for (int i = 0; i < size(); i++)
                if (KeyOf<K>(_entries[i]) == key)
                    return i;
            return -1;
        }
        for (auto slot = FirstSlot(key);; slot = (slot + 1) & (_slots.size() - 1))
            if (_slots[slot] < 0 || KeyOf<K>(_entries[_slots[slot]]) == key)
                return _slots[slot];
    }
    bool Contains(const K& key) const { return IndexOf(key) >= 0; }

    void Reserve(int count) { _entries.reserve(count); }
    void clear()
    {
        _entries.clear();
        _slots.clear();
    }
    int size() const { return static_cast<int>(_entries.size()); }
    bool empty() const { return _entries.empty(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

protected:
    // Few entries are found quicker by looking at each.
    static constexpr std::size_t Few = 8;

    void Push(Entry entry)
    {
        _entries.push_back(std::move(entry));
        if (_entries.size() <= Few)
            return;
        if (_entries.size() * 2 <= _slots.size())
            return Place(size() - 1);
        _slots.assign(std::bit_ceil(_entries.capacity() * 2), -1);
        for (int i = 0; i < size(); i++)
            Place(i);
    }

    std::vector<Entry> _entries;

private:
    std::size_t FirstSlot(const K& key) const
    {
        return (std::hash<K>{}(key) * 0x9E3779B97F4A7C15u) >> (64 - std::countr_zero(_slots.size()));
    }
    void Place(int index)
    {
        auto slot = FirstSlot(KeyOf<K>(_entries[index]));
        while (_slots[slot] >= 0)
            slot = (slot + 1) & (_slots.size() - 1);
        _slots[slot] = index;
    }

    std::vector<std::int32_t> _slots; // positions of entries by the hash of their key, -1 where free
};
}

template <class K>
class OrderedSet : public detail::OrderedTable<K, K>
{
public:
    OrderedSet() = default;
    OrderedSet(std::initializer_list<K> keys) { AddAll(keys); }
    explicit OrderedSet(const std::vector<K>& keys) { AddAll(keys); }

    // Whether it is new.
    bool Add(const K& key)
    {
        if (this->Contains(key))
            return false;
        this->Push(key);
        return true;
    }
    template <class Keys>
    void AddAll(const Keys& keys)
    {
        for (const K& key : keys)
            Add(key);
    }
    const K& operator[](int index) const { return this->_entries[index]; }
};

template <class K, class V>
class OrderedMap : public detail::OrderedTable<K, std::pair<K, V>>
{
public:
    // A key may come only once.
    void Add(const K& key, V value)
    {
        if (this->Contains(key))
            throw std::invalid_argument("OrderedMap: the key to add is already there");
        this->Push({key, std::move(value)});
    }
    V* Find(const K& key)
    {
        int at = this->IndexOf(key);
        return at < 0 ? nullptr : &this->_entries[at].second;
    }
    const V* Find(const K& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    // The key's value; a new key gets the one given.
    V& FindOrAdd(const K& key, V value)
    {
        int at = this->IndexOf(key);
        if (at < 0)
        {
            at = this->size();
            this->Push({key, std::move(value)});
        }
        return this->_entries[at].second;
    }
    V& operator[](const K& key) { return FindOrAdd(key, V{}); }
    // The entry added as the index-th.
    const std::pair<K, V>& At(int index) const { return this->_entries[index]; }
    V& ValueAt(int index) { return this->_entries[index].second; }
};
}
