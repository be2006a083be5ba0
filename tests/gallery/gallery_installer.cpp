/*
 * Fills a container with the signal bus, the signals declared on it, and Pulse, which takes the
 * bus in its constructor.
 */
#include "engine/scene/component_type.h"
#include "engine/scene/scene_manager.h"
#include "foundation/sound/sound_signals.h"
#include "tests/gallery/pulse.h"

namespace engine
{
namespace
{
// What the gallery's container provides.
class GalleryInstaller : public Component, public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        SignalBus::Install(container);
        // Resolved here because signals are declared on the bus itself, not on the container.
        auto& signals = container.Resolve<SignalBus>();
        signals.Declare<PulseSignal>();
        signals.Declare<velmora::SoundTriggeredSignal>().MayBeUnheard();
        container.Bind<Pulse>();
    }
};
const RegisterComponent<GalleryInstaller> Registered;
}
}
