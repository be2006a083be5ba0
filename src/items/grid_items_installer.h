#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

#include <string_view>

namespace velmora
{
// What one kind of item brings into a level beside its look: who pops it, who watches it, what it alone does. Each
// kind has a folder here, where it says so itself:
//
//     void InstallEgg(Container& container)
//     {
//         container.Bind<EggGridItemPopExecutor>().As<IGridItemPopExecutor>();
//     }
//     const RegisterItem EggRegistered("egg", InstallEgg);
//
// What only levels need that begin with such an item asks BubbleLevelInitialGridItems::Has.
class RegisterItem
{
public:
    using Install = void (*)(Container& container);
    // Kinds are installed by their names in order.
    RegisterItem(std::string_view name, Install install);
};

// Installs every kind of item.
class GridItemsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
