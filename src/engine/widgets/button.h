#pragma once

#include "engine/widgets/control.h"

namespace engine
{
// Tell it apart by what happens when it is clicked.
class Button : public Control, public IPointerClickHandler
{
public:
    static void Describe(Fields<Button>& fields);

    Event<> Clicked;

    // Also clicks it for the game's own robots. One that can't be used does nothing.
    void Click();
    void OnPointerClick(const PointerEvent& event) override;
    // It has just come up, and a finger can't mean it yet.
    bool IsDeaf() const;
    // What lay over the whole screen is gone: only now can anybody know of what came up behind it.
    static void UncoverAll();

protected:
    void OnEnable() override;

private:
    // For what can't be taken back, as paying: it hears nothing so long after it came up, and later neither a finger
    // that was there too early to have seen it nor who hammers on since then. They meant something else.
    float _deafSeconds = 0;
    double _shownAt = 0;
    static inline double UncoveredAt = 0;
};
}
