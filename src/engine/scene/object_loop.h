#pragma once

#include <memory>
#include <vector>

namespace engine
{
class Component;
class SceneObject;

// What the frame does with scene objects. The loop calls these in this order.
class ObjectLoop
{
public:
    static void RunFixedUpdates();
    static void RunUpdates(); // first Start for those whose first frame this is
    static void RunLateUpdates();
    static void DestroyPending();

private:
    friend class SceneObject;
    friend class Component;
    friend class Scene;
    enum Step
    {
        FixedUpdate,
        Update,
        LateUpdate
    };
    static void RunAll(Step step);
    static void CloseGaps();
    static void Add(Component& component);
    static void Remove(Component& component);
    static void DestroyLater(std::shared_ptr<SceneObject> object);
    static void DestroyLater(std::shared_ptr<Component> component);
};
}
