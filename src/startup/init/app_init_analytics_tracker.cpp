#include "startup/init/app_init_analytics_tracker.h"

namespace velmora
{
void AppInitAnalyticsTracker::Initialize()
{
    _appInitCommand.AppInitStarted.Add(this, &AppInitAnalyticsTracker::OnAppInitStarted);
    _appInitCommand.AppInitFinished.Add(this, &AppInitAnalyticsTracker::OnAppInitFinished);
}

void AppInitAnalyticsTracker::OnAppInitStarted()
{
    _logger.Info("AppInitStarted, appVersion=\"{}\", environment=\"{}\"", _appVersion.AppVersion().ToString(),
                 _environments.ActiveEnvironment().Name);
    _analytics.TrackEvent(AnalyticsEvent::Init);
    _serverLog.SendClientLog("System info", AnalyticsEventParametersBuilder()
                                                .SetGraphicsDeviceName()
                                                .SetOperatingSystem()
                                                .SetProcessorType()
                                                .SetMaxTextureSize()
                                                .SetGraphicsMemorySize()
                                                .SetSystemMemorySize()
                                                .SetGraphicsShaderLevel()
                                                .SetProcessorCount()
                                                .SetSupportsShadows()
                                                .SetResolution()
                                                .SetDpi()
                                                .SetMaxSDKScreenDensity());
    _serverLog.SendClientLog("Supported texture formats", AnalyticsEventParametersBuilder()
                                                              .SetIs_ASTC_12x12()
                                                              .SetIs_ETC2_RGBA8()
                                                              .SetIs_ETC2_RGBA1()
                                                              .SetIs_ETC2_RGBA8Crunched()
                                                              .SetIs_ETC_RGB4()
                                                              .SetIs_ETC_RGB4Crunched());
}

void AppInitAnalyticsTracker::OnAppInitFinished()
{
    _analytics.TrackEvent(AnalyticsEvent::AppInitFinished);
}
}
