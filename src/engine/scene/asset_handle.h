#pragma once

#include "engine/scene/scene_object.h"
#include "engine/tasks/task.h"

#include <memory>
#include <string>

namespace engine
{
// Something that is being loaded, or was: who asked for it holds it until Release(). Copies are the same load.
//
//     auto window = InstantiateAsync("LevelCompletePopup");
//     co_await WaitUntil([=] { return window.IsDone(); }, token);
//     if (window.IsSuccessful()) window.Result()->SetActive(true);
template <class T>
class AssetHandle
{
public:
    AssetHandle() = default;
    AssetHandle(Task<T> task, CancellationSource source)
        : _load(std::make_shared<Load>(std::move(task), std::move(source)))
    {
    }

    // Whether it stands for a load that wasn't released.
    bool IsValid() const { return _load && _load->task; }
    bool IsDone() const { return IsValid() && _load->task.IsDone(); }
    bool IsSuccessful() const { return IsValid() && _load->task.IsSuccessful(); }
    std::string ErrorMessage() const { return _load->task.ErrorMessage(); }
    // Of a load that was successful; the error of one that wasn't is thrown.
    const T& Result() const { return _load->task.Result(); }
    const Task<T>& Done() const { return _load->task; }

    // An instance is destroyed; one that is still on its way never comes.
    void Release() const
    {
        if (!IsValid())
            return;
        auto task = std::exchange(_load->task, {});
        _load->source.Cancel();
        if constexpr (std::is_same_v<T, Ref<SceneObject>>)
            if (task.IsSuccessful() && task.Result())
                task.Result()->Destroy();
    }

    bool operator==(const AssetHandle&) const = default;

private:
    struct Load
    {
        Task<T> task;
        CancellationSource source;
    };
    std::shared_ptr<Load> _load;
};

// A copy of the template, made in the next frame.
AssetHandle<Ref<SceneObject>> InstantiateAsync(std::string templateName, SceneObject* parent = nullptr);
}
