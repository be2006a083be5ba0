#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Brings into a level those who watch it. It comes before the grid's items, since some do more beside a character, and
// after the rules, which say what can spread.
class LevelCharactersInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
    // What they do to the grid, for programs that only play.
    static void InstallCore(Container& container);
};
}
