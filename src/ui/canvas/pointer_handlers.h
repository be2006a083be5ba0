#pragma once

#include "engine/scene/component_type.h"
#include "engine/widgets/pointer_handlers.h"
#include "game.h"

#include <string>
#include <vector>

namespace velmora
{
// A function of some component that a template calls at a moment:
//
//     {"target": "Glow", "component": "ClipPlayer", "function": "play"}
struct AuthoredCall
{
    Ref<SceneObject> target;
    std::string component;
    std::string function; // one that the component offers to clips, without a value

    static void Describe(Fields<AuthoredCall>& fields);
    void Invoke() const;
};
using AuthoredEvent = std::vector<AuthoredCall>;

// Lets a template say what happens when the finger comes down on a widget.
class PointerDownHandler : public Component, public IPointerDownHandler
{
public:
    static void Describe(Fields<PointerDownHandler>& fields);
    void OnPointerDown(const PointerEvent& event) override;

private:
    AuthoredEvent _event;
};

// The same for the finger that is lifted.
class PointerUpHandler : public Component, public IPointerUpHandler
{
public:
    static void Describe(Fields<PointerUpHandler>& fields);
    void OnPointerUp(const PointerEvent& event) override;

private:
    AuthoredEvent _event;
};
}
