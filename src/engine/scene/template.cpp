/*
 * Finds templates by name and makes objects from them, or from objects that have a Source.
 * TemplateLibrary turns a file into a Blueprint when it is first asked for and keeps the result.
 * ObjectBuilder::Copy does the making: it builds the tree, sets its fields, attaches it, injects
 * its components where there is a container and wakes it last. When a step after the building
 * throws, what was built is taken apart again.
 */
#include "engine/scene/template.h"

#include "engine/base/assets.h"
#include "engine/scene/object_builder.h"
#include "engine/scene/scene.h"

#include <fmt/format.h>

#include <map>

namespace engine
{
namespace
{
// The templates of the assets folders. Each file is read when it is first needed, and once.
class TemplateLibrary
{
public:
    static TemplateLibrary& Current()
    {
        // One library for each list of assets folders, so switching folders doesn't bring up
        // templates of the others. The map is never deleted and lasts as long as the program.
        static auto& libraries = *new std::map<std::vector<std::filesystem::path>, TemplateLibrary>;
        return libraries[AssetsFolders()];
    }

    std::shared_ptr<const Blueprint> Find(std::string_view name)
    {
        auto at = _templates.find(name);
        // A null entry means that the file is being read. If reading A leads back to a search for
        // A, the entry is still null and the search throws instead of going round forever.
        if (at == _templates.end())
            at = _templates.emplace(name, nullptr).first;
        else if (!at->second)
            throw std::runtime_error(fmt::format("The template \"{}\" contains itself", name));
        try
        {
            if (!at->second)
                at->second = Read(at->first);
        }
        catch (...)
        {
            _templates.erase(at); // the file may be mended while the game runs
            throw;
        }
        return at->second;
    }

private:
    std::shared_ptr<const Blueprint> Read(const std::string& name)
    {
        auto file = FindFile(name);
        auto json = Json::Parse(ReadAsset(file).value(), "assets/" + file);
        return std::make_shared<const Blueprint>(BlueprintReader("assets/" + file).Read(json, name));
    }

    const std::string& FindFile(const std::string& name)
    {
        if (!_files.contains(name))
            ListFiles();
        auto& files = _files[name];
        if (files.empty())
            throw std::runtime_error(fmt::format("There is no template \"{}\"", name));
        // The folder isn't part of a name, so two files called Door.json in different folders
        // clash.
        if (files.size() > 1)
            throw std::runtime_error(
                fmt::format("Two templates are named \"{}\": {} and {}", name, files[0], files[1]));
        return files[0];
    }

    void ListFiles()
    {
        _files.clear();
        for (auto& folder : AssetsFolders())
        {
            // With an error code, a missing folder gives an empty walk instead of an exception.
            std::error_code noFolder;
            for (auto& entry : std::filesystem::recursive_directory_iterator(folder / "templates", noFolder))
                if (entry.path().extension() == ".json")
                    _files[entry.path().stem()].push_back(entry.path().lexically_relative(folder).string());
        }
    }

    std::map<std::string, std::vector<std::string>> _files; // where the templates of a name lie
    std::map<std::string, std::shared_ptr<const Blueprint>, std::less<>> _templates; // null while it is read
};

void InjectAll(SceneObject& root, Container* container, const detail::Wanted* wanted)
{
    auto* arguments = wanted ? wanted->arguments : nullptr;
    if (!container && arguments)
        throw std::logic_error("A scene without a container can't hand over arguments");
    if (!container)
        return;
    // Copy calls this before it refreshes the tree, so hidden objects have to count.
    for (auto* component : root.GetAllInChildren<Component>(true))
    {
        // The arguments go to the first component that matches; after that the pointer is null and
        // the rest get empty ones.
        bool takes = arguments && wanted->is(*component);
        component->Inject(*container, takes ? *std::exchange(arguments, nullptr) : Arguments());
    }
}
}

std::shared_ptr<const Blueprint> FindTemplate(std::string_view name)
{
    return TemplateLibrary::Current().Find(name);
}

SceneObject& ObjectBuilder::Copy(std::string_view name, SceneObject* original, SceneObject* parent,
                                 Container* container, const detail::Wanted* wanted)
{
    if (original && !original->Source)
        throw std::logic_error("\"" + original->Path() + "\" was made by the program and can't be copied");
    Scene& scene = parent ? parent->InScene() : Scene::Newest();
    Outside outside;
    // Paths that lead out of the copied tree are looked up from where the original stands.
    if (original)
        outside = [original](std::string_view path)
        { return original->_parent ? original->_parent->Find(path) : original->_scene->Find(path); };

    ObjectBuilder builder(scene, std::move(outside));
    auto copy = builder.Build(original ? original->Source : FindTemplate(name), nullptr, parent ? parent->_layer : 0);
    try
    {
        if (wanted && std::ranges::none_of(copy->_components, [&](auto& component) { return wanted->is(*component); }))
            throw ContentError(fmt::format("The template \"{}\" has no {}", name, wanted->typeName));
        builder.SetFields();
        if (original)
        {
            // Source holds what the file said; the root's switch and placement are taken from the
            // original as it is now.
            copy->_active = original->_active;
            copy->_position = original->_position;
            copy->_angle = original->_angle;
            copy->_scale = original->_scale;
            copy->_rect = original->_rect ? std::make_unique<RectPlacement>(*original->_rect) : nullptr;
        }
        copy->_name = fmt::format("{}(Clone)", name);
        if (parent)
            parent->Attach(copy);
        else
            scene._roots.push_back(copy);
        if (container || scene.IsRunning())
            InjectAll(*copy, container ? container : scene.GetContainer(), wanted);
    }
    catch (...)
    {
        // Also takes the copy out of its parent or the scene's roots, if it got that far.
        copy->TakeApart();
        throw;
    }
    copy->Refresh();
    return *copy;
}

SceneObject& Instantiate(std::string_view name, SceneObject* parent, Container* container)
{
    return ObjectBuilder::Copy(name, nullptr, parent, container);
}

SceneObject& Instantiate(SceneObject& original, SceneObject* parent, Container* container)
{
    return ObjectBuilder::Copy(original.Name(), &original, parent, container);
}

SceneObject& AnyTemplate::Copy(SceneObject* parent, Container* container, const detail::Wanted* wanted) const
{
    return ObjectBuilder::Copy(_name, _original ? &**_original : nullptr, parent, container, wanted);
}

void ReadField(const FieldValue& value, AnyTemplate& field)
{
    field._name = value.Value().As<std::string>();
    if (!field._name.starts_with('.') && !field._name.starts_with('/'))
        return;
    // The lambda keeps a reference, so the field has to stay at its address until the link is
    // made.
    value.Link(field._name, [&field](SceneObject& target) { field = AnyTemplate(target); });
}
}
