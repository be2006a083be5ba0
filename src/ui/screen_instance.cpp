#include "ui/screen_instance.h"

#include "engine/scene/scene_manager.h"
#include "engine/tasks/waits.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
bool IsOfEndedScene(const void* presenter)
{
    auto life = FindLife(presenter);
    auto home = life ? life->home.lock() : nullptr;
    return home && home->ended;
}
}

ScreenInstance::ScreenInstance(UIFrame& frame, const ViewType& viewType)
    : _uiFrame(frame)
    , _viewType(viewType)
{
}

bool ScreenInstance::IsLoadingOrLoaded() const
{
    auto& load = _asyncOperationHandle;
    return load.IsValid() && (!load.IsSuccessful() || load.Result());
}

Task<Ref<ScreenController>> ScreenInstance::LoadAsync(std::string id, LoadEvents events,
                                                      std::function<Task<>(ScreenLoad load)> wait)
{
    Tell(id, events.begun);
    auto load = _asyncOperationHandle = InstantiateAsync(id);
    ScreenController* screen = nullptr;
    try
    {
        co_await wait(load);
        // What was asked for in a scene doesn't open in the next one. It isn't in the frame yet, where it would be seen
        // at its own size.
        if (SceneManager::IsChanging())
        {
            if (load.IsSuccessful() && load.Result())
                load.Result()->SetActive(false);
            co_await WaitUntil([] { return !SceneManager::IsChanging(); });
        }
        // Or it was asked for anew meanwhile.
        if (IsOfEndedScene(this) || _asyncOperationHandle != load)
            throw OperationCancelled();
        // It went with the old scene. Who belongs to none still wants it: a missing network has to be told.
        if (load.IsSuccessful() && !load.Result())
        {
            load = _asyncOperationHandle = InstantiateAsync(id);
            co_await wait(load);
        }
        screen = _viewType.on(*co_await load.Done());
        if (!screen)
            throw std::runtime_error(fmt::format("The template \"{}\" is no {}", id, _viewType.name));
    }
    catch (...)
    {
        load.Release();
        Tell(id, events.failed);
        throw;
    }
    Tell(id, events.succeeded);
    screen->Object().SetActive(false);
    co_return screen;
}

ScreenController& ScreenInstance::Find(const std::string& id) const
{
    auto* screen = _uiFrame->FindScreen(id);
    auto* view = screen ? _viewType.on(screen->Object()) : nullptr;
    if (!view)
        throw std::runtime_error(fmt::format("There is no {} \"{}\" to open", _viewType.name, id));
    return *view;
}

Disposable ScreenInstance::TakeAway()
{
    if (!_asyncOperationHandle.IsSuccessful())
        return {};
    auto load = std::exchange(_asyncOperationHandle, {});
    if (auto* screen = load.Result() ? load.Result()->Get<ScreenController>() : nullptr)
        _uiFrame->UnregisterScreen(screen->ScreenId(), *screen);
    return Disposable([load] { load.Release(); });
}
}
