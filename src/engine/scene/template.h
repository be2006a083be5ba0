#pragma once

#include "engine/container/injection.h"
#include "engine/scene/fields.h"

#include <optional>
#include <string>
#include <string_view>

namespace engine
{
// Makes a copy of the template that lies under this name in a folder of assets/templates, or of an object that came
// from a content file itself. It is named "LevelCompletePopup(Clone)", stands where its template says below the
// parent, or in the newest scene without one, and its components have what they need when they wake. That comes from
// the scene, or from another container. What is wrong with a template is an error that names the file, the object
// and the field, and nothing is made.
SceneObject& Instantiate(std::string_view name, SceneObject* parent = nullptr, Container* container = nullptr);
SceneObject& Instantiate(SceneObject& original, SceneObject* parent = nullptr, Container* container = nullptr);

namespace detail
{
// The component that a template is asked for, and what its Construct() gets beside what the container has.
struct Wanted
{
    std::string_view typeName;
    bool (*is)(Component& component);
    Arguments* arguments = nullptr;
};
template <class T>
inline constexpr Wanted WantedOf{TypeName<T>(),
                                 [](Component& component) { return dynamic_cast<T*>(&component) != nullptr; }};
}

// Something to make copies of, as an authored field: a template by its name ("RewardSlot"), or an object of the same
// file by its path ("./Row", "/List/Row"). T is the component at its root that its users want.
class AnyTemplate
{
public:
    AnyTemplate() = default;
    explicit AnyTemplate(std::string name)
        : _name(std::move(name))
    {
    }
    explicit AnyTemplate(SceneObject& original)
        : _name(original.Name())
        , _original(original)
    {
    }

    explicit operator bool() const { return !_name.empty(); }
    const std::string& Name() const { return _name; }
    bool operator==(const AnyTemplate&) const = default;

protected:
    SceneObject& Copy(SceneObject* parent, Container* container, const detail::Wanted* wanted) const;

private:
    friend void ReadField(const FieldValue& value, AnyTemplate& field);
    std::string _name;
    std::optional<Ref<SceneObject>> _original;
};
void ReadField(const FieldValue& value, AnyTemplate& field);

template <class T = SceneObject>
class Template : public AnyTemplate
{
public:
    using AnyTemplate::AnyTemplate;

    T& Create(SceneObject* parent = nullptr, Container* container = nullptr) const
    {
        if constexpr (std::is_same_v<T, SceneObject>)
            return Copy(parent, container, nullptr);
        else
            return *Copy(parent, container, &detail::WantedOf<T>).template Get<T>();
    }
    // Its Construct() takes the arguments by their types and the rest from the container.
    T& CreateWith(Arguments arguments, SceneObject* parent = nullptr, Container* container = nullptr) const
    {
        auto wanted = detail::WantedOf<T>;
        wanted.arguments = &arguments;
        return *Copy(parent, container, &wanted).template Get<T>();
    }
};
}
