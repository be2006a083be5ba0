#pragma once

#include "engine/drawing/sprite.h"
#include "engine/events/event.h"
#include "engine/scene/component_type.h"
#include "engine/visuals/visual.h"
#include "engine/widgets/pointer_handlers.h"
#include "engine/widgets/pointer_target.h"

namespace engine
{
// What players can tap, pull or write into. It sinks under the finger and springs back, and is pale while it can't be
// used.
class Control : public Component,
                public IVisual,
                public IPointerTarget,
                public IPointerDownHandler,
                public IPointerUpHandler
{
public:
    static void Describe(Fields<Control>& fields);

    bool IsInteractable() const { return _interactable; }
    void SetInteractable(bool interactable) { _interactable = interactable; }
    // Interactable, and so is every canvas group around it.
    bool IsUsable() const;

    bool Covers(Vec2 world) const override { return IsInRect(Object(), world); }
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void BeginDraw(Painter& painter) override;
    void EndDraw(Painter& painter) override;

protected:
    // How small it gets under the finger.
    explicit Control(float pressedScale = 0.92f)
        : _pressedScale(pressedScale)
    {
    }
    void OnEnable() override { ShowUsable(); }
    void Update() override;
    void OnDisable() override;

    // The player has just touched something else.
    bool IsTouchedElsewhere() const;

private:
    void ShowUsable();

    bool _interactable = true;
    float _pressedScale;
    Color _unusableTint{0.86f, 0.86f, 0.9f, 0.8f};
    Sprite _unusableSprite; // for the image on the same object
    Sprite _usableSprite;

    bool _looksUsable = true;
    bool _pressed = false;
    float _scale = 1;
    float _speed = 0;
};
}
