#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

namespace engine
{
// "velmora::BubbleView::Factory"; works for types that are only declared.
template <class T>
constexpr std::string_view FullTypeName()
{
    std::string_view text = __PRETTY_FUNCTION__; // "... FullTypeName() [T = velmora::BubbleView::Factory]"
    text = text.substr(text.find("T = ") + 4);
    text.remove_suffix(1);
    return text;
}

// The same without its namespaces, for messages and for finding classes by name. A class inside another keeps its
// owner's name: "BubbleView::Factory".
template <class T>
constexpr std::string_view TypeName()
{
    auto text = FullTypeName<T>();
    auto start = text.starts_with("(anonymous") ? text.find("::") + 2 : 0;
    // Namespaces are written in small letters, classes aren't.
    while (text[start] >= 'a' && text[start] <= 'z')
    {
        auto end = text.find_first_of(":<", start);
        if (end == text.npos || text[end] == '<')
            break;
        start = end + 2;
        if (text.substr(start).starts_with("(anonymous"))
            start = text.find("::", start) + 2;
    }
    return text.substr(start);
}

// Of an object behind an interface: ClassName(typeid(*rule)).
std::string ClassName(const std::type_info& type);
}
