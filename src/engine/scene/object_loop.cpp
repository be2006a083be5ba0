#include "engine/scene/object_loop.h"

#include "engine/scene/scene_object.h"

#include <deque>

namespace engine
{
namespace
{
// In the order in which they began to work; those that stopped leave a gap until the next frame.
std::vector<Component*> Working;
std::deque<Component*> Unstarted;
std::vector<std::shared_ptr<SceneObject>> EndingObjects;
std::vector<std::shared_ptr<Component>> EndingComponents;
}

void ObjectLoop::Add(Component& component)
{
    component._place = Working.size();
    Working.push_back(&component);
    if (!component._started)
        Unstarted.push_back(&component);
}

void ObjectLoop::Remove(Component& component)
{
    Working[component._place] = nullptr;
    std::erase(Unstarted, &component);
}

void ObjectLoop::RunAll(void (Component::*step)())
{
    for (std::size_t i = 0, end = Working.size(); i < end; i++)
        if (Component* component = Working[i]; component && component->_started)
            SceneObject::Guard(*component, step);
}

void ObjectLoop::RunFixedUpdates()
{
    RunAll(&Component::FixedUpdate);
}

void ObjectLoop::RunUpdates()
{
    std::size_t kept = 0;
    for (Component* component : Working)
        if (component)
            Working[component->_place = kept++] = component;
    Working.resize(kept);

    while (!Unstarted.empty())
    {
        Component& component = *Unstarted.front();
        Unstarted.pop_front();
        component._started = true;
        SceneObject::Guard(component, &Component::Start);
    }
    RunAll(&Component::Update);
}

void ObjectLoop::RunLateUpdates()
{
    RunAll(&Component::LateUpdate);
}

void ObjectLoop::DestroyLater(std::shared_ptr<SceneObject> object)
{
    EndingObjects.push_back(std::move(object));
}

void ObjectLoop::DestroyLater(std::shared_ptr<Component> component)
{
    EndingComponents.push_back(std::move(component));
}

void ObjectLoop::DestroyPending()
{
    // Ending one thing may end others.
    while (!EndingObjects.empty() || !EndingComponents.empty())
    {
        for (auto components = std::exchange(EndingComponents, {}); auto& component : components)
        {
            component->_object->EndComponent(*component);
            std::erase(component->_object->_components, component);
        }
        for (auto objects = std::exchange(EndingObjects, {}); auto& object : objects)
            if (object->_life->alive)
                object->TakeApart();
    }
}
}
