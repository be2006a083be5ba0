#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// What levels have in which a character is led up, in place of what others have.
class LeadUpLevelTypeInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
    // Without anything to see, for programs that only play and bring presenters of their own.
    static void InstallCore(Container& container);

private:
    static void InstallUI(Container& container);
};
}
