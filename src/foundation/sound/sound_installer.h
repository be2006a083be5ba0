#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// A scene in which sounds are heard.
class SoundInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
