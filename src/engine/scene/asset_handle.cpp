/*
 * Puts off instantiating a template until the next frame and gives the caller a handle on the
 * pending result.
 */
#include "engine/scene/asset_handle.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"

#include <optional>

namespace engine
{
namespace
{
Task<Ref<SceneObject>> MakeInstance(std::string templateName, std::optional<Ref<SceneObject>> parent,
                                    CancellationToken token)
{
    co_await NextFrame(token);
    co_return Instantiate(templateName, parent ? &**parent : nullptr);
}
}

AssetHandle<Ref<SceneObject>> InstantiateAsync(std::string templateName, SceneObject* parent)
{
    // Its token goes into the task and the source itself into the handle, so Release() can cancel
    // the wait.
    CancellationSource source;
    auto task = MakeInstance(std::move(templateName), parent ? std::optional<Ref<SceneObject>>(parent) : std::nullopt,
                             source.Token());
    return {std::move(task), std::move(source)};
}
}
