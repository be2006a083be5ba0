#include "tools/hotkeys/hotkeys_controller.h"

#include "engine/input/input.h"
#include "engine/scene/scene.h"
#include "grid/views/bubble_debug_util.h"
#include "shooting/aim/aim_line_debug_util.h"
#include "tools/editor/model/editor_signals.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr Key LockKeys[] = {Key::LeftControl, Key::RightControl, Key::LeftAlt, Key::RightAlt};
}

// The first key that suits is the only one of its frame.
void HotkeysController::Tick()
{
    if (std::ranges::none_of(LockKeys, &Input::IsHeld))
        return;
    if (Input::WentDown(Key::E))
        return Forget(GoAsync([this] { return _sceneLoader.ExecuteAsync(SceneNames::BubbleEditor); }));
    if (Input::WentDown(Key::L))
        return Forget(_lobby.LoadAsync());
    if (Input::WentDown(Key::R))
        return Forget(GoAsync([this] { return _scene.ExecuteAsync(); }));
    if (Input::WentDown(Key::D))
        BubbleDebugUtil::DebugEnabled = !BubbleDebugUtil::DebugEnabled;
    else if (Input::WentDown(Key::A))
        AimLineDebugUtil::DebugEnabled = !AimLineDebugUtil::DebugEnabled;
    else if (Input::WentDown(Key::G) && SceneManager::ActiveName() == SceneNames::Level)
        BubbleDebugUtil::DrawGrid(*Scene::Newest().GetContainer());
    else if (Input::WentDown(Key::S))
        _signals.Fire(SaveEditorLevelSignal());
    else if (Input::WentDown(Key::T))
        _signals.Fire(SaveEditorLevelToDesktopSignal());
}

// Whoever is on the way somewhere arrives there first: a lobby that is left too early is waited for in vain.
Task<> HotkeysController::GoAsync(std::function<Task<>()> go)
{
    co_await _loading.WaitLoadingFinishedAsync({});
    co_await go();
}
}
