#include "foundation/platform/app_life_cycle_notifier.h"

#include "engine/loop/application.h"

namespace velmora
{
void AppLifeCycleNotifier::Initialize()
{
    Application::FocusChanged.Add(this, &AppLifeCycleNotifier::OnFocusChanged);
    Application::PauseChanged.Add(this, &AppLifeCycleNotifier::OnPauseChanged);
    Application::Quitting.Add(this, &AppLifeCycleNotifier::OnQuitting);
}

bool AppLifeCycleNotifier::HasFocus() const
{
    return Application::HasFocus();
}

void AppLifeCycleNotifier::OnFocusChanged(bool hasFocus)
{
    _logger.Trace("Received {}, {}=\"{}\"", "OnApplicationFocus", "hasFocus", hasFocus ? "True" : "False");
    ApplicationFocusChanged(hasFocus);
}

void AppLifeCycleNotifier::OnPauseChanged(bool isPaused)
{
    _logger.Trace("Received {}, {}=\"{}\"", "OnApplicationPause", "pauseStatus", isPaused ? "True" : "False");
    _isPaused = isPaused;
    ApplicationPauseStateChanged(isPaused);
}

void AppLifeCycleNotifier::OnQuitting()
{
    _logger.Trace("Received {}", "OnApplicationQuit");
    _isAppQuitRequested = true;
    ApplicationQuitting();
}
}
