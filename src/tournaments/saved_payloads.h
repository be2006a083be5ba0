#pragma once

#include "engine/base/log.h"
#include "engine/container/lifecycle.h"
#include "engine/data/json.h"
#include "engine/outside/ids.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// What is kept of the tournaments that the player has entered, each by its id and saved with every change. All of it
// was paid for: an entry that can't be read costs only itself.
template <class Payload>
class SavedPayloads : public IInitializable
{
public:
    Event<Guid> PayloadAdded; // and saved
    Event<Guid> PayloadRemoved;

    void Initialize() override
    {
        _payloads.clear();
        auto text = _preferences.GetString(_key, "");
        if (text.empty())
            return;
        try
        {
            auto list = Json::Parse(text, _key);
            for (auto& entry : list.Items())
                Read(entry);
        }
        catch (const JsonError& error)
        {
            LogError("{} can't be read: {}", _key, error.what());
        }
    }
    const Payload* Find(const Guid& guid) const { return _payloads.Find(guid); }
    void Remove(Guid guid)
    {
        _payloads.Remove(guid);
        Save();
        Tell("What is kept of a tournament has gone", PayloadRemoved, guid);
    }

protected:
    SavedPayloads(IPlayerPrefsRepository& preferences, std::string key)
        : _preferences(preferences)
        , _key(std::move(key))
    {
    }
    const OrderedMap<Guid, Payload>& Payloads() const { return _payloads; }
    // False when there is one with this id.
    bool TryAdd(Payload payload)
    {
        Guid guid = payload.Guid;
        if (!_payloads.TryAdd(guid, std::move(payload)))
            return false;
        Save();
        Tell("Something is kept of a tournament", PayloadAdded, guid);
        return true;
    }

private:
    void Read(const Json& entry)
    {
        try
        {
            auto payload = entry.As<Payload>();
            _payloads.TryAdd(payload.Guid, payload);
        }
        catch (const JsonError& error)
        {
            LogError("{}: an entry can't be read: {}", _key, error.what());
        }
    }
    void Save()
    {
        Json list = Json::Array();
        for (auto& [guid, payload] : _payloads)
            list.Add(payload);
        _preferences.SetString(_key, list.Write());
    }

    IPlayerPrefsRepository& _preferences;
    std::string _key;
    OrderedMap<Guid, Payload> _payloads;
};
}
