#pragma once

#include "engine/animation/curve.h"
#include "engine/data/json.h"
#include "engine/scene/component_type.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
// What a clip changes: something of an object or a field of one of its components; or a function that it calls.
struct ClipTarget
{
    enum Part
    {
        Position,
        Angle,
        Scale,
        Size,
        Active,
        InComponent,
        Event // the player tells a text
    };
    std::string path; // from the player's object
    Part part = InComponent;
    const ComponentType* component = nullptr;
    const Field<Component>* field = nullptr;
    int number = 0; // of a point or a colour

    int CountNumbers() const; // 0: it changes at once
    bool IsCall() const { return field && field->isCall; }
};

// How an object and all below it move for a while. "box/open" is assets/clips/box/open.json:
//
//     {
//         "loop": true, "seconds": 2,                   // it is as long as its last key unless told otherwise
//         "objects": {
//             "Lid": {                                  // a path from the player's object; "" is that itself
//                 "position": [[0, [0, 0]], [0.4, [0, 1], "OutBack"]],          // also angle, scale and size
//                 "active": [[0, true], [0.9, false]],
//                 "SpriteRenderer": {"tint.a": [[0, 1], [0.4, 0]], "sprite": [[0.2, "box/open"]]},
//                 "BoxAnimator": {"BoxOpen": [0.4], "Say": [[0.5, "Hello"]]}    // functions that are called then
//             }
//         },
//         "events": [[0.2, "Opened"]]                   // the player tells of them
//     }
//
// Numbers, points and colours go from key to key as Curve says, or one part of them does: ".x", ".y", ".r" to ".a".
// Everything else changes at once.
class Clip
{
public:
    struct Track
    {
        ClipTarget target;
        Curve curve;
    };
    struct Moment
    {
        float time = 0;
        ClipTarget target;
        Json value;
    };
    struct Content
    {
        std::string file;
        float seconds = 0;
        bool loops = false;
        std::vector<Track> tracks;
        std::vector<Moment> moments; // in the order of their times
    };

    Clip() = default; // nothing moves, and that is over at once
    explicit Clip(std::string_view name);

    explicit operator bool() const { return _content != nullptr; }
    bool operator==(const Clip&) const = default;
    float Seconds() const { return _content ? _content->seconds : 0; }
    const Content& operator*() const;
    const Content* operator->() const { return &**this; }

private:
    std::shared_ptr<const Content> _content;
};
}
