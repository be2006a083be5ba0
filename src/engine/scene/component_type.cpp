/*
 * Keeps the one map from names to component types, which Register fills and ByName searches.
 */
#include "engine/scene/component_type.h"

#include <map>

namespace engine
{
namespace
{
auto& Types()
{
    // Made on first use, so registrations that run before main find it ready.
    static std::map<std::string, const ComponentType*, std::less<>> types;
    return types;
}
}

const ComponentType& ComponentType::ByName(std::string_view name)
{
    auto at = Types().find(name);
    if (at == Types().end())
        throw std::runtime_error("There is no component \"" + std::string(name) + "\"");
    return *at->second;
}

void ComponentType::Register(ComponentType& type)
{
    type.number = Types().size();
    if (!Types().emplace(type.name, &type).second)
        throw std::logic_error("Two components are named \"" + type.name + "\"");
}
}
