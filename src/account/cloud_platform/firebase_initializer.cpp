/*
 * Runs the start of the platform at most once at a time and lets others wait for its outcome.
 * Waiting also triggers the next attempt once the last failure is old enough, so recovery depends
 * on somebody asking.
 */
#include "account/cloud_platform/firebase_initializer.h"

#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "services/cloud_platform.h"

namespace velmora
{
Task<> FirebaseInitializer::InitAsync()
{
    if (_initialized || _isInitializing)
        co_return;
    _isInitializing = true;
    // Resets the flag on failure, too; otherwise every waiter would hang.
    Disposable ended([this] { _isInitializing = false; });
    try
    {
        auto name = co_await _platform.StartAsync();
        _initialized = true;
        _logger.Debug("Firebase successfully init! {}", name);
        Tell("The cloud platform is ready", InitializationFinished);
    }
    catch (const std::exception& error)
    {
        // While there is no network it is tried again and again: that is no news.
        if (std::exchange(_failedAt, Time::RealNow) < 0)
            _logger.Error("InitAsync failed, error={}", error.what());
    }
}

Task<> FirebaseInitializer::WaitInitialisedAsync(CancellationToken token)
{
    // After a failure at 100, a call at 103 throws without an attempt, and one at 105 starts
    // another.
    if (Time::RealNow - _failedAt >= SecondsBetweenAttempts)
        Forget(InitAsync());
    if (_isInitializing)
        co_await WaitUntil([this] { return !_isInitializing; }, std::move(token));
    if (!_initialized)
        throw std::runtime_error("The cloud platform can't be reached");
}
}
