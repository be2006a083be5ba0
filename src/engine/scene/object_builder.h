#pragma once

#include "engine/scene/blueprint.h"
#include "engine/scene/template.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
// Makes objects as blueprints say, asleep: first all of them, then their fields and the references between them.
class ObjectBuilder : public ReferenceLinker
{
public:
    // References that lead out of what is built are looked up here; without it they are errors.
    using Outside = std::function<SceneObject*(std::string_view path)>;

    explicit ObjectBuilder(Scene& scene, Outside outside = nullptr);
    // `layer` is for an object without one in its file.
    std::shared_ptr<SceneObject> Build(std::shared_ptr<const Blueprint> plan, SceneObject* parent, int layer);
    void SetFields();

    // Puts the blueprint's children into the scene.
    static void Fill(Scene& scene, const std::shared_ptr<const Blueprint>& root);
    // Of a template, or of an object: all that Instantiate() does.
    static SceneObject& Copy(std::string_view name, SceneObject* original, SceneObject* parent, Container* container,
                             const detail::Wanted* wanted = nullptr);

    void Link(std::string path, std::function<void(SceneObject& target)> set) override;

private:
    struct Authored
    {
        SceneObject* object;
        Component* component;
        const Blueprint::Part* part;
        const Blueprint::Setting* setting;
    };
    struct Reference
    {
        Authored field;
        std::string path;
        std::function<void(SceneObject& target)> set;
    };
    template <class Action>
    static void Name(const Authored& field, Action action);
    [[noreturn]] static void Refuse(const Authored& field, const JsonError& error);
    SceneObject* Find(const Authored& field, std::string path) const;

    Scene& _scene;
    Outside _outside;
    std::vector<Authored> _fields;
    std::vector<Reference> _references;
    const Authored* _reading = nullptr;
};
}
