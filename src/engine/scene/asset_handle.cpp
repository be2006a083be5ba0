#include "engine/scene/asset_handle.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"

#include <fmt/format.h>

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

Task<Sprite> FindSprite(std::string name, CancellationToken token)
{
    co_await NextFrame(token);
    if (!Sprite::Exists(name))
        throw std::runtime_error(fmt::format("There is no sprite \"{}\"", name));
    co_return Sprite(name);
}
}

AssetHandle<Ref<SceneObject>> InstantiateAsync(std::string templateName, SceneObject* parent)
{
    CancellationSource source;
    auto task = MakeInstance(std::move(templateName), parent ? std::optional<Ref<SceneObject>>(parent) : std::nullopt,
                             source.Token());
    return {std::move(task), std::move(source)};
}

AssetHandle<Sprite> LoadSpriteAsync(std::string name)
{
    CancellationSource source;
    auto task = FindSprite(std::move(name), source.Token());
    return {std::move(task), std::move(source)};
}

const AssetHandle<Sprite>& SpriteReference::LoadAsync() const
{
    if (!_handle->IsValid())
        *_handle = LoadSpriteAsync(_name);
    return *_handle;
}
}
