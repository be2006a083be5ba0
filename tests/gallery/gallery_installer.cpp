#include "engine/scene/component_type.h"
#include "engine/scene/scene_manager.h"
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
        container.Resolve<SignalBus>().Declare<PulseSignal>();
        container.Bind<Pulse>();
    }
};
const RegisterComponent<GalleryInstaller> Registered;
}
}
