/*
 * Turns the JSON of a content file into a tree of blueprints. Read starts from a copy of the named
 * template, if there is one, and Apply lays the JSON's members over it, one after another;
 * "children" and "with" lead back into Read and Apply for the objects below. Component fields end
 * up as settings, which keep the raw JSON with the depth and file it came from. Errors gain the
 * file and object path on their way out.
 */
#include "engine/scene/blueprint.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cctype>

namespace engine
{
namespace
{
struct Anchor
{
    std::string_view name;
    Vec2 min, max;
};

// Corners as shares of the parent, with y 1 at the top. Where min and max are equal on an axis,
// the object hangs on a point; where they differ, it stretches.
constexpr std::array Anchors{
    Anchor{"center", {0.5f, 0.5f}, {0.5f, 0.5f}},
    Anchor{"top", {0.5f, 1}, {0.5f, 1}},
    Anchor{"bottom", {0.5f, 0}, {0.5f, 0}},
    Anchor{"left", {0, 0.5f}, {0, 0.5f}},
    Anchor{"right", {1, 0.5f}, {1, 0.5f}},
    Anchor{"topLeft", {0, 1}, {0, 1}},
    Anchor{"topRight", {1, 1}, {1, 1}},
    Anchor{"bottomLeft", {0, 0}, {0, 0}},
    Anchor{"bottomRight", {1, 0}, {1, 0}},
    Anchor{"fill", {0, 0}, {1, 1}},
    Anchor{"fillTop", {0, 1}, {1, 1}},
    Anchor{"fillBottom", {0, 0}, {1, 0}},
    Anchor{"fillLeft", {0, 0}, {0, 1}},
    Anchor{"fillRight", {1, 0}, {1, 1}},
    Anchor{"fillWidth", {0, 0.5f}, {1, 0.5f}},
    Anchor{"fillHeight", {0.5f, 0}, {0.5f, 1}},
};

// The pivot goes along: what is anchored at the top hangs from its own top.
void SetAnchor(RectPlacement& rect, const std::string& name)
{
    auto at = std::ranges::find(Anchors, name, &Anchor::name);
    if (at == Anchors.end())
        throw JsonError("there is no anchor \"" + name + "\"");
    rect.anchorMin = at->min;
    rect.anchorMax = at->max;
    // The middle of the anchors: "fillTop", from (0, 1) to (1, 1), gives the pivot (0.5, 1). A
    // size that came from a template is dropped on the stretched axis only, so here the width
    // becomes 0 and the height stays.
    rect.pivot = (at->min + at->max) / 2;
    if (at->min.x != at->max.x)
        rect.size.x = 0;
    if (at->min.y != at->max.y)
        rect.size.y = 0;
}

// Returns the entry in the type's own list, not a copy. Settings keep its address, by which
// ApplyField recognises a field and puts the settings in order, so the list mustn't move while
// blueprints exist.
const Field<Component>& FieldOf(const ComponentType& type, const std::string& name)
{
    auto field = std::ranges::find(type.fields, name, &Field<Component>::name);
    if (field == type.fields.end() || field->isCall)
        throw JsonError("there is no such field", name);
    return *field;
}

Blueprint::Part& Required(Blueprint::Part* part)
{
    if (!part)
        throw JsonError("there is nothing that could show it");
    return *part;
}
}

Blueprint* Blueprint::Find(std::string_view path)
{
    if (path.empty())
        return this;
    auto slash = path.find('/');
    // Siblings may share a name, so a dead end isn't the end: for "Row/Coin", a first "Row"
    // without a "Coin" is passed over for the next "Row".
    for (auto& child : children)
        if (child.name == path.substr(0, slash))
            if (auto* found = child.Find(slash == path.npos ? std::string_view{} : path.substr(slash + 1)))
                return found;
    return nullptr;
}

// Looks at the object itself before its children, and goes down each child fully before the next.
// The type is compared with the part's whole name, so "Label" doesn't find a part called "Label
// second".
Blueprint::Part* Blueprint::FindPart(std::string_view type, std::string_view objectName)
{
    if (objectName.empty() || objectName == name)
        if (auto part = std::ranges::find(parts, type, &Part::name); part != parts.end())
            return &*part;
    for (auto& child : children)
        if (auto* found = child.FindPart(type, objectName))
            return found;
    return nullptr;
}

BlueprintReader::BlueprintReader(std::string file)
    : _file(std::make_shared<const std::string>(std::move(file)))
{
}

Blueprint BlueprintReader::Read(const Json& json, std::string name, int depth, const std::string& path)
{
    Blueprint object;
    // A copy, since the template is shared and what follows changes it. A name handed in replaces
    // the template's, and a "name" in the JSON replaces both.
    if (json.Find("template"))
        object = *FindTemplate(json.Get<std::string>("template"));
    if (!name.empty())
        object.name = name;
    Apply(json, object, depth, path.empty() ? object.name : path);
    // Checked only now, because the name may come from the argument, the template or the JSON.
    if (object.name.empty())
        throw ContentError(fmt::format("{}: \"{}\" needs a name", *_file, path));
    return object;
}

void BlueprintReader::Apply(const Json& json, Blueprint& object, int depth, const std::string& path)
{
    // The member being applied, for the error message. It is still empty when the JSON fails
    // before its first member.
    std::string at;
    try
    {
        // An anchor given by its name decides on the pivot and the size, unless they are given too.
        if (auto* anchor = json.Find("anchor"))
            ApplyMember(at = "anchor", *anchor, object, depth, path);
        for (auto& [name, value] : json.AsMembers())
            if (name != "anchor")
                ApplyMember(at = name, value, object, depth, path);
    }
    catch (const ContentError&)
    {
        // An object further down has already put its file and path into the message, which a
        // second wrapping would blur.
        throw;
    }
    catch (const JsonError& error)
    {
        throw ContentError(fmt::format("{}: \"{}\": {}", *_file, path, (at.empty() ? error : error.In(at)).what()));
    }
    catch (const std::exception& error)
    {
        throw ContentError(fmt::format("{}: \"{}\": {}", *_file, path, error.what()));
    }
}

// Members take effect in turn, so "text" and "icon" find only parts that the template or an
// earlier member brought, and "with" only such children. A single number for "scale" counts for
// both axes: 2 becomes (2, 2).
void BlueprintReader::ApplyMember(std::string_view name, const Json& value, Blueprint& object, int depth,
                                  const std::string& path)
{
    // Makes the rectangle on first use, so an object that names none of its members, and whose
    // template has none, stays without one.
    auto rect = [&]() -> RectPlacement& { return object.rect ? *object.rect : object.rect.emplace(); };
    if (std::isupper(static_cast<unsigned char>(name[0])))
        ApplyPart(std::string(name), value, object, depth);
    else if (name == "name")
        object.name = value.As<std::string>();
    else if (name == "active")
        object.active = value.As<bool>();
    else if (name == "layer")
        object.layer = value.As<int>();
    else if (name == "tag")
        object.tag = value.As<std::string>();
    else if (name == "position")
        object.position = value.As<Vec2>();
    else if (name == "angle")
        object.angle = value.As<float>();
    else if (name == "scale")
        object.scale = value.IsArray() ? value.As<Vec2>() : Vec2{1, 1} * value.As<float>();
    else if (name == "anchor")
        SetAnchor(rect(), value.As<std::string>());
    else if (name == "anchorMin")
        rect().anchorMin = value.As<Vec2>();
    else if (name == "anchorMax")
        rect().anchorMax = value.As<Vec2>();
    else if (name == "pivot")
        rect().pivot = value.As<Vec2>();
    else if (name == "size")
        rect().size = value.As<Vec2>();
    else if (name == "text")
        ApplyField("text", value, Required(object.FindPart("Label")), depth);
    else if (name == "icon")
        ApplyField("sprite", value, Required(object.FindPart("Image", "Icon")), depth);
    else if (name == "children")
        for (const Json& child : value.AsItems())
            object.children.push_back(
                Read(child, {}, depth + 1, path + "/" + child.Get("name", child.Get("template", "?"))));
    else if (name == "with")
        for (auto& [below, changes] : value.AsMembers())
        {
            auto* changed = object.Find(below);
            if (!changed)
                throw JsonError("there is no such object", below);
            // Each step down adds one to the depth: from depth 0, "Coin" is at 1 and "Row/Coin",
            // with its one slash, at 2.
            Apply(changes, *changed, depth + 1 + static_cast<int>(std::ranges::count(below, '/')), path + "/" + below);
        }
    else if (name != "template")
        throw JsonError("objects have no such member");
}

// What it is named after may be derived from what the template has there.
Blueprint::Part& BlueprintReader::PartFor(const std::string& name, Blueprint& object)
{
    auto& parts = object.parts;
    auto part = std::ranges::find(parts, name, &Blueprint::Part::name);
    if (part != parts.end())
        return *part;
    // Only the first word is the class: "Image second" makes an Image.
    auto& type = ComponentType::ByName(name.substr(0, name.find(' ')));
    // An instance made just to ask which parts have a type that includes it. Without parts there
    // is nothing to ask.
    auto sample = parts.empty() ? nullptr : type.make();
    // Parts that this reader's own file brought in are left alone, so a file can give one object
    // both a base class and a class derived from it. The files are compared as pointers, not by
    // their text.
    part = std::ranges::find_if(parts, [&](auto& part)
                                { return part.file != _file && part.type != &type && part.type->includes(*sample); });
    if (part == parts.end())
        return parts.emplace_back(name, &type, _file);
    // The inherited settings still point into the old type's list. Without this, ApplyField
    // wouldn't recognise a field that is set again and would keep both values. A field that the
    // new type lacks is an error.
    for (auto& setting : part->settings)
        setting.field = &FieldOf(type, setting.field->name);
    part->name = name;
    part->type = &type;
    return *part;
}

void BlueprintReader::ApplyPart(const std::string& name, const Json& json, Blueprint& object, int depth)
{
    auto& part = PartFor(name, object);
    for (auto& [fieldName, value] : json.AsMembers())
        if (fieldName == "enabled")
            part.enabled = json.Get<bool>(fieldName);
        else
            ApplyField(fieldName, value, part, depth);
}

void BlueprintReader::ApplyField(const std::string& name, const Json& value, Blueprint::Part& part, int depth)
{
    auto& field = FieldOf(*part.type, name);
    // What a nested template said of the field counts no more.
    std::erase_if(part.settings, [&](auto& setting) { return setting.field == &field; });
    // One setting is left per field, and a new value replaces the old one whole. Settings of one
    // part may differ in depth and file, as each keeps those of the JSON that gave it.
    part.settings.push_back({&field, value, depth, _file});
    // In the order in which the class lists them: a later one may change what an earlier one sets.
    std::ranges::sort(part.settings, {}, &Blueprint::Setting::field);
}
}
