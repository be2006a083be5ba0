#pragma once

#include "engine/widgets/label.h"
#include "game.h"

namespace velmora
{
// Where a tooltip's bubble stands, as seen from the place it points at.
enum class TooltipSide
{
    Above,
    Below,
    Left,
    Right
};

// A speech bubble. Its tip points at where its object stands. The bubble is as large as what it holds and stays in the
// view: it gives way along the edges, and to the other side where there is no room on its own.
//
//     {"template": "Tooltip", "Tooltip": {"side": "Left"},
//      "with": {"Content/Bubble/Text": {"Label": {"text": "Unlocks at level 20"}}}}
class Tooltip : public Component
{
public:
    static void Describe(Fields<Tooltip>& fields);

    engine::Label& Label() const { return *_label; }
    // The tip sits so far along the bubble's edge, from its left or lower end (0) to the other (1).
    void PointAt(Vec2 world, TooltipSide side, float tipAt = 0.5f);

protected:
    void LateUpdate() override;

private:
    void Place();
    Rect View() const;

    TooltipSide _side = TooltipSide::Above;
    float _tipAt = 0.5f;
    Ref<SceneObject> _bubble;
    Ref<SceneObject> _tip; // its sprite points downwards
    Ref<engine::Label> _label;
};
}
