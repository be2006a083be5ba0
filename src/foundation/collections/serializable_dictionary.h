#pragma once

#include "engine/scene/fields.h"
#include "game.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

namespace velmora
{
// One entry of a dictionary as its author wrote it.
template <class TKey, class TValue>
struct SerializableKeyValuePair
{
    TKey key{};
    TValue value{};

    static void Describe(Fields<SerializableKeyValuePair>& fields)
    {
        fields("key", &SerializableKeyValuePair::key)("value", &SerializableKeyValuePair::value);
    }
    std::string ToString() const { return fmt::format("key:{0} value:{1}", key, value); }
    bool operator==(const SerializableKeyValuePair&) const = default;
};

// A lookup that a content file fills, whose keys may be anything a field can be, such as objects of the file:
//
//     "states": [{"key": "Glow", "value": true}, {"key": "Lock", "value": false}]
//
// Of two entries with one key the later counts. What the game changes is never written back to the list.
template <class TKey, class TValue>
class SerializableDictionary
{
public:
    using Pair = SerializableKeyValuePair<TKey, TValue>;

    SerializableDictionary() = default;
    // The list has the same entries.
    template <class Map>
        requires requires(const Map& map) { map.begin()->first; }
    explicit SerializableDictionary(const Map& original)
    {
        for (auto& [key, value] : original)
        {
            Add(key, value);
            _list.push_back({key, value});
        }
    }

    // ---- The authored list
    const std::vector<Pair>& Collection() const { return _list; }
    void AddPair() { _list.emplace_back(); }
    void DeletePairAt(int index)
    {
        if (index < 0 || index >= static_cast<int>(_list.size()))
            throw std::out_of_range(fmt::format("There is no pair {} of {}", index, _list.size()));
        _list.erase(_list.begin() + index);
    }
    void DeletePair(const Pair& pair)
    {
        if (auto at = std::ranges::find(_list, pair); at != _list.end())
            _list.erase(at);
    }
    // The lookup is to show the list as it is now.
    void Rebuild() { _isStale = true; }

    // ---- The lookup, in the order in which keys were added
    const TValue& operator[](const TKey& key) const
    {
        if (auto* value = TryGetValue(key))
            return *value;
        throw std::out_of_range("The key isn't in the dictionary");
    }
    // Null when the key is missing.
    TValue* TryGetValue(const TKey& key) { return const_cast<TValue*>(std::as_const(*this).TryGetValue(key)); }
    const TValue* TryGetValue(const TKey& key) const
    {
        auto at = std::ranges::find(Entries(), key, &Entry::first);
        return at == _dictionary.end() ? nullptr : &at->second;
    }
    bool ContainsKey(const TKey& key) const { return TryGetValue(key); }
    void Set(const TKey& key, TValue value)
    {
        if (auto* present = TryGetValue(key))
            *present = std::move(value);
        else
            _dictionary.emplace_back(key, std::move(value));
    }
    void Add(const TKey& key, TValue value)
    {
        if (ContainsKey(key))
            throw std::invalid_argument("The key to add is already in the dictionary");
        _dictionary.emplace_back(key, std::move(value));
    }
    bool Remove(const TKey& key)
    {
        return std::erase_if(Entries(), [&](const Entry& entry) { return entry.first == key; }) > 0;
    }
    void Clear() { Entries().clear(); }
    std::vector<TKey> Keys() const
    {
        std::vector<TKey> keys;
        for (auto& [key, value] : Entries())
            keys.push_back(key);
        return keys;
    }
    std::vector<TValue> Values() const
    {
        std::vector<TValue> values;
        for (auto& [key, value] : Entries())
            values.push_back(value);
        return values;
    }
    int Count() const { return static_cast<int>(Entries().size()); }
    auto begin() const { return Entries().cbegin(); }
    auto end() const { return Entries().cend(); }

private:
    using Entry = std::pair<TKey, TValue>;

    // Made when it is first needed: objects that the list names are there only when all of the file is.
    std::vector<Entry>& Entries() const
    {
        if (!std::exchange(_isStale, false))
            return _dictionary;
        _dictionary.clear();
        for (auto& [key, value] : _list)
            if (auto at = std::ranges::find(_dictionary, key, &Entry::first); at != _dictionary.end())
                at->second = value;
            else
                _dictionary.emplace_back(key, value);
        return _dictionary;
    }

    friend void ReadField(const FieldValue& value, SerializableDictionary& field)
    {
        value.Read(field._list);
        field.Rebuild();
    }

    std::vector<Pair> _list;
    mutable std::vector<Entry> _dictionary;
    mutable bool _isStale = false;
};

using SceneObjectBoolDictionary = SerializableDictionary<Ref<SceneObject>, bool>;
using StringVector3Dictionary = SerializableDictionary<std::string, std::vector<Vec2>>;
using StringFloatDictionary = SerializableDictionary<std::string, std::vector<float>>;
}
