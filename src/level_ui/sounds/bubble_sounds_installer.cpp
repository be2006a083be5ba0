/*
 * Binds the parts that make the bubbles heard. The common controller is bound by its lifecycle
 * interfaces, the colour source by the interface through which it is asked what it supports.
 */
#include "level_ui/sounds/bubble_sounds_installer.h"

#include "level_ui/sounds/bubble_pop_sound_events_proxy.h"
#include "ui/sounds/common_ui_sound_controller.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, BubbleSoundsInstaller> Registered;
}

void BubbleSoundsInstaller::InstallBindings(Container& container)
{
    container.Bind<CommonUISoundController>().As<IInitializable, IDisposable>();
    container.Bind<BubblePopSoundEventsProxy>();
    container.Bind<RegularColorGridItemPopSoundSource>().As<IGridItemPopSoundSource>();
}
}
