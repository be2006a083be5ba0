#pragma once

#include "engine/container/container.h"
#include "foundation/logging/dravo_logger.h"

namespace velmora
{
// Brings what an older game has saved into the form that this one reads, once. Bind one As<IMigration>(), and it runs
// before any service reads the saved state.
class IMigration
{
public:
    virtual ~IMigration() = default;
    virtual bool IsMigrated() const = 0;
    virtual void Migrate() = 0;
};

class MigrationsController : public IInitializable
{
public:
    explicit MigrationsController(All<IMigration> migrations)
        : _migrations(std::move(migrations))
    {
    }
    void Initialize() override;

private:
    All<IMigration> _migrations;
    DravoLoggerOf<MigrationsController> _logger;
};
}
