#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/event.h"
#include "foundation/logging/dravo_logger.h"

namespace velmora
{
// Tells services that the player turned away from the game, put it away or ends it.
class IAppLifeCycleNotifier
{
public:
    virtual ~IAppLifeCycleNotifier() = default;

    virtual bool HasFocus() const = 0;
    virtual bool IsPaused() const = 0; // the window is put away: no frames come
    virtual bool IsAppQuitRequested() const = 0;

    Event<bool> ApplicationFocusChanged;
    Event<bool> ApplicationPauseStateChanged;
    Event<> ApplicationQuitting;
};

class AppLifeCycleNotifier : public IAppLifeCycleNotifier, public IInitializable
{
public:
    void Initialize() override;
    bool HasFocus() const override;
    bool IsPaused() const override { return _isPaused; }
    bool IsAppQuitRequested() const override { return _isAppQuitRequested; }

private:
    void OnFocusChanged(bool hasFocus);
    void OnPauseChanged(bool isPaused);
    void OnQuitting();

    bool _isPaused = false;
    bool _isAppQuitRequested = false;
    DravoLoggerOf<AppLifeCycleNotifier> _logger;
};
}
