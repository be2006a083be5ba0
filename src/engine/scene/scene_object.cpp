/*
 * Makes scene objects, switches them on and off, places them in the tree and takes them apart.
 * Changes of activity or parent end in Refresh, which hands the state down the tree and lets
 * RefreshComponent call Awake, OnEnable and OnDisable where something differs. TakeApart ends a
 * subtree in passes, so that components hear of it while the tree still stands. World matrix and
 * size are worked out on request and hold until MarkMoved marks the object and what lies below it.
 */
#include "engine/scene/scene_object.h"

#include "engine/base/log.h"
#include "engine/scene/component_type.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"

#include <algorithm>

namespace engine
{
namespace
{
float Within360(float degrees)
{
    // fmod keeps the sign of its first operand, so -90 stays -90 and becomes 270 here, while 450
    // gives 90.
    float angle = std::fmod(degrees, 360.f);
    return angle < 0 ? angle + 360 : angle;
}

// A scale of nothing can't be divided by; the place then stays as it is.
Vec2 Divided(Vec2 a, Vec2 b)
{
    return {b.x == 0 ? a.x : a.x / b.x, b.y == 0 ? a.y : a.y / b.y};
}
}

// ---- Life

std::shared_ptr<SceneObject> SceneObject::New(std::string name)
{
    auto object = MakeWith<SceneObject>([](void* at) { return ::new (at) SceneObject; });
    object->_life = FindLife(object.get());
    object->_name = std::move(name);
    return object;
}

SceneObject& SceneObject::Create(std::string name, SceneObject* parent)
{
    if (!parent)
        return Create(std::move(name), Scene::Newest());
    auto object = New(std::move(name));
    parent->Attach(object);
    object->Refresh();
    return *object;
}

SceneObject& SceneObject::Create(std::string name, Scene& scene)
{
    auto object = New(std::move(name));
    object->_scene = &scene;
    scene._roots.push_back(object);
    object->Refresh();
    return *object;
}

SceneObject::~SceneObject() = default;

std::shared_ptr<SceneObject> SceneObject::Self() const
{
    // Shares ownership with what _life->object locks, but points at this object. When nothing is
    // left to lock, the pointer isn't null yet owns nothing.
    return {_life->object.lock(), const_cast<SceneObject*>(this)};
}

void SceneObject::Destroy()
{
    if (!std::exchange(_destroying, true))
        ObjectLoop::DestroyLater(Self());
}

void SceneObject::SetActive(bool active)
{
    if (std::exchange(_active, active) != active)
        Refresh();
}

void SceneObject::Refresh()
{
    bool active = _active && _life->alive && _scene->IsRunning() && (!_parent || _parent->_activeInTree);
    // Only an object that was off and stays off can stop here, since nothing below it is active.
    // One that stays on goes on, because its components and children may still need a look.
    if (std::exchange(_activeInTree, active) == active && !active)
        return;
    // Waking may add components, hide the object again or move children.
    for (auto components = _components; auto& component : components)
        RefreshComponent(*component);
    for (auto children = _children; auto& child : children)
        if (child->_parent == this)
            child->Refresh();
}

// Brings one component in line with its object. Awake comes once, when the object is first active,
// even if the component is switched off; OnEnable and OnDisable come when _working changes.
void SceneObject::RefreshComponent(Component& component)
{
    if (component._ending && !component._working)
        return; // whatever its last listeners switch on
    if (_activeInTree && !std::exchange(component._awake, true))
        Guard(component, &Component::Awake);
    // Read after Awake, so a component that switches itself off in there gets no OnEnable.
    bool shouldWork = _activeInTree && component._enabled && component._life->alive;
    // The new state is stored before anybody is called, so a nested refresh from OnEnable or
    // OnDisable doesn't repeat the step.
    if (std::exchange(component._working, shouldWork) == shouldWork)
        return;
    if (shouldWork)
        ObjectLoop::Add(component);
    else
        ObjectLoop::Remove(component);
    Guard(component, shouldWork ? &Component::OnEnable : &Component::OnDisable);
}

// An exception ends only the step that threw. A component whose Awake failed still counts as
// awake, and OnEnable can follow.
void SceneObject::Guard(Component& component, void (Component::*step)())
{
    try
    {
        (component.*step)();
    }
    catch (...)
    {
        LogError("In \"{}\": {}", component._object->Path(), Describe(std::current_exception()));
    }
}

// From above downwards. What is moved away before its turn comes lives on.
void SceneObject::EndComponents(std::vector<std::shared_ptr<SceneObject>>& ended)
{
    ended.push_back(Self());
    for (auto components = _components; auto& component : components)
        EndComponent(*component);
    for (auto children = _children; auto& child : children)
        if (child->_parent == this)
            child->EndComponents(ended);
}

// All is still in place while the components hear that they end; only then everything counts as absent.
void SceneObject::TakeApart()
{
    std::vector<std::shared_ptr<SceneObject>> all;
    EndComponents(all);
    for (auto& object : all)
    {
        object->_destroying = true;
        object->_active = object->_activeInTree = false;
        object->_life->alive = false;
    }
    // Nothing of it stays where the living would find it, also when it was moved there too late.
    for (auto& object : all)
        if (object.get() == this || !object->_parent || object->_parent->_life->alive)
            object->Detach();
    for (auto& object : all)
        object->_source.Cancel();
    // What was made here while all this ended goes, too.
    for (auto& object : all)
    {
        for (auto components = object->_components; auto& component : components)
            if (component->_life->alive)
                object->EndComponent(*component);
        // Children that went through the passes above are dead by now; one that is alive came
        // later and needs its own passes.
        for (auto children = object->_children; auto& child : children)
            if (child->_life->alive)
                child->TakeApart();
    }
    // Components keep their object; letting go here ends the circle.
    for (auto& object : all)
    {
        object->_components.clear();
        for (auto& child : object->_children)
            child->_parent = nullptr;
        object->_children.clear();
    }
}

void SceneObject::EndComponent(Component& component)
{
    // The order matters: _ending and the cleared switch make RefreshComponent send a last
    // OnDisable if the component was working. OnDestroy follows only if it ever woke, and clearing
    // alive at the end keeps a later call from sending it again.
    component._ending = true;
    component._enabled = false;
    RefreshComponent(component);
    if (component._awake && component._life->alive)
        Guard(component, &Component::OnDestroy);
    component._life->alive = false;
}

// ---- Components

CancellationToken Component::Token() const
{
    return _object->Token();
}

void Component::SetEnabled(bool enabled)
{
    if (std::exchange(_enabled, enabled) == enabled || !_object->_activeInTree)
        return;
    // While it wakes, whoever wakes it looks at the switch afterwards.
    _object->RefreshComponent(*this);
}

void Component::Inject(Container& container, const Arguments& arguments)
{
    if (std::exchange(_injected, true))
        return;
    _life->home = container.Self();
    try
    {
        if (_type->inject)
            _type->inject(container, *this, arguments);
        else if (!arguments.given.empty())
            throw ContainerError("it takes no arguments");
    }
    catch (...)
    {
        throw ContainerError(
            fmt::format("{} of \"{}\": {}", _type->name, _object->Path(), Describe(std::current_exception())));
    }
}

void Component::Destroy()
{
    ObjectLoop::DestroyLater(std::shared_ptr<Component>(_life->object.lock(), this));
}

Component& SceneObject::Add(const ComponentType& type)
{
    Component& component = AddAsleep(type);
    // Injection comes before waking, so Awake can use what was injected. Until the scene runs,
    // Refresh keeps its objects inactive and the component stays asleep.
    if (_scene->IsRunning())
        _scene->Inject(component);
    RefreshComponent(component);
    return component;
}

Component& SceneObject::AddAsleep(const ComponentType& type)
{
    auto component = type.make();
    component->_object = Self();
    component->_type = &type;
    component->_typeNumber = type.number;
    component->_life = FindLife(component.get());
    _components.push_back(component);
    return *component;
}

// ---- Hierarchy

std::vector<std::shared_ptr<SceneObject>>& SceneObject::Siblings() const
{
    return _parent ? _parent->_children : _scene->_roots;
}

void SceneObject::Attach(std::shared_ptr<SceneObject> child)
{
    // Checked before anything changes. The caller has to detach the child first and refresh it
    // afterwards; neither happens here.
    if (!_life->alive)
        throw std::logic_error("\"" + child->_name + "\" can't be put under \"" + _name + "\", which was destroyed");
    child->_parent = this;
    child->MoveTo(*_scene);
    _children.push_back(std::move(child));
}

void SceneObject::Detach()
{
    auto& siblings = Siblings();
    auto at = std::ranges::find(siblings, this, &std::shared_ptr<SceneObject>::get);
    // The list may hold the last shared pointer, so callers keep one of their own; otherwise the
    // write to _parent would hit a freed object.
    if (at != siblings.end())
        siblings.erase(at);
    _parent = nullptr;
}

void SceneObject::MoveTo(Scene& scene)
{
    if (_scene == &scene)
        return;
    _scene = &scene;
    for (auto& child : _children)
        child->MoveTo(scene);
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPlacement)
{
    // A task may still move what was destroyed meanwhile.
    if (parent == _parent || !_life->alive)
        return;
    if (parent && parent->IsChildOf(*this))
        throw std::logic_error("\"" + parent->Path() + "\" lies below \"" + Path() + "\" and can't become its parent");
    Vec2 position = Position(), scale = WorldScale();
    float angle = Angle();
    auto self = Self();
    Scene& scene = *_scene;
    Detach();
    if (parent)
        parent->Attach(self);
    else
        scene._roots.push_back(self);
    // Needed even when the local values are kept, since the same local place under another parent
    // is a different one in the world.
    MarkMoved();
    if (keepWorldPlacement)
    {
        SetLocalScale(Divided(scale, parent ? parent->WorldScale() : Vec2{1, 1}));
        SetAngle(angle);
        SetPosition(position);
    }
    Refresh();
}

std::vector<SceneObject*> SceneObject::Children() const
{
    std::vector<SceneObject*> children;
    for (auto& child : _children)
        children.push_back(child.get());
    return children;
}

int SceneObject::SiblingIndex() const
{
    auto& siblings = Siblings();
    return static_cast<int>(std::ranges::find(siblings, this, &std::shared_ptr<SceneObject>::get) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index)
{
    auto& siblings = Siblings();
    auto self = Self();
    // Taken out before the index is applied, so the index counts only the others: with A, B, C,
    // moving A to 1 gives B, A, C.
    std::erase(siblings, self);
    siblings.insert(siblings.begin() + std::clamp<int>(index, 0, siblings.size()), self);
}

void SceneObject::SetAsLastSibling()
{
    SetSiblingIndex(static_cast<int>(Siblings().size()));
}

bool SceneObject::IsChildOf(const SceneObject& other) const
{
    for (const SceneObject* at = this; at; at = at->_parent)
        if (at == &other)
            return true;
    return false;
}

SceneObject* SceneObject::Find(std::string_view path) const
{
    if (path.empty())
        return const_cast<SceneObject*>(this);
    auto slash = path.find('/');
    auto name = path.substr(0, slash);
    auto rest = slash == path.npos ? std::string_view{} : path.substr(slash + 1);
    if (name == "..")
        return _parent ? _parent->Find(rest) : nullptr;
    // Names may repeat: when the first match lacks the rest of the path, the next one is tried.
    for (auto& child : _children)
        if (child->_name == name)
            if (SceneObject* found = child->Find(rest))
                return found;
    return nullptr;
}

std::string SceneObject::Path() const
{
    return _parent ? _parent->Path() + "/" + _name : _name;
}

// ---- Place

// A clean object has clean parents, so below one that is already marked everything is.
void SceneObject::MarkMoved() const
{
    if (std::exchange(_moved, true))
        return;
    _version++;
    for (auto& child : _children)
        child->MarkMoved();
}

const Matrix& SceneObject::World() const
{
    if (!_moved)
        return _world;
    Matrix local = Matrix::Place(LocalPosition(), _angle, _scale);
    // Asking the parent cleans it first, which keeps the rule MarkMoved stops by and lets FindSize
    // use the parent's stored size.
    _world = _parent ? _parent->World() * local : local;
    _size = FindSize();
    _moved = false;
    return _world;
}

unsigned SceneObject::PlacementVersion() const
{
    // Cleans the object, so that the next move is counted; while it is marked, MarkMoved returns
    // before raising the version.
    World();
    return _version;
}

// Where the anchors put the pivot of a rectangle, in the parent's space.
Vec2 SceneObject::AnchorPoint() const
{
    // Without a parent rectangle the room is empty and the point is the origin. In a room 200 wide
    // with its pivot in the middle, x starts at -100, so both anchors at 1 give 100, the right
    // edge.
    Rect room = _parent ? _parent->LocalRect() : Rect{};
    Vec2 anchor{Lerp(_rect->anchorMin.x, _rect->anchorMax.x, _rect->pivot.x),
                Lerp(_rect->anchorMin.y, _rect->anchorMax.y, _rect->pivot.y)};
    return Vec2{room.x, room.y} + Scaled(room.Size(), anchor);
}

Vec2 SceneObject::LocalPosition() const
{
    return _rect ? AnchorPoint() + _rect->position : _position;
}

void SceneObject::SetLocalPosition(Vec2 position)
{
    if (_rect)
        _rect->position = position - AnchorPoint();
    else
        _position = position;
    MarkMoved();
}

void SceneObject::SetLocalAngle(float degrees)
{
    _angle = Within360(degrees);
    MarkMoved();
}

void SceneObject::SetLocalScale(Vec2 scale)
{
    _scale = scale;
    MarkMoved();
}

Vec2 SceneObject::Position() const
{
    return World().Point({});
}

void SceneObject::SetPosition(Vec2 position)
{
    SetLocalPosition(_parent ? _parent->ToLocal(position) : position);
}

float SceneObject::Angle() const
{
    return Within360(_parent ? _parent->Angle() + _angle : _angle);
}

void SceneObject::SetAngle(float degrees)
{
    // World 30 under a parent at 350 gives -320, stored as 40; Angle adds up 390 and reads 30
    // again.
    SetLocalAngle(_parent ? degrees - _parent->Angle() : degrees);
}

Vec2 SceneObject::WorldScale() const
{
    return _parent ? Scaled(_parent->WorldScale(), _scale) : _scale;
}

// ---- Rectangle

const RectPlacement& SceneObject::Placement() const
{
    if (!_rect)
        throw std::logic_error("\"" + Path() + "\" is no rectangle");
    return *_rect;
}

void SceneObject::SetPlacement(const RectPlacement& placement)
{
    if (!_rect)
        _rect = std::make_unique<RectPlacement>();
    *_rect = placement;
    MarkMoved();
}

void SceneObject::SetAnchoredPosition(Vec2 position)
{
    auto placement = Placement();
    placement.position = position;
    SetPlacement(placement);
}

// The rectangle stays where it is.
void SceneObject::SetPivot(Vec2 pivot)
{
    auto placement = Placement();
    // At angle 0 and scale 1, a width of 100 and a pivot going from 0.5 to 0 move the place by
    // -50, which is where the left edge was.
    Vec2 place = LocalPosition() + Scaled(Scaled(Size(), pivot - placement.pivot), _scale);
    placement.pivot = pivot;
    SetPlacement(placement);
    // The anchor point depends on the pivot, so the place is converted only after the new pivot is
    // stored.
    SetLocalPosition(place);
}

Vec2 SceneObject::Size() const
{
    // A marked object's size is worked out without storing it: the mark covers the matrix too, and
    // World renews both.
    return _moved ? FindSize() : _size;
}

Vec2 SceneObject::FindSize() const
{
    if (!_rect)
        return {};
    Vec2 room = _parent ? _parent->Size() : Vec2{};
    // A parent 200 wide, anchors 0 and 1 and a size of -20 give 180; with equal anchors the size
    // stands alone.
    return Scaled(room, _rect->anchorMax - _rect->anchorMin) + _rect->size;
}

void SceneObject::SetSize(Vec2 size)
{
    auto placement = Placement();
    // The wanted size is as laid out, so only the difference is added: at 180 with -20 stored,
    // asking for 150 stores -50.
    placement.size += size - Size();
    SetPlacement(placement);
}

Rect SceneObject::LocalRect() const
{
    if (!_rect)
        return {};
    Vec2 size = Size();
    // The pivot is the origin: width 100 and pivot 0.25 reach from -25 to 75.
    return {-size.x * _rect->pivot.x, -size.y * _rect->pivot.y, size.x, size.y};
}
}
