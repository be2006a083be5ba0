#pragma once

#include "engine/events/event.h"
#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// A collected item on its way to the goal: it grows where it was on the grid, and flies.
class Collectable : public Component
{
public:
    struct Settings
    {
        Vec2 ParentPosition; // where it begins
        Vec2 EndPosition;
        float Duration = 0;
    };
    static void Describe(Fields<Collectable>& fields);

    Event<> ScaleComplete; // it has grown
    Task<> PlayAsync(Settings settings, CancellationToken token);

private:
    float _appearScale = 1;
    float _appearSeconds = 0.5f;
    float _flightScale = 1; // what it has shrunk to by the middle of its way
};
}
