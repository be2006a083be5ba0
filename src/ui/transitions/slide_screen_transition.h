#pragma once

#include "ui/transitions/fading_screen_transition.h"

#include <cstdint>
#include <optional>

namespace velmora
{
// A screen slides in from a side of the view, or out to it.
class SlideScreenTransition : public FadingScreenTransition
{
public:
    enum class Position : std::int32_t
    {
        None = 0,
        Left = 1,
        Right = 2,
        Top = 3,
        Bottom = 4
    };

    static void Describe(Fields<SlideScreenTransition>& fields);

    Position Origin() const { return _origin; }

    void Animate(SceneObject& target, std::function<void()> callWhenFinished) override;
    void Stop(SceneObject& target) override;

private:
    Vec2 Outside(const SceneObject& target) const;
    void Rest(SceneObject& target);

    Position _origin = Position::Left;
    std::optional<Vec2> _restingPlace; // of the screen that moves now
};
}
