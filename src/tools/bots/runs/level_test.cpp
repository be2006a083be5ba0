#include "tools/bots/runs/level_test.h"

#include "engine/scene/scene.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "engine/tasks/time.h"
#include "level/file/bubble_level_vo_writer.h"
#include "services/ads/ad_screen.h"
#include "tools/bots/patience.h"
#include "ui/windows/base_window.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr int SecondsForLevelFile = 5;
constexpr double SecondsToGetHome = 60; // a big win is celebrated for long
constexpr double SecondsToLookAtWindow = 0.5;
}

Task<> TestedLevelLoader::WaitConfigsDownloaded(int level) const
{
    auto entry = _levels.FindLevelVoById(level);
    if (!entry)
        throw std::runtime_error(fmt::format("Level doesn't exist in repository, levelID=\"{}\"", level));
    return WaitPatiently([this, file = entry->ConfigFilePath]
                         { return _configs.TryGetConfig(file, false).has_value(); }, SecondsForLevelFile,
                         fmt::format("WaitConfigsDownloaded ended by timeout, levelId=\"{}\", timeoutSeconds=\"{}\"",
                                     level, SecondsForLevelFile));
}

Task<> TestedLevelLoader::LoadAsync(int id)
{
    co_await WaitConfigsDownloaded(id);
    auto level = _factory.ParseLevel(_levels.GetConfig(id));
    level.ShotsCount = std::max(level.ShotsCount + _test.ExtraBubbles, 1);
    co_await _loader.LoadAsync(id, WriteLevel(level), level);
}

bool WayHomeFromLevel::IsHome() const
{
    return SceneManager::ActiveName() == SceneNames::Lobby && !_loading.IsLoading();
}

// An advertisement lies over all windows, and can't be closed at first.
void WayHomeFromLevel::PressOn() const
{
    for (auto* scene : Scene::All())
        if (auto* ad = scene->FindFirst<services::AdCard>())
        {
            if (auto* close = ad->Object().GetInChildren<Button>())
                close->Click();
            return;
        }
    auto* window = dynamic_cast<BaseWindow*>(_frame.Windows().CurrentWindow());
    if (!window || !window->IsWindowOpen())
        return;
    if (auto* button = window->CloseButton() ? window->CloseButton() : window->OkButton())
        button->Click();
}

Task<> WayHomeFromLevel::GoAsync(TestRunResult ending)
{
    // No window comes when the bot gave up.
    if (ending == TestRunResult::Exception)
        co_return co_await _lobby.LoadAsync();
    double next = Time::Now + SecondsToLookAtWindow;
    co_await WaitPatiently(
        [this, &next]
        {
            if (!IsHome() && Time::Now >= next)
            {
                next = Time::Now + SecondsToLookAtWindow;
                PressOn();
            }
            return IsHome();
        },
        SecondsToGetHome, "No window leads home from the level");
}

Task<> LevelTest::PlayAsync(int level)
{
    // A game that its scenario has just started anew still reads which features are on.
    co_await _loader.WaitConfigsDownloaded(level);
    co_await _loading.WaitLoadingFinishedAsync({});
    if (_testMode.IsTestMode())
        throw std::runtime_error("Another test is running");
    // Features are unlocked by the player's level.
    _user.SetUserLevel(level);
    _testMode.StartAutomatedTestLevel();
    Disposable ending([this] { _testMode.StopAutomatedTestLevel(); });
    co_await _loader.LoadAsync(level);
    co_await WaitUntil([this] { return !_test.ShouldRunAutoTest(); });
    if (!_test.EndedWith)
        co_return;
    // Who waited for the runs at ten times the speed wants to be home as soon. Nobody wants to crawl there.
    Time::Scale = std::max(_test.Speed, 1.0f);
    Disposable home([] { Time::Scale = 1; });
    co_await _wayHome.GoAsync(*_test.EndedWith);
    if (_test.HasGivenUp)
        throw std::runtime_error(fmt::format("The bot hardly ever wins level {}, and gave up", level));
}
}
