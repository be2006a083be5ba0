#pragma once

#include "engine/scene/scene_manager.h"
#include "level/file/bubble_level_vo.h"

namespace velmora
{
// Brings points into a level: into those that are played for them, or into all.
class ScoreInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
    // Without anything to see, for programs that only play.
    static void InstallCore(Container& container, const BubbleLevelVo& level);

private:
    static void InstallUI(Container& container, const BubbleLevelVo& level);
};
}
