/*
 * Holds a scene's root objects, wakes them and ends them, and keeps a list of all scenes in the
 * order in which they were made. A scene is in that list from its constructor to its destructor,
 * which clears the objects first. Run injects every component before it refreshes any root.
 */
#include "engine/scene/scene.h"

#include "engine/base/log.h"
#include "engine/scene/component_type.h"

#include <algorithm>
#include <stdexcept>

namespace engine
{
namespace
{
std::vector<Scene*> Scenes;
}

Scene::Scene(std::string name)
    : _name(std::move(name))
{
    Scenes.push_back(this);
}

Scene::~Scene()
{
    Clear();
    std::erase(Scenes, this);
}

Scene& Scene::Newest()
{
    if (Scenes.empty())
        throw std::logic_error("There is no scene");
    // Looks from the last made backwards; when none is running, the last made will do.
    auto running = std::ranges::find_if(Scenes.rbegin(), Scenes.rend(), &Scene::IsRunning);
    return running == Scenes.rend() ? *Scenes.back() : **running;
}

const std::vector<Scene*>& Scene::All()
{
    return Scenes;
}

std::vector<SceneObject*> Scene::Roots() const
{
    std::vector<SceneObject*> roots;
    for (auto& root : _roots)
        roots.push_back(root.get());
    return roots;
}

SceneObject* Scene::Find(std::string_view path) const
{
    auto slash = path.find('/');
    // Roots may share a name: if the first "Lamp" has no "Bulb", "Lamp/Bulb" is tried in the next.
    for (auto& root : _roots)
        if (root->Name() == path.substr(0, slash))
            if (SceneObject* found = root->Find(slash == path.npos ? std::string_view{} : path.substr(slash + 1)))
                return found;
    return nullptr;
}

void Scene::Run(Container* container)
{
    _container = container;
    _running = true;
    // A copy, since injected or waking components may add or remove roots.
    auto roots = _roots;
    for (auto& root : roots)
        for (Component* component : root->GetAllInChildren<Component>(true))
            Inject(*component);
    for (auto& root : roots)
        root->Refresh();
}

// One that lacks something stays off, and the scene goes on without it.
void Scene::Inject(Component& component)
{
    if (!_container)
        return;
    try
    {
        component.Inject(*_container, Arguments());
    }
    catch (...)
    {
        LogError("{}", Describe(std::current_exception()));
        component.SetEnabled(false);
    }
}

void Scene::Clear()
{
    // The extra pointer keeps the root alive while TakeApart works on it.
    while (!_roots.empty())
        std::shared_ptr(_roots.back())->TakeApart();
}
}
