/*
 * Keeps a list as JSON text under one preferences key and reads it back entry by entry.
 */
#pragma once

#include "engine/base/log.h"
#include "engine/data/json.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// Saved lists in which each entry was paid for: one that can't be read costs only itself.
template <class T>
std::vector<T> ReadSavedList(const IPlayerPrefsRepository& preferences, const std::string& key)
{
    std::vector<T> entries;
    auto text = preferences.GetString(key, "");
    if (text.empty())
        return entries;
    try
    {
        auto list = Json::Parse(text, key);
        for (auto& entry : list.Items())
            try
            {
                entries.push_back(entry.As<T>());
            }
            catch (const JsonError& error)
            {
                LogError("{}: an entry can't be read: {}", key, error.what());
            }
    }
    catch (const JsonError& error)
    {
        // Text that doesn't parse ends here, and the caller gets an empty list just as when
        // nothing was saved.
        LogError("{} can't be read: {}", key, error.what());
    }
    return entries;
}

template <class Map>
void SaveList(IPlayerPrefsRepository& preferences, const std::string& key, const Map& entries)
{
    Json list = Json::Array();
    // Only the entries are written and not their ids, so an entry has to carry its own id if the
    // map is to be rebuilt from the list.
    for (auto& [id, entry] : entries)
        list.Add(entry);
    preferences.SetString(key, list.Write());
}
}
