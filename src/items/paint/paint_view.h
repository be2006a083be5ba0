#pragma once

#include "actions/paint/i_paint_view.h"
#include "engine/animation/animator.h"
#include "engine/events/signal_bus.h"

namespace velmora
{
// A pot of paint, which shows the colour that it would splash now.
class PaintView : public Component, public IPaintView
{
public:
    static constexpr const char* PaintSoundName = "paint_helper";

    static void Describe(Fields<PaintView>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

    void ChangeColor(GridItemType color) override;
    void Disappear();

private:
    void ShowColor(); // for clips, when the old colour can't be seen

    Ref<Animator> _animator;
    SignalBus* _signalBus = nullptr;
    std::optional<GridItemColor> _currentColor;
};
}
