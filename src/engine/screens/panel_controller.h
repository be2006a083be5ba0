#pragma once

#include "engine/screens/screen_controller.h"

#include <cstdint>

namespace engine
{
// What a panel covers.
enum class PanelPriority : std::int32_t
{
    None = 0, // lies below the windows
    High = 1, // above them
    Tutorial = 2
};

struct PanelProperties : ScreenProperties
{
    PanelProperties() = default;
    explicit PanelProperties(PanelPriority priority)
        : priority(priority)
    {
    }
    PanelPriority priority = PanelPriority::None;
};

// A part of the interface that stays while windows come and go: counters, bars, tooltips.
class PanelController : public ScreenController
{
public:
    static void Describe(Fields<PanelController>& fields);

    // The authored one, for who shows it without another.
    PanelPriority Priority() const { return _priority; }
    // Where it lies while it covers no window, in place of its layer: on something that moves, for example. It goes
    // there at once, and again whenever it was above a window.
    void SetHome(SceneObject& home);
    SceneObject* Home() const { return _home.Get(); }

private:
    PanelPriority _priority = PanelPriority::None;
    Ref<SceneObject> _home;
};
}
