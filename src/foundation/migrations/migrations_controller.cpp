#include "foundation/migrations/migrations_controller.h"

#include "engine/base/type_name.h"
#include "engine/scene/scene_manager.h"

namespace velmora
{
// One that fails is tried again at the next start.
void MigrationsController::Initialize()
{
    for (auto* migration : _migrations)
        try
        {
            if (!migration->IsMigrated())
                migration->Migrate();
        }
        catch (...)
        {
            _logger.Error("Migration failed, migrationName=\"{}\", error=\"{}\"", ClassName(typeid(*migration)),
                          Describe(std::current_exception()));
        }
}

namespace
{
class MigrationsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override { container.Bind<MigrationsController>().Order(-10); }
};
const RegisterNamed<IInstaller, MigrationsInstaller> MigrationsInstallerRegistered;
}
}
