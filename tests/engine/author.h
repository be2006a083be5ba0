/*
 * Fills a component in a test through the read functions that its type lists, with values from a
 * JSON text and references from a map. A reference is set at once, and a name that matches no
 * field passes without an error.
 */
#pragma once

#include "engine/scene/component_type.h"

#include <map>

namespace engine
{
// Sets authored fields as a template does, and references by the objects they name.
inline void Author(Component& component, const std::map<std::string, SceneObject*>& references,
                   std::string_view fields = "{}")
{
    struct : ReferenceLinker
    {
        // Runs within the read, so target must already point to an object.
        void Link(std::string, std::function<void(SceneObject&)> set) override { set(*target); }
        SceneObject* target = nullptr;
    } linker;
    for (auto& field : component.Type().fields)
    {
        if (auto value = Json::Parse(fields)[field.name]; !value.IsNull())
            field.read(component, FieldValue(value, linker));
        if (auto reference = references.find(field.name); reference != references.end())
        {
            linker.target = reference->second;
            field.read(component, FieldValue("", linker));
        }
    }
}

inline void Author(Component& component, std::string_view fields)
{
    Author(component, {}, fields);
}
}
