#pragma once

#include "engine/base/log.h"
#include "engine/scene/scene_object.h"
#include "game.h"

namespace velmora
{
// For components that check what a template gave them:
//
//     if (!ComponentExtensions::Check(*this, _count > 0, ComponentExtensions::Field<&Row::_count>(), Severity::Error))
//         return;
struct ComponentExtensions
{
    // The condition itself.
    static bool Check(const Component& component, bool condition, std::string_view name, Severity severity)
    {
        if (!condition)
            WriteLog(severity, fmt::format("Invalid value of {} ({})", name, component.Object().Path()));
        return condition;
    }

    // "_count"
    template <auto Member>
    static constexpr std::string_view Field()
    {
        std::string_view text = __PRETTY_FUNCTION__; // "... [Member = &Row::_count]"
        text = text.substr(text.rfind(':') + 1);
        return text.substr(0, text.find(']'));
    }
};
}
