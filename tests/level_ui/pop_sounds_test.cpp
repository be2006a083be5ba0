#include "engine/scene/scene.h"
#include "foundation/sound/sound_signals.h"
#include "grid/views/bubble_view.h"
#include "level_ui/sounds/bubble_pop_sound_events_proxy.h"
#include "level_ui/sounds/bubble_sounds_installer.h"

#include <gmock/gmock.h>

using namespace velmora;

TEST(PopSounds, BubblesSoundByTheirColors)
{
    auto container = Container::Create("Level");
    SignalBus::Install(*container);
    container->Bind<IBubblePopController>();
    BubbleSoundsInstaller().InstallBindings(*container);
    auto& signals = container->Resolve<SignalBus>();
    signals.Declare<SoundTriggeredSignal>();
    std::string heard;
    auto listening = signals.Subscribe<SoundTriggeredSignal>(
        [&](const SoundTriggeredSignal& signal)
        { heard += signal.SoundPayload.SoundName + " on " + signal.SoundPayload.ChannelName; });
    container->Run();

    Scene scene("Level");
    scene.Run();
    auto& view = SceneObject::Create("Bubble", scene).Add<BubbleView>();
    for (auto [type, sound] : std::initializer_list<std::pair<GridItemType, const char*>>{
             {GridItemType::Yellow, "bubble_pop_1 on Bubble"},
             {GridItemType::Pink, "bubble_pop_2 on Bubble"},
             {GridItemType::BlueRed, "bubble_pop_1 on Bubble"},
             {GridItemType::BlueGreen, "bubble_pop_2 on Bubble"},
             {GridItemType::Rock, ""}})
    {
        heard.clear();
        view.ChangeGridItemType(type);
        container->Resolve<IBubblePopController>().BubblePopping(view);
        EXPECT_EQ(heard, sound) << EnumName(type);
    }
    container->Dispose();
}
