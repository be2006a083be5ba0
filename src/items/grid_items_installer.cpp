/*
 * Gathers the item kinds that static objects register, and runs their install functions on a
 * container.
 */
#include "items/grid_items_installer.h"

#include "engine/base/log.h"
#include "engine/container/container.h"

#include <map>

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, GridItemsInstaller> GridItemsInstallerRegistered;

auto& Kinds()
{
    // A local static is made at its first use, so registrations from different source files may
    // come in any order.
    static std::map<std::string_view, RegisterItem::Install> kinds;
    return kinds;
}
}

RegisterItem::RegisterItem(std::string_view name, Install install)
{
    if (!Kinds().try_emplace(name, install).second)
        LogError("Two kinds of items are called \"{}\"", name);
}

void GridItemsInstaller::InstallBindings(Container& container)
{
    for (auto& [name, install] : Kinds())
        install(container);
}
}
