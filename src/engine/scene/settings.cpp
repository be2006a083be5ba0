/*
 * Reads a settings document, or gives nothing when the asset has no text, and refuses links to
 * scene objects by throwing.
 */
#include "engine/scene/settings.h"

namespace engine::detail
{
std::optional<Json> ReadSettings(const std::string& path)
{
    auto file = "settings/" + path + ".json";
    auto text = ReadAsset(file);
    return text ? std::optional(Json::Parse(*text, "assets/" + file)) : std::nullopt;
}

void NoReferences::Link(std::string path, std::function<void(SceneObject&)>)
{
    throw JsonError("settings can't refer to the object \"" + path + "\"");
}
}
