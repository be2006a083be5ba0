#pragma once

#include "engine/data/json.h"
#include "game.h"

#include <string>
#include <utility>

namespace velmora
{
// What an event tells: snake_case names with plain values. Whoever sends it may add to it on the way.
class AnalyticsEventParametersBuilder
{
public:
    AnalyticsEventParametersBuilder& AddOrSetParameter(const std::string& key, Json value)
    {
        _parameters[key] = std::move(value);
        return *this;
    }
    const OrderedMap<std::string, Json>& Parameters() const { return _parameters; }
    bool IsParameterSet(const std::string& key) const { return _parameters.Contains(key); }

    // Without what is empty.
    OrderedMap<std::string, Json> Build() const
    {
        OrderedMap<std::string, Json> record;
        for (auto& [key, value] : _parameters)
            if (!value.IsNull() && value != Json(""))
                record.Add(key, value);
        return record;
    }

private:
    OrderedMap<std::string, Json> _parameters;
};
}
