/*
 * Turns blueprints into sleeping objects in two passes. Build makes the tree and lists each
 * authored setting in _fields; SetFields then reads those values into the components. References
 * met on the way come back through Link and wait in _references until all plain values are read,
 * so a field can name an object built after its own. Build therefore has to be done with the whole
 * tree before SetFields runs.
 */
#include "engine/scene/object_builder.h"

#include "engine/scene/scene.h"

#include <fmt/format.h>

namespace engine
{
ObjectBuilder::ObjectBuilder(Scene& scene, Outside outside)
    : _scene(scene)
    , _outside(std::move(outside))
{
}

std::shared_ptr<SceneObject> ObjectBuilder::Build(std::shared_ptr<const Blueprint> plan, SceneObject* parent, int layer)
{
    auto object = SceneObject::New(plan->name);
    object->_scene = &_scene;
    object->_parent = parent;
    object->_active = plan->active;
    object->_layer = plan->layer.value_or(layer);
    object->_tag = plan->tag;
    object->_position = plan->position;
    object->_angle = plan->angle;
    object->_scale = plan->scale;
    if (plan->rect)
    {
        object->_rect = std::make_unique<RectPlacement>(*plan->rect);
        object->_rect->position = plan->position;
    }
    for (auto& part : plan->parts)
    {
        auto& component = object->AddAsleep(*part.type);
        component._enabled = part.enabled;
        for (auto& setting : part.settings)
            _fields.push_back({object.get(), &component, &part, &setting});
    }
    // The child's pointer shares ownership of the whole plan, so any object's Source keeps alive
    // the parts and settings that _fields points into. A child without a layer takes its parent's:
    // under a parent on 5 it gets 5.
    for (auto& child : plan->children)
        object->_children.push_back(
            Build(std::shared_ptr<const Blueprint>(plan, &child), object.get(), object->_layer));
    object->Source = std::move(plan);
    return object;
}

void ObjectBuilder::Fill(Scene& scene, const std::shared_ptr<const Blueprint>& root)
{
    ObjectBuilder builder(scene, [&scene](std::string_view path) { return scene.Find(path); });
    for (auto& child : root->children)
        scene._roots.push_back(builder.Build(std::shared_ptr<const Blueprint>(root, &child), nullptr, 0));
    builder.SetFields();
}

void ObjectBuilder::SetFields()
{
    for (auto& field : _fields)
    {
        // Link is called from inside read and isn't told whose field it serves; it copies this
        // one.
        _reading = &field;
        Name(field, [&] { field.setting->field->read(*field.component, FieldValue(field.setting->value, *this)); });
    }
    for (auto& [field, path, set] : _references)
        Name(field,
             [&]
             {
                 auto* target = Find(field, path);
                 if (!target)
                     throw JsonError("there is no object \"" + path + "\"");
                 set(*target);
             });
    _fields.clear();
    _references.clear();
}

void ObjectBuilder::Link(std::string path, std::function<void(SceneObject& target)> set)
{
    _references.push_back({*_reading, std::move(path), std::move(set)});
}

SceneObject* ObjectBuilder::Find(const Authored& field, std::string path) const
{
    if (path.starts_with('/'))
    {
        path.erase(0, 1);
        // Climbs to the root first: at depth 2, "/Body/Arm" becomes "../../Body/Arm".
        for (int i = 0; i < field.setting->depth; i++)
            path.insert(0, "../");
    }
    if (path == "." || path.starts_with("./"))
        path.erase(0, 2);
    auto* from = field.object;
    // Each ".." moves one parent up: "../Lamp" looks for "Lamp" from the parent. At an object
    // without a parent the rest goes to _outside, so in a scene "../Door/Knob" on a root looks up
    // "Door/Knob" among the roots.
    for (; path.starts_with(".."); from = from->_parent)
    {
        path.erase(0, 3);
        if (!from->_parent)
            return _outside ? _outside(path) : nullptr;
    }
    return from->Find(path);
}

// An error tells which file says so, and of what.
template <class Action>
void ObjectBuilder::Name(const Authored& field, Action action)
{
    try
    {
        action();
    }
    catch (const JsonError& error)
    {
        Refuse(field, error);
    }
    catch (const std::exception& error)
    {
        Refuse(field, JsonError(error.what()));
    }
}

void ObjectBuilder::Refuse(const Authored& field, const JsonError& error)
{
    // Names are added from the inside out: first the field, then its component.
    throw ContentError(fmt::format("{}: \"{}\": {}", *field.setting->file, field.object->Path(),
                                   error.In(field.setting->field->name).In(field.part->name).what()));
}
}
