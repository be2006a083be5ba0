#pragma once

#include "engine/animation/clip.h"
#include "engine/scene/ref.h"

#include <memory>
#include <vector>

namespace engine
{
// Something that a clip changes on an object that is there, and how it was before any clip did.
class PoseValue
{
public:
    PoseValue(SceneObject& object, Component* component, const ClipTarget& target);

    bool IsThere() const { return _object && (!_field || _component); }
    bool Is(const SceneObject& object, const Component* component, const ClipTarget& target) const;

    float Number() const;
    void SetNumber(float number);
    // Sets what isn't a number, or calls the function.
    void Change(const Json& value);
    float NumberBefore() const { return _numberBefore; }
    // On the way from one number to another. Angles take the shorter way.
    float Between(float from, float to, float part) const;
    void PutBack();

private:
    Vec2 Point() const;

    Ref<SceneObject> _object;
    Ref<Component> _component;
    ClipTarget::Part _part;
    const Field<Component>* _field;
    int _number;
    bool _isNumber;
    float* _fieldNumber = nullptr;
    float _numberBefore = 0;
    std::function<void()> _putBack;
};

// All that clips have changed on an object and below it.
class Pose
{
public:
    // An error when the object has nothing like it.
    std::shared_ptr<PoseValue> Find(const SceneObject& root, const ClipTarget& target);
    void PutBack();

private:
    std::vector<std::shared_ptr<PoseValue>> _values;
};
}
