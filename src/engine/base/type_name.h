#pragma once

#include <string_view>

namespace engine
{
// A type's plain name, without its namespaces, for messages and for finding classes by name. Works for types that
// are only declared.
template <class T>
constexpr std::string_view TypeName()
{
    std::string_view text = __PRETTY_FUNCTION__; // "... TypeName() [T = velmora::LivesModel]"
    text = text.substr(text.rfind("T = ") + 4);
    text.remove_suffix(1);
    auto end = text.find('<'); // a template's arguments keep theirs
    auto colon = text.substr(0, end).rfind(':');
    return colon == text.npos ? text : text.substr(colon + 1);
}
}
