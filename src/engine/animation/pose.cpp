/*
 * Finds what a clip's target means on a real object and remembers how it was, to read it, set it
 * and put it back. Pose::Find looks up object and component and keeps one PoseValue for each
 * distinct target, whose constructor records the state from before. Objects and components may go
 * while a value lives on, so callers ask IsThere before they read or write; PutBack asks for
 * itself.
 */
#include "engine/animation/pose.h"

#include "engine/scene/scene_object.h"

#include <fmt/format.h>

namespace engine
{
namespace
{
struct Linker : ReferenceLinker
{
    explicit Linker(SceneObject& object)
        : object(object)
    {
    }
    void Link(std::string path, std::function<void(SceneObject& target)> set) override
    {
        // References in a clip's values are paths from the object being changed, not from the
        // player's.
        auto* target = object.Find(path);
        if (!target)
            throw std::runtime_error(fmt::format("\"{}\" has no object \"{}\"", object.Path(), path));
        set(*target);
    }
    SceneObject& object;
};
}

PoseValue::PoseValue(SceneObject& object, Component* component, const ClipTarget& target)
    : _object(object)
    , _component(component)
    , _part(target.part)
    , _field(target.field)
    , _number(target.number)
    , _isNumber(target.CountNumbers() > 0)
{
    // The lambda holds a plain reference to the object, so it may run only after IsThere, as
    // PutBack does it.
    if (_part == ClipTarget::Active)
        _putBack = [&object, active = object.IsActiveSelf()] { object.SetActive(active); };
    else if (_part == ClipTarget::InComponent && _field->state)
    {
        auto state = _field->state(*component);
        _putBack = std::move(state.putBack);
        if (!state.numbers.empty())
            _fieldNumber = &state.numbers[_number];
    }
    // Must follow the choice of _fieldNumber, or Number would read from the object instead of the
    // field.
    if (_isNumber)
        _numberBefore = Number();
}

bool PoseValue::Is(const SceneObject& object, const Component* component, const ClipTarget& target) const
{
    // The number counts too: two parts of one colour are two values.
    return _object == &object && _component == component && _part == target.part && _field == target.field &&
           _number == target.number;
}

Vec2 PoseValue::Point() const
{
    if (_part == ClipTarget::Scale)
        return _object->LocalScale();
    if (_part == ClipTarget::Size)
        return _object->Placement().size;
    return _object->HasRect() ? _object->AnchoredPosition() : _object->LocalPosition();
}

float PoseValue::Number() const
{
    if (_fieldNumber)
        return *_fieldNumber;
    if (_part == ClipTarget::Angle)
        return _object->LocalAngle();
    return _number == 0 ? Point().x : Point().y;
}

void PoseValue::SetNumber(float number)
{
    if (_fieldNumber)
    {
        *_fieldNumber = number;
        return;
    }
    if (_part == ClipTarget::Angle)
        return _object->SetLocalAngle(number);
    // The other coordinate is written back as it was, so that tracks for x and y don't disturb
    // each other.
    Vec2 point = Point();
    (_number == 0 ? point.x : point.y) = number;
    if (_part == ClipTarget::Scale)
        return _object->SetLocalScale(point);
    if (!_object->HasRect())
        return _object->SetLocalPosition(point);
    auto placement = _object->Placement();
    (_part == ClipTarget::Size ? placement.size : placement.position) = point;
    _object->SetPlacement(placement);
}

float PoseValue::Between(float from, float to, float part) const
{
    // From 350 to 10, the remainder of 340 is -20, so it starts at -10, passes 0 halfway and ends
    // exactly at 10.
    if (_part == ClipTarget::Angle)
        from = to + std::remainder(from - to, 360.0f);
    return Lerp(from, to, part);
}

void PoseValue::Change(const Json& value)
{
    if (_part == ClipTarget::Active)
        return _object->SetActive(value.As<bool>());
    Linker linker(*_object);
    _field->read(*_component, FieldValue(value, linker));
}

void PoseValue::PutBack()
{
    if (!IsThere())
        return;
    if (_putBack)
        _putBack();
    else if (_isNumber)
        SetNumber(_numberBefore);
}

std::shared_ptr<PoseValue> Pose::Find(const SceneObject& root, const ClipTarget& target)
{
    SceneObject* object = root.Find(target.path);
    if (!object)
        throw std::runtime_error("there is no such object");
    Component* component = nullptr;
    // When the object has several of this type, the first one counts.
    for (auto& one : object->Components())
        if (!component && &one->Type() == target.component)
            component = one.get();
    if (target.component && !component)
        throw std::runtime_error("it has no " + target.component->name);
    // Reuse keeps the state from before the first clip. A second PoseValue would take what a clip
    // has set for the original, and ClipPlayback::TakeOver would miss that both clips change the
    // same thing.
    for (auto& value : _values)
        if (value->Is(*object, component, target))
            return value;
    return _values.emplace_back(std::make_shared<PoseValue>(*object, component, target));
}

void Pose::PutBack()
{
    for (auto& value : _values)
        value->PutBack();
}
}
