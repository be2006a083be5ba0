#include "round/sink/sink_installer.h"

#include "engine/container/container.h"
#include "items/potions/potion_executors.h"
#include "round/sink/level_sink_level_fail_condition.h"
#include "round/sink/water_controller.h"

namespace velmora
{
void SinkInstaller::InstallBindings(Container& container)
{
    container.Bind<WaterModel>().As<IWaterModel>().IfFree();
    container.Bind<WaterPresenter>().As<ILevelInitializable>().AsSelf().Eager();
    container.Bind<WaterController>().As<IWaterController, ILevelInitializable>().AsSelf().Order(-20);
    container.Bind<LevelSinkLevelFailCondition>().As<ILevelFailCondition>();
    container.Bind<SinkPotionPopExecutor>().As<IGridItemPopExecutor>();
}
}
