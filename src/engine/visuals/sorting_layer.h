#pragma once

#include <string>
#include <string_view>

namespace engine
{
// A named sheet that things are drawn on. assets/sorting_layers.json lists the names from back to front.
class SortingLayer
{
public:
    SortingLayer() = default;
    SortingLayer(std::string_view name);
    SortingLayer(const char* name)
        : SortingLayer(std::string_view(name))
    {
    }

    const std::string& Name() const;
    // "Default" is 0, what lies behind it is negative.
    int Index() const { return _index; }
    bool operator==(const SortingLayer&) const = default;

private:
    int _index = 0;
};
}
