// What the game's reports cost: one event, from the feature to the line in the log, and the services that watch the
// player, in a frame in which nothing happens.
#include "analytics/activity/input_tracker.h"
#include "analytics/activity/user_activity_tracker.h"
#include "analytics/sessions/session_service.h"
#include "analytics/sessions/sessions_analytics_service.h"
#include "engine/base/assets.h"
#include "engine/base/log.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "program/program.h"
#include "startup/init/init_model.h"
#include "tests/engine/temporary_folder.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

using namespace velmora;

namespace
{
// Of a typical time: others were disturbed by the rest of the machine.
void Measure(const char* name, const std::function<void()>& work)
{
    // Each run is timed by itself and the times are sorted: place 1000 is the median, and place
    // 1980 has just 19 slower runs behind it. The clock is read before push_back stores the value,
    // so the vector's growth isn't counted in that run.
    constexpr int Times = 2000;
    std::vector<double> took;
    for (int i = 0; i < Times; i++)
    {
        auto start = std::chrono::steady_clock::now();
        work();
        took.push_back(std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count());
    }
    std::ranges::sort(took);
    fmt::print("{:<40} {:7.1f} us, {:7.1f} at worst in a hundred\n", name, took[Times / 2], took[Times * 99 / 100]);
}
}

int main()
{
    SetAssetsFolder(VELMORA_ASSETS);
    TemporaryFolder folder;
    Options options;
    options.data = folder.Path();
    // The agreement has to be saved before the game is made, which gets the same folder. The
    // temporary is gone at the end of the line.
    SavedValues(options.data / "saved.db").Set(InitModel::TermsAndConditionsAgreedPlayerPrefsKey, 1);
    options.level = 12;
    Game game(options);
    while (SceneManager::ActiveName() != "Level")
        FrameLoop::Step();
    FrameLoop::Play(5);

    // Measure would hide these frames among thousands, so they are timed singly. The clock starts
    // after LogError, so what counts is the frame that follows and not the call itself.
    for (const char* name : {"the frame after the first error", "the frame after the second"})
    {
        LogError("Something broke");
        auto start = std::chrono::steady_clock::now();
        FrameLoop::Step();
        std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
        fmt::print("{:<40} {:7.1f} ms\n", name, taken.count());
    }

    // Taken once the level is the newest scene. The references are used until the end of main, so
    // that scene has to stay loaded.
    auto& container = *Scene::Newest().GetContainer();
    auto& analytics = container.Resolve<ISendAnalyticsController>();
    Measure("a whole frame", [] { FrameLoop::Step(); });
    // The controller was resolved beforehand, so this is the event alone. The services below are
    // resolved anew in each run, and their time includes that lookup.
    Measure("an event", [&] { analytics.TrackEvent(AnalyticsEvent::FiringBubble); });
    Measure("the services that watch, in a frame",
            [&]
            {
                container.Resolve<SessionService>().Tick();
                container.Resolve<SessionsAnalyticsService>().Tick();
                container.Resolve<InputTracker>().Tick();
                container.Resolve<UserActivityTracker>().Tick();
            });
}
