#include "shooting/behaviours/shoot_behaviour_provider.h"

#include <fmt/ranges.h>

#include <cxxabi.h>

#include <cstdlib>
#include <memory>
#include <typeinfo>

namespace velmora
{
namespace
{
std::string ClassName(const IShootBehaviour& behaviour)
{
    std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(behaviour).name(), nullptr, nullptr, nullptr), std::free);
    std::string_view text = name.get();
    return std::string(text.substr(text.rfind(':') + 1));
}
}

IShootBehaviour& ShootBehaviourProvider::GetProvider(GridItemType gridItemType) const
{
    std::vector<IShootBehaviour*> own;
    for (auto* behaviour : _behaviours)
        if (behaviour != &_default && behaviour->IsBehaviourFor(gridItemType))
            own.push_back(behaviour);
    if (own.empty())
        return _default;
    if (own.size() == 1)
        return *own[0];

    std::vector<std::string> names;
    for (auto* behaviour : own)
        names.push_back(ClassName(*behaviour));
    throw std::logic_error(fmt::format("Should be only one, but few IShootBehaviour implementation found, "
                                       "gridItemType=\"{}\", shootBehaviours={}",
                                       EnumName(gridItemType), fmt::join(names, ",")));
}
}
