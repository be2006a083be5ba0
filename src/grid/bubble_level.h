#pragma once

#include "engine/scene/component_type.h"
#include "engine/visuals/sprite_renderer.h"
#include "grid/bubble_dynamic_utils.h"

namespace velmora
{
// The level's place in its scene: what the bubbles hang on, the walls, and where things go that a level may bring.
class BubbleLevel : public Component, public IBubbleContainer
{
public:
    static void Describe(Fields<BubbleLevel>& fields);

    SceneObject& BubbleContainer() const { return *_bubbleContainer; } // scrolls, with all bubbles on it
    SceneObject& BubbleRoot() const { return *_bubbleRoot; }
    Ref<SceneObject> PlayField() const { return _playField; } // shakes when something blows up
    SceneObject& LeftWall() const { return *_leftWall; }
    SceneObject& RightWall() const { return *_rightWall; }
    SceneObject& BubblesFallLine() const { return *_bubblesFallLine; }
    SceneObject& WaterPlaceholder() const { return *_waterPlaceholder; }
    Ref<SceneObject> VisualBounds() const { return _visualBounds; } // a square of one unit, as large as the play field
    Ref<SceneObject> ChargeableBooster() const { return _chargeableBooster; }

    Matrix LocalToWorld() const override { return BubbleContainer().World(); }

private:
    Ref<SceneObject> _bubbleContainer;
    Ref<SceneObject> _bubbleRoot;
    Ref<SceneObject> _playField;
    Ref<SceneObject> _leftWall;
    Ref<SceneObject> _rightWall;
    Ref<SceneObject> _bubblesFallLine;
    Ref<SceneObject> _waterPlaceholder;
    Ref<SceneObject> _visualBounds;
    Ref<SceneObject> _chargeableBooster;
};
}
