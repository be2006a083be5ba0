#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "round/sounds/activate_action_sound_event_proxy.h"
#include "round/sounds/background_music_controller.h"
#include "round/sounds/bubble_fall_sound_event_proxy.h"
#include "round/sounds/bubble_pop_sound_events_proxy.h"
#include "round/sounds/bubble_shooter_controller_sound_event_proxy.h"
#include "round/sounds/change_grid_item_type_sound_event_proxy.h"
#include "round/sounds/collectable_sound_events_proxy.h"
#include "round/sounds/flying_item_sound_events_proxies.h"
#include "round/sounds/level_ui_sound_controller.h"
#include "ui/sounds/common_ui_sound_controller.h"

namespace velmora
{
namespace
{
// Lets a level be heard.
class BubbleSoundsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.BindInstance(FindSettings<BubbleLevelSoundConfig>("level/sounds"));
        if (container.Resolve<LevelsModel>().LevelType != LevelType::Tournaments)
            container.Bind<BackgroundMusicController>();
        container.Bind<LevelUISoundController>();
        container.Bind<CommonUISoundController>();
        container.Bind<BubbleShooterControllerSoundEventProxy>();
        container.Bind<BubbleFallSoundEventProxy>();
        container.Bind<ChangeGridItemTypeSoundEventProxy>();
        container.Bind<ActivateActionSoundEventProxy>();
        container.Bind<ButterflyBubbleSoundEventsProxy>();
        container.Bind<DiscoBallBubbleSoundEventsProxy>();
        container.BindInstance(FindSettings<CollectableBubblesSoundConfig>("level/collectable_sounds"));
        container.Bind<CollectableSoundEventsProxy>();
        container.Bind<BubblePopSoundEventsProxy>();
        container.Bind<RegularColorGridItemPopSoundSource>().As<IGridItemPopSoundSource>();
        container.Bind<CircleBlastGridItemPopSoundSource>().As<IGridItemPopSoundSource>();
        container.Bind<CandyGridItemPopSoundSource>().As<IGridItemPopSoundSource>();
        container.Bind<CoinGridItemPopSoundSource>().As<IGridItemPopSoundSource>();
    }
};
const RegisterNamed<IInstaller, BubbleSoundsInstaller> BubbleSoundsInstallerRegistered;
}
}
