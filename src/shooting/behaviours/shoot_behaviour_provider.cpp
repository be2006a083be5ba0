#include "shooting/behaviours/shoot_behaviour_provider.h"

#include "engine/base/type_name.h"

#include <fmt/ranges.h>

namespace velmora
{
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
        names.push_back(ClassName(typeid(*behaviour)));
    throw std::logic_error(fmt::format("Should be only one, but few IShootBehaviour implementation found, "
                                       "gridItemType=\"{}\", shootBehaviours={}",
                                       EnumName(gridItemType), fmt::join(names, ",")));
}
}
