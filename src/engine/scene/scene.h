#pragma once

#include "engine/scene/scene_object.h"

#include <memory>
#include <string>
#include <vector>

namespace engine
{
class Container;

// The objects that come and go together, with the container that gives their components what they need. Between
// loading and running, a scene stands there asleep: nothing in it is shown, injected or awake.
class Scene
{
public:
    explicit Scene(std::string name);
    Scene(const Scene&) = delete;
    ~Scene();

    // The one that began to run last; objects made without a place go there.
    static Scene& Newest();
    static const std::vector<Scene*>& All();

    const std::string& Name() const { return _name; }
    std::vector<SceneObject*> Roots() const;
    SceneObject* Find(std::string_view path) const;
    template <class T>
    T* FindFirst(bool withHidden = false) const
    {
        for (auto& root : _roots)
            if (T* found = root->GetInChildren<T>(withHidden))
                return found;
        return nullptr;
    }

    bool IsRunning() const { return _running; }
    // Injects every component, then wakes what is active. Without a container components get nothing injected.
    void Run(Container* container = nullptr);
    Container* GetContainer() const { return _container; }
    // Destroys everything in it, now.
    void Clear();

private:
    friend class ObjectBuilder;
    friend class SceneObject;
    void Inject(Component& component);

    std::string _name;
    std::vector<std::shared_ptr<SceneObject>> _roots;
    Container* _container = nullptr;
    bool _running = false;
};
}
