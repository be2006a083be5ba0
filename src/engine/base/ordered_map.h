#pragma once

#include <bit>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

// Sets and maps that list what they hold in the order in which it was added: the order decides ties and what a
// random draw hits, so it is part of the game's rules. A key is found at once; removing one moves up those behind
// it. They are copied as flat lists.
namespace engine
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
    // Texts are looked up by any kind of text.
    using Key = std::conditional_t<std::is_same_v<K, std::string>, std::string_view, const K&>;
    using value_type = Entry;
    using iterator = typename std::vector<Entry>::const_iterator;
    using const_iterator = iterator;

    // The place among all, -1 for a key that isn't there.
    int IndexOf(Key key) const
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
    bool Contains(Key key) const { return IndexOf(key) >= 0; }

    bool Remove(Key key)
    {
        int at = IndexOf(key);
        if (at < 0)
            return false;
        _entries.erase(_entries.begin() + at);
        PlaceAll(_slots.size());
        return true;
    }

    void Reserve(int count) { _entries.reserve(count); }
    void clear()
    {
        _entries.clear();
        _slots.clear();
    }
    int size() const { return static_cast<int>(_entries.size()); }
    bool empty() const { return _entries.empty(); }
    const_iterator begin() const { return _entries.begin(); }
    const_iterator end() const { return _entries.end(); }

protected:
    // Few entries are found quicker by looking at each.
    static constexpr std::size_t Few = 8;

    void Push(Entry entry)
    {
        _entries.push_back(std::move(entry));
        if (_entries.size() * 2 <= _slots.size())
            Place(size() - 1);
        else if (_entries.size() > Few)
            PlaceAll(std::bit_ceil(_entries.capacity() * 2));
    }

    std::vector<Entry> _entries;

private:
    std::size_t FirstSlot(Key key) const
    {
        return (std::hash<std::remove_cvref_t<Key>>{}(key) * 0x9E3779B97F4A7C15u) >>
               (64 - std::countr_zero(_slots.size()));
    }
    void Place(int index)
    {
        auto slot = FirstSlot(KeyOf<K>(_entries[index]));
        while (_slots[slot] >= 0)
            slot = (slot + 1) & (_slots.size() - 1);
        _slots[slot] = index;
    }
    void PlaceAll(std::size_t slots)
    {
        _slots.assign(slots, -1);
        for (int i = 0; slots && i < size(); i++)
            Place(i);
    }

    std::vector<std::int32_t> _slots; // places of entries by the hash of their key, -1 where free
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

//     for (auto& [id, row] : rows) ...
template <class K, class V>
class OrderedMap : public detail::OrderedTable<K, std::pair<K, V>>
{
public:
    using typename detail::OrderedTable<K, std::pair<K, V>>::Key;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<std::pair<K, V>> entries)
    {
        for (auto& [key, value] : entries)
            Add(key, value);
    }

    // A key may come only once.
    void Add(K key, V value)
    {
        if (!TryAdd(std::move(key), std::move(value)))
            throw std::invalid_argument("OrderedMap: the key to add is already there");
    }
    // False, and nothing changed, when the key is there already.
    bool TryAdd(K key, V value)
    {
        if (this->Contains(key))
            return false;
        this->Push({std::move(key), std::move(value)});
        return true;
    }
    V* Find(Key key) { return const_cast<V*>(std::as_const(*this).Find(key)); }
    const V* Find(Key key) const
    {
        int at = this->IndexOf(key);
        return at < 0 ? nullptr : &this->_entries[at].second;
    }
    // The key's value; a new key gets the one given.
    V& FindOrAdd(Key key, V value)
    {
        int at = this->IndexOf(key);
        if (at < 0)
        {
            at = this->size();
            this->Push({K(key), std::move(value)});
        }
        return this->_entries[at].second;
    }
    V& operator[](Key key)
    {
        auto* value = Find(key);
        return value ? *value : FindOrAdd(key, V{});
    }
    // The entry at the index-th place.
    const std::pair<K, V>& At(int index) const { return this->_entries[index]; }
    V& ValueAt(int index) { return this->_entries[index].second; }

    // The same keys with the same values; the order doesn't count.
    bool operator==(const OrderedMap& other) const
    {
        if (this->size() != other.size())
            return false;
        for (auto& [key, value] : *this)
            if (auto* theirs = other.Find(key); !theirs || !(*theirs == value))
                return false;
        return true;
    }
};
}
