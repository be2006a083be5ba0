#pragma once

#include "engine/scene/component_type.h"
#include "engine/scene/tinted.h"
#include "engine/visuals/visual.h"
#include "engine/widgets/pointer_target.h"

namespace engine
{
// Fades its object and all below it together, and decides whether they can be used.
class CanvasGroup : public Component, public IVisual, public ITinted, public IPointerGate
{
public:
    static void Describe(Fields<CanvasGroup>& fields);

    Color Tint() const override { return {1, 1, 1, _alpha}; }
    void SetTint(Color tint) override { _alpha = tint.a; }
    // Buttons and the like below it can be seen but not used.
    bool IsInteractable() const { return _interactable; }
    void SetInteractable(bool interactable) { _interactable = interactable; }
    // Otherwise fingers go through to what lies behind.
    void SetBlocksPointer(bool blocks) { _blocksPointer = blocks; }

    void BeginDraw(Painter& painter) override;
    void EndDraw(Painter& painter) override;
    bool LetsTouch(Vec2) const override { return _blocksPointer; }

private:
    float _alpha = 1;
    bool _interactable = true;
    bool _blocksPointer = true;
};
}
