/*
 * Checks which sound signals a popping bubble sets off. The fixture binds the pop controller, the
 * proxy and three sound sources in a container of its own, and writes down as text each sound
 * signal it hears. A test gives its one bubble view a type, reports it as popping and compares the
 * text gathered since the pop before.
 */
#include "engine/scene/scene.h"
#include "engine/tasks/time.h"
#include "foundation/sound/sound_signals.h"
#include "grid/views/bubble_view.h"
#include "round/sounds/bubble_pop_sound_events_proxy.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
class PopSounds : public testing::Test
{
protected:
    PopSounds()
    {
        SignalBus::Install(*container);
        container->Bind<IBubblePopController>();
        container->Bind<BubblePopSoundEventsProxy>();
        container->Bind<RegularColorGridItemPopSoundSource>().As<IGridItemPopSoundSource>();
        container->Bind<CandyGridItemPopSoundSource>().As<IGridItemPopSoundSource>();
        container->Bind<CoinGridItemPopSoundSource>().As<IGridItemPopSoundSource>();
        auto& signals = container->Resolve<SignalBus>();
        // The signal is declared before the subscription, and both come before Run, so that what
        // is sent from then on is heard.
        signals.Declare<SoundTriggeredSignal>();
        _listening = signals.Subscribe<SoundTriggeredSignal>(
            [&](const SoundTriggeredSignal& signal)
            {
                auto& sound = signal.SoundPayload;
                // The trailing comma lets several signals join in the order they came. A signal
                // without a channel shows as two spaces, as in "StopSound coin_pop  1".
                _heard += fmt::format("{} {} {} {}, ", signal.Event, sound.SoundName, sound.ChannelName, sound.Volume);
            });
        container->Run();
        scene.Run();
    }
    ~PopSounds() override { container->Dispose(); }

    std::string Pop(GridItemType type)
    {
        view.ChangeGridItemType(type);
        container->Resolve<IBubblePopController>().BubblePopping(view);
        // Returns the text and empties it in one step, so each pop is compared with its own sounds
        // alone.
        return std::exchange(_heard, {});
    }

    std::shared_ptr<Container> container = Container::Create("Level");
    Scene scene{"Level"};
    // Stands after the scene, because the bubble is created in it while the members are
    // initialised.
    BubbleView& view = SceneObject::Create("Bubble", scene).Add<BubbleView>();

private:
    std::string _heard;
    Disposable _listening;
};

TEST_F(PopSounds, AreThoseOfTheKind)
{
    for (auto [type, sound] : std::initializer_list<std::pair<GridItemType, const char*>>{
             {GridItemType::Yellow, "PlaySound bubble_pop_1 Bubble 1, "},
             {GridItemType::Pink, "PlaySound bubble_pop_2 Bubble 1, "},
             {GridItemType::BlueRed, "PlaySound bubble_pop_1 Bubble 1, "},
             {GridItemType::BlueGreen, "PlaySound bubble_pop_2 Bubble 1, "},
             {GridItemType::Otter, "PlaySound candy_pop Bubble 0.5, "},
             {GridItemType::Rock, ""}})
        EXPECT_EQ(Pop(type), sound) << EnumName(type);
}

TEST_F(PopSounds, CoinsThatPopTogetherAreHeardAsOne)
{
    const char* anew = "StopSound coin_pop  1, PlaySound coin_pop Bubble 0.5, ";
    EXPECT_EQ(Pop(GridItemType::Coin), anew);
    // No frame runs in this loop, so Time::Now stands still and nine more coins stay silent. Once
    // it is 0.06 seconds later, a coin stops the old sound and starts it again.
    for (int i = 0; i < 9; i++)
        EXPECT_EQ(Pop(GridItemType::Coin), "");
    Time::Now += 0.06;
    EXPECT_EQ(Pop(GridItemType::Coin), anew);
}
}
}
