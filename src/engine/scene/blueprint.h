#pragma once

#include "engine/scene/component_type.h"

#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
// A template or a scene file is wrong. The message names the file, the object and the field.
class ContentError : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

// What a content file says of one object and of all below it, read once and built as often as wanted:
//
//     {
//         "name": "Price",                          // small letters: the object itself
//         "position": [0, -40], "size": [200, 80],
//         "Image": {"sprite": "ui/price"},          // capitals: its components with their fields
//         "children": [
//             {"template": "Coin", "position": [-60, 0], "with": {"Shine": {"active": false}}}
//         ]
//     }
//
// What stands beside "template" changes the template's root, "with" changes objects below it by their paths, field
// by field; "children" are added to those there are. A component of a class that is derived from one of the template's
// takes its place and its fields: "SettingsPopup" that of "BaseWindow".
//
// "text" and "icon" are short for the text of the first label there is, and for the picture of what is named "Icon":
//
//     {"template": "PrimaryButton", "text": "Great!"}
//     {"template": "RoundButton", "icon": "icons/settings"}
struct Blueprint
{
    struct Setting
    {
        const Field<Component>* field;
        Json value;
        int depth; // "/" in a reference is so many parents up
        std::shared_ptr<const std::string> file;
    };
    struct Part
    {
        std::string name; // the component's class; a word behind it tells apart two of the same
        const ComponentType* type;
        std::shared_ptr<const std::string> file; // that first named it
        bool enabled = true;
        std::vector<Setting> settings;
    };

    std::string name;
    bool active = true;
    std::optional<int> layer; // else the parent's
    std::string tag;
    Vec2 position;
    float angle = 0;
    Vec2 scale{1, 1};
    std::optional<RectPlacement> rect;
    std::vector<Part> parts;
    std::vector<Blueprint> children;

    Blueprint* Find(std::string_view path);
    // The first part of this class, here or below; an object's name narrows it down.
    Part* FindPart(std::string_view type, std::string_view objectName = {});
};

// The template of this name, read once.
std::shared_ptr<const Blueprint> FindTemplate(std::string_view name);

// Reads an object from a content file.
class BlueprintReader
{
public:
    explicit BlueprintReader(std::string file);
    Blueprint Read(const Json& json, std::string name) { return Read(json, std::move(name), 0, {}); }

private:
    Blueprint Read(const Json& json, std::string name, int depth, const std::string& path);
    void Apply(const Json& json, Blueprint& object, int depth, const std::string& path);
    void ApplyMember(std::string_view name, const Json& value, Blueprint& object, int depth, const std::string& path);
    void ApplyPart(const std::string& name, const Json& json, Blueprint& object, int depth);
    void ApplyField(const std::string& name, const Json& value, Blueprint::Part& part, int depth);
    Blueprint::Part& PartFor(const std::string& name, Blueprint& object);

    std::shared_ptr<const std::string> _file;
};
}
