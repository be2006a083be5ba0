#pragma once

#include "engine/base/math.h"
#include "engine/base/type_name.h"
#include "engine/scene/component.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine
{
struct Blueprint;
class Scene;
struct ComponentType;
namespace detail
{
// Set where the class is registered, in its .cpp file.
template <class T>
inline const ComponentType* TypeSlot = nullptr;
}

// How a rectangle lies in its parent's: between two anchors (parts of the parent's size from its lower left
// corner), its pivot at `position` from where the anchors put it, `size` larger than the room between them.
struct RectPlacement
{
    Vec2 anchorMin{0.5f, 0.5f};
    Vec2 anchorMax{0.5f, 0.5f};
    Vec2 pivot{0.5f, 0.5f};
    Vec2 position;
    Vec2 size{100, 100};
    bool operator==(const RectPlacement&) const = default;
};

// A thing in a scene: a name, a place, parts that do something (components) and things below it. What is destroyed
// stays in place until the end of the frame. Keep Ref<SceneObject>, not pointers.
class SceneObject
{
public:
    // In the newest scene when there is no parent. Begins active.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    static SceneObject& Create(std::string name, Scene& scene);
    SceneObject(const SceneObject&) = delete;
    ~SceneObject();

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    // What casts and cameras tell objects apart by.
    int Layer() const { return _layer; }
    void SetLayer(int layer) { _layer = layer; }
    const std::string& Tag() const { return _tag; }
    void SetTag(std::string tag) { _tag = std::move(tag); }

    Scene& InScene() const { return *_scene; }
    CancellationToken Token() const { return _source.Token(); }
    // At the end of the frame, with everything below it. A second call changes nothing.
    void Destroy();
    bool IsBeingDestroyed() const { return _destroying; }

    // ---- Hierarchy
    SceneObject* Parent() const { return _parent; }
    void SetParent(SceneObject* parent, bool keepWorldPlacement = true);
    int ChildCount() const { return static_cast<int>(_children.size()); }
    SceneObject& Child(int index) const { return *_children.at(index); }
    // A copy: safe to change the hierarchy while walking it.
    std::vector<SceneObject*> Children() const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();
    bool IsChildOf(const SceneObject& other) const; // an object counts as its own child
    // "Panel/Title"; "" is this object, ".." the parent. Hidden ones count too.
    SceneObject* Find(std::string_view path) const;

    // ---- Shown and working
    bool IsActiveSelf() const { return _active; }
    bool IsActive() const { return _activeInTree; }
    void SetActive(bool active);

    // ---- Components
    template <class T>
    T& Add()
    {
        if (!detail::TypeSlot<T>)
            throw std::logic_error(std::string(TypeName<T>()) + " isn't registered as a component");
        return static_cast<T&>(Add(*detail::TypeSlot<T>));
    }
    Component& Add(const ComponentType& type);
    const std::vector<std::shared_ptr<Component>>& Components() const { return _components; }

    // By class or by interface: the first on this object.
    template <class T>
    T* Get() const
    {
        for (auto& component : _components)
            if (T* found = component->As<T>())
                return found;
        return nullptr;
    }
    template <class T>
    T& Require() const
    {
        if (T* found = Get<T>())
            return *found;
        throw std::runtime_error("\"" + Path() + "\" lacks a component it needs");
    }
    // This object first, then depth first below it. Hidden objects only when asked for.
    template <class T>
    T* GetInChildren(bool withHidden = false) const
    {
        if (!withHidden && !_activeInTree)
            return nullptr;
        if (T* found = Get<T>())
            return found;
        for (auto& child : _children)
            if (T* found = child->GetInChildren<T>(withHidden))
                return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllInChildren(bool withHidden = false) const
    {
        std::vector<T*> found;
        Collect(found, withHidden);
        return found;
    }
    // This object first, then upwards.
    template <class T>
    T* GetInParents() const
    {
        for (const SceneObject* at = this; at; at = at->_parent)
            if (T* found = at->Get<T>())
                return found;
        return nullptr;
    }

    // ---- Place. Angles are read back within 0 to 360.
    Vec2 LocalPosition() const;
    void SetLocalPosition(Vec2 position);
    float LocalAngle() const { return _angle; }
    void SetLocalAngle(float degrees);
    Vec2 LocalScale() const { return _scale; }
    void SetLocalScale(Vec2 scale);
    void SetLocalScale(float scale) { SetLocalScale({scale, scale}); }
    Vec2 Position() const;
    void SetPosition(Vec2 position);
    float Angle() const;
    void SetAngle(float degrees);
    Vec2 WorldScale() const;
    // From this object's space to the world's.
    const Matrix& World() const;
    Vec2 ToWorld(Vec2 local) const { return World().Point(local); }
    Vec2 ToLocal(Vec2 world) const { return World().Inverse().Point(world); }

    // ---- Rectangle, for widgets
    bool HasRect() const { return static_cast<bool>(_rect); }
    const RectPlacement& Placement() const;
    void SetPlacement(const RectPlacement& placement);
    Vec2 AnchoredPosition() const { return Placement().position; }
    void SetAnchoredPosition(Vec2 position);
    void SetPivot(Vec2 pivot);
    Vec2 Size() const; // as laid out; zero without a rectangle
    void SetSize(Vec2 size);
    Rect LocalRect() const;
    // Rises whenever the object's place in the world, or its size, may have changed.
    unsigned PlacementVersion() const;

    std::string Path() const;

    // What a content file said about this object, so that it can serve as a template itself.
    std::shared_ptr<const Blueprint> Source;

private:
    friend class Component;
    friend class ObjectLoop;
    friend class Scene;
    friend class ObjectBuilder;

    SceneObject() = default;
    static std::shared_ptr<SceneObject> New(std::string name);
    static void Guard(Component& component, void (Component::*step)());
    std::shared_ptr<SceneObject> Self() const;
    // Adds without waking: whoever builds a whole tree wakes it afterwards.
    Component& AddAsleep(const ComponentType& type);
    void Attach(std::shared_ptr<SceneObject> child);
    void Detach();
    void MoveTo(Scene& scene);
    void Refresh();
    void RefreshComponent(Component& component);
    void EndComponent(Component& component);
    void EndComponents(std::vector<std::shared_ptr<SceneObject>>& ended);
    void TakeApart();
    void MarkMoved() const;
    Vec2 FindSize() const;
    Vec2 AnchorPoint() const;
    std::vector<std::shared_ptr<SceneObject>>& Siblings() const;
    template <class T>
    void Collect(std::vector<T*>& found, bool withHidden) const
    {
        if (!withHidden && !_activeInTree)
            return;
        for (auto& component : _components)
            if (T* one = component->As<T>())
                found.push_back(one);
        for (auto& child : _children)
            child->Collect(found, withHidden);
    }

    // Each frame looks at these of every object, so they lie together.
    bool _activeInTree = false;
    bool _active = true;
    bool _destroying = false;
    int _layer = 0;
    SceneObject* _parent = nullptr;
    std::vector<std::shared_ptr<SceneObject>> _children;
    std::vector<std::shared_ptr<Component>> _components;

    std::string _name;
    std::string _tag;
    Scene* _scene = nullptr;
    std::shared_ptr<Life> _life;
    CancellationSource _source;

    Vec2 _position;
    float _angle = 0;
    Vec2 _scale{1, 1};
    std::unique_ptr<RectPlacement> _rect;
    // Both are found out when somebody asks, and hold until it moves.
    mutable Matrix _world;
    mutable Vec2 _size;
    mutable bool _moved = true;
    mutable unsigned _version = 0;
};
}
