/*
 * Turns layer names into indices relative to "Default" and back. The names are read once, on first
 * use, and shared from then on: with Back, Default, Front, `defaultAt` is 1, so Front becomes 2 -
 * 1 = 1 and Back -1.
 */
#include "engine/visuals/sorting_layer.h"

#include "engine/base/assets.h"
#include "engine/base/log.h"
#include "engine/data/json.h"

#include <algorithm>
#include <vector>

namespace engine
{
namespace
{
struct Names
{
    std::vector<std::string> all{"Default"};
    int defaultAt = 0;

    Names()
    {
        try
        {
            // If parsing throws, the assignment never happens and the list keeps its single
            // "Default".
            all = Json::Parse(ReadAsset("sorting_layers.json").value_or(""), "sorting_layers.json")
                      .As<std::vector<std::string>>();
        }
        catch (const JsonError& error)
        {
            LogError("Reading the sorting layers: {}", error.what());
        }
        auto at = std::ranges::find(all, "Default");
        defaultAt = static_cast<int>(at - all.begin());
        if (at == all.end())
            all.emplace_back("Default");
    }
};

const Names& Layers()
{
    static const Names names;
    return names;
}
}

SortingLayer::SortingLayer(std::string_view name)
{
    auto at = std::ranges::find(Layers().all, name);
    // An unknown name is logged and leaves the index at 0, that of "Default".
    if (at == Layers().all.end())
        LogError("There is no sorting layer \"{}\"", name);
    else
        _index = static_cast<int>(at - Layers().all.begin()) - Layers().defaultAt;
}

const std::string& SortingLayer::Name() const
{
    return Layers().all[static_cast<std::size_t>(_index + Layers().defaultAt)];
}
}
