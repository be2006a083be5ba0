#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/event.h"
#include "engine/tasks/task.h"
#include "foundation/logging/dravo_logger.h"

namespace services
{
class CloudPlatform;
}

namespace velmora
{
// Starts the cloud platform. Whoever uses one of its services waits for it first.
class IFirebaseInitializer
{
public:
    virtual ~IFirebaseInitializer() = default;

    virtual bool Initialized() const = 0;
    virtual bool IsInitializing() const = 0;
    virtual Task<> InitAsync() = 0;
    // Fails when the platform can't be started, as a request fails. Who asks later may have more luck.
    virtual Task<> WaitInitialisedAsync(CancellationToken token = {}) = 0;

    Event<> InitializationFinished; // well
};

class FirebaseInitializer : public IFirebaseInitializer, public IInitializable
{
public:
    // So long after a failure nobody tries again.
    static constexpr double SecondsBetweenAttempts = 5;

    explicit FirebaseInitializer(services::CloudPlatform& platform)
        : _platform(platform)
    {
    }
    void Initialize() override { Forget(InitAsync()); }
    bool Initialized() const override { return _initialized; }
    bool IsInitializing() const override { return _isInitializing; }
    Task<> InitAsync() override;
    Task<> WaitInitialisedAsync(CancellationToken token) override;

private:
    services::CloudPlatform& _platform;
    bool _initialized = false;
    bool _isInitializing = false;
    double _failedAt = -SecondsBetweenAttempts;
    DravoLoggerOf<FirebaseInitializer> _logger;
};
}
