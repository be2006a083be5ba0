/*
 * Shows a pot's current colour in two steps: a change stores the colour and triggers the fade-out,
 * and the clip then calls back to show the new tone.
 */
#include "items/paint/paint_view.h"

#include "foundation/sound/play_sound.h"
#include "grid/grid_item_type_to_colors.h"
#include "grid/views/tone_color_bubble.h"

namespace velmora
{
namespace
{
const RegisterComponent<PaintView> PaintViewRegistered;
}

void PaintView::Describe(Fields<PaintView>& fields)
{
    fields("animator", &PaintView::_animator).Call("ShowColor", &PaintView::ShowColor);
}

void PaintView::ChangeColor(GridItemType color)
{
    auto next = GridItemTypeToColors::ColorsOf(color)[0];
    // Stores the colour even without an animator. The first colour always counts as a change,
    // because nothing was stored before.
    if (std::exchange(_currentColor, next) != next && _animator)
        _animator->SetTrigger("ColorChangeFadeOut");
}

void PaintView::ShowColor()
{
    if (_currentColor.value_or(GridItemColor::None) != GridItemColor::None)
        ShowTone(Object(), *_currentColor);
}

void PaintView::Disappear()
{
    PlaySound(*_signalBus, PaintSoundName, MixerGroups::FX, 0.5f);
}
}
