#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/records/levels_model.h"

namespace velmora
{
namespace
{
// Reads the level's file. It comes first: the others look at the level while they install.
class BubbleLevelVoInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& record = container.Resolve<LevelsModel>();
        auto level =
            container.Resolve<BubbleLevelVoFactory>().ParseLevel(record.LevelJsonData, record.LevelConfigFilePath);
        container.BindInstance(std::move(level)).As<BubbleLevelVo, IBubbleLevelVo>();
    }
};
const RegisterNamed<IInstaller, BubbleLevelVoInstaller> BubbleLevelVoInstallerRegistered;
}
}
