/*
 * Runs the frame calls of working components and carries out postponed endings. Add gives a
 * component a slot in Working and notes its index in _place; Remove only blanks that slot, since a
 * step may be walking the list. RunUpdates closes the gaps, calls Start on newcomers and then
 * Update on all that have one. All of this state is shared by every scene and has no lock.
 */
#include "engine/scene/object_loop.h"

#include "engine/scene/component_type.h"
#include "engine/scene/scene_object.h"

#include <deque>

namespace engine
{
namespace
{
struct Worker
{
    Component* component;
    std::array<bool, 3> takesPart; // as its type knows, so that the frame needn't look at those who have nothing to do
};
// In the order in which they began to work; those that stopped leave a gap until the next frame.
std::vector<Worker> Working;
bool HasGaps = false;
std::deque<Component*> Unstarted;
std::vector<std::shared_ptr<SceneObject>> EndingObjects;
std::vector<std::shared_ptr<Component>> EndingComponents;
}

void ObjectLoop::Add(Component& component)
{
    component._place = Working.size();
    Working.push_back({&component, component._type->takesPart});
    if (!component._started)
        Unstarted.push_back(&component);
}

void ObjectLoop::Remove(Component& component)
{
    Working[component._place].component = nullptr;
    HasGaps = true;
    // One that stops before its first frame gets no Start until it is added again.
    std::erase(Unstarted, &component);
}

void ObjectLoop::RunAll(Step step)
{
    static constexpr void (Component::* Steps[])() = {&Component::FixedUpdate, &Component::Update,
                                                      &Component::LateUpdate};
    // The end is fixed beforehand, so workers added during a step wait for a later one. Indices
    // and a copied entry stay valid when Add makes the vector grow.
    for (std::size_t i = 0, end = Working.size(); i < end; i++)
        if (auto [component, takesPart] = Working[i]; component && takesPart[step] && component->_started)
            SceneObject::Guard(*component, Steps[step]);
}

void ObjectLoop::RunFixedUpdates()
{
    RunAll(FixedUpdate);
}

void ObjectLoop::CloseGaps()
{
    std::size_t kept = 0;
    for (Worker& worker : Working)
        if (worker.component)
        {
            // With slots A, gap, B, the last moves from 2 to 1, and its _place must follow or
            // Remove would blank another's slot.
            worker.component->_place = kept;
            Working[kept++] = worker;
        }
    Working.resize(kept);
}

void ObjectLoop::RunUpdates()
{
    if (std::exchange(HasGaps, false))
        CloseGaps();
    // A Start may wake further components; they join the queue and still get Start and Update in
    // this frame.
    while (!Unstarted.empty())
    {
        Component& component = *Unstarted.front();
        Unstarted.pop_front();
        component._started = true;
        SceneObject::Guard(component, &Component::Start);
    }
    RunAll(Update);
}

void ObjectLoop::RunLateUpdates()
{
    RunAll(LateUpdate);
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
        // The batch is taken out first, so whatever ends meanwhile lands in the emptied list and
        // gets the next round. It also keeps each component alive while its object drops it.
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
