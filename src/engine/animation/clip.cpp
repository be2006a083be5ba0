/*
 * Turns a clip's JSON file into tracks, which are curves for single numbers, and moments, which
 * are things that happen at one time. Load finds the file and keeps the result for later clips of
 * that name. Reader walks the objects, their parts and their components' fields, and lets
 * ClipTarget::CountNumbers decide whether keys become tracks or moments. Errors gather the path to
 * their place on the way out. The clip's length grows with each key read, and is settled with the
 * order of the moments at the end.
 */
#include "engine/animation/clip.h"

#include "engine/base/assets.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <map>

namespace engine
{
namespace
{
struct ObjectPart
{
    std::string_view name;
    int numbers;
};
// As ClipTarget::Part orders them.
constexpr ObjectPart ObjectParts[] = {{"position", 2}, {"angle", 1}, {"scale", 2}, {"size", 2}, {"active", 0}};

float NumberOf(const Json& value, int count, int index)
{
    // A lone number for a pair counts for both: a scale of 2 gives 2 for x and for y.
    if (count == 1 || (count == 2 && value.IsNumber()))
        return value.As<float>();
    if (count == 2)
        return index == 0 ? value.As<Vec2>().x : value.As<Vec2>().y;
    auto color = value.As<Color>();
    return std::array{color.r, color.g, color.b, color.a}[index];
}

// An error in there tells where it was.
template <class Where, class Action>
void In(const Where& where, Action action)
{
    try
    {
        action();
    }
    catch (const JsonError& error)
    {
        // Nested calls each add their own place as the error passes through, so it ends up with
        // the whole path. Other exceptions become a JsonError first.
        throw error.In(where);
    }
    catch (const std::exception& error)
    {
        throw JsonError(error.what()).In(where);
    }
}

class Reader
{
public:
    explicit Reader(std::string file)
        : _clip{.file = std::move(file)}
    {
    }

    Clip::Content Read(const Json& json)
    {
        // Kept apart from the clip's length until all members are read, because "seconds" may
        // stand before the keys it is compared with.
        float seconds = 0;
        for (auto& [name, value] : json.AsMembers())
            In(name,
               [&]
               {
                   if (name == "objects")
                       for (auto& [path, object] : value.AsMembers())
                           In(path, [&] { ReadObject(path, object); });
                   else if (name == "events")
                       ReadMoments({.part = ClipTarget::Event}, value);
                   else if (name == "loop")
                       _clip.loops = value.As<bool>();
                   else if (name == "seconds")
                       seconds = value.As<float>();
                   else
                       throw JsonError("clips have no such member");
               });
        // With the last key at 1.5, "seconds": 1 is refused and 2 makes the clip last until 2.
        // Without it the last key ends the clip.
        if (seconds > 0 && seconds < _clip.seconds)
            throw JsonError(fmt::format("it would never come to its last key, at {}", _clip.seconds), "seconds");
        _clip.seconds = std::max(_clip.seconds, seconds);
        // When it hides its own player, that ends it, so whatever happens at the same time comes first.
        auto order = [](const Clip::Moment& moment)
        { return std::pair(moment.time, moment.target.part == ClipTarget::Active && moment.target.path.empty()); };
        // Sorted by time, and at the same time false comes before true, which puts the clip's own
        // "active" last. Being stable, the sort leaves other ties in the order they were read.
        std::ranges::stable_sort(_clip.moments, {}, order);
        return std::move(_clip);
    }

private:
    void ReadObject(const std::string& path, const Json& json)
    {
        for (auto& [name, value] : json.AsMembers())
            In(name,
               [&]
               {
                   // A capital letter marks a component, anything else a part of the object
                   // itself. The cast is needed because isupper is undefined for negative
                   // characters.
                   if (std::isupper(static_cast<unsigned char>(name[0])))
                       return ReadComponent(path, ComponentType::ByName(name), value);
                   auto part = std::ranges::find(ObjectParts, Whole(name), &ObjectPart::name);
                   if (part == std::end(ObjectParts))
                       throw JsonError("objects have no such member");
                   ReadKeys({path, static_cast<ClipTarget::Part>(part - ObjectParts)}, name, value);
               });
    }

    void ReadComponent(const std::string& path, const ComponentType& type, const Json& json)
    {
        for (auto& [name, value] : json.AsMembers())
            In(name,
               [&]
               {
                   auto field = std::ranges::find(type.fields, Whole(name), &Field<Component>::name);
                   if (field == type.fields.end())
                       throw JsonError("there is no such field");
                   // The target keeps pointers to the type and its field, so both have to outlive
                   // the clip.
                   ReadKeys({path, ClipTarget::InComponent, &type, &*field}, name, value);
               });
    }

