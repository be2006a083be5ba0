#pragma once

#include "engine/base/assets.h"
#include "engine/scene/fields.h"

#include <map>
#include <memory>

namespace engine
{
namespace detail
{
// The document assets/settings/PATH.json; nothing when there is none.
std::optional<Json> ReadSettings(const std::string& path);

struct NoReferences : ReferenceLinker
{
    void Link(std::string path, std::function<void(SceneObject&)> set) override;
};
}

// What designers decide: a record with a Describe, read from assets/settings/PATH.json. Everybody who asks gets the
// same one. Null when there is no such file; one that is wrong is an error that names the file and the field.
template <Described T>
std::shared_ptr<T> FindSettings(const std::string& path)
{
    static std::map<std::filesystem::path, std::weak_ptr<T>> known;
    auto& entry = known[AssetPath("settings/" + path)];
    if (auto settings = entry.lock())
        return settings;
    auto json = detail::ReadSettings(path);
    if (!json)
        return nullptr;
    auto settings = Make<T>();
    detail::NoReferences linker;
    try
    {
        FieldValue(*json, linker).Read(*settings);
    }
    catch (const JsonError& error)
    {
        throw JsonError(error.what(), "assets/settings/" + path + ".json");
    }
    entry = settings;
    return settings;
}

// As a field of a component: the path of its file, or the record itself.
template <Described T>
void ReadField(const FieldValue& value, std::shared_ptr<T>& field)
{
    if (value.Value().IsString())
    {
        auto path = value.Value().As<std::string>();
        field = FindSettings<T>(path);
        if (!field)
            throw JsonError("there are no settings \"" + path + "\"");
    }
    else
    {
        field = Make<T>();
        value.Read(*field);
    }
}
}