    void ReadKeys(ClipTarget target, std::string_view name, const Json& keys)
    {
        int count = target.CountNumbers();
        if (count == 0)
            return ReadMoments(target, keys);
        // A name with a dot moves one number only. For "tint.a" with four numbers the letter is
        // found at 3, and the keys hold plain numbers, so they are read as single values.
        if (Whole(name) != name)
        {
            auto letter = std::string_view(count == 2 ? "xy" : "rgba").find(name.substr(name.find('.') + 1));
            if (count == 1 || letter == std::string_view::npos)
                throw JsonError("there is no such part of it");
            target.number = static_cast<int>(letter);
            return ReadTrack(target, keys, 1, 0);
        }
        // A whole value becomes one track for each number: a position makes two, a colour four.
        for (; target.number < count; target.number++)
            ReadTrack(target, keys, count, target.number);
    }

    // The keys of a whole point or colour, but only one of its numbers.
    void ReadTrack(const ClipTarget& target, const Json& keys, int count, int index)
    {
        Json curve = Json::Array();
        for (const Json& key : keys.AsItems())
            In(curve.Size(),
               [&]
               {
                   Json one = Json::Array();
                   for (const Json& part : key.AsItems())
                       one.Add(one.Size() == 1 ? Json(NumberOf(part, count, index)) : part);
                   // Only the second item is replaced; the time and whatever follows the value
                   // stay. A key at 0.5 with the point (3, 4) becomes [0.5, 4] for index 1.
                   curve.Add(std::move(one));
               });
        _clip.tracks.push_back({target, curve.As<Curve>()});
        _clip.seconds = std::max(_clip.seconds, _clip.tracks.back().curve.Length());
    }

    // [time, value], or the time alone for a function that takes nothing.
    void ReadMoments(const ClipTarget& target, const Json& keys)
    {
        for (std::size_t i = 0; const Json& key : keys.AsItems())
            In(i++,
               [&]
               {
                   auto parts = key.IsNumber() ? std::span(&key, 1) : key.AsItems();
                   if (parts.empty() || parts.size() > 2)
                       throw JsonError("expected [time, value]");
                   float time = parts[0].As<float>();
                   const Json& value = parts.size() == 2 ? parts[1] : Json();
                   // The result is dropped. The call makes an event whose value isn't a text fail
                   // while the file is read, not when it plays.
                   if (target.part == ClipTarget::Event)
                       value.As<std::string>();
                   _clip.moments.push_back({time, target, value});
                   // Moments count towards the length too, so a late event makes the clip longer.
                   _clip.seconds = std::max(_clip.seconds, time);
               });
    }

    // "tint" of "tint.a"
    static std::string_view Whole(std::string_view name) { return name.substr(0, name.find('.')); }

    Clip::Content _clip;
};

std::shared_ptr<const Clip::Content> Load(std::string_view name)
{
    // Never destroyed, so it can still be used while other static objects are torn down.
    static auto& clips = *new std::map<std::string, std::shared_ptr<const Clip::Content>>;
    auto file = fmt::format("clips/{}.json", name);
    // This adds an empty entry when there is none. If loading fails it stays empty, and the next
    // call tries again.
    auto& clip = clips[AssetPath(file)];
    if (clip)
        return clip;
    auto text = ReadAsset(file);
    if (!text)
        throw std::runtime_error(fmt::format("There is no clip \"{}\"", name));
    file = "assets/" + file;
    // The parser is given the file name for its errors, so it stays outside the try block that
    // adds the name to the reader's.
    auto json = Json::Parse(*text, file);
    try
    {
        return clip = std::make_shared<const Clip::Content>(Reader(file).Read(json));
    }
    catch (const std::exception& error)
    {
        throw std::runtime_error(fmt::format("{}: {}", file, error.what()));
    }
}
}

int ClipTarget::CountNumbers() const
{
    // Components and events have no row in the table, so both are dealt with apart from it.
    if (part == InComponent)
        return field->numbers;
    return part == Event ? 0 : ObjectParts[part].numbers;
}

Clip::Clip(std::string_view name)
    : _content(Load(name))
{
}

const Clip::Content& Clip::operator*() const
{
    // A clip without content reads as this shared empty one, so callers needn't check for it.
    static const Content Nothing;
    return _content ? *_content : Nothing;
}
}
