/*
 * Stretches all lines of the flash between the same two points, writing the start into index 0 and
 * the end into index 1 of each. With no lines set it does nothing.
 */
#include "round/characters/vodid/vodid_lightning_projectile_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<VodidLightningProjectileView> VodidLightningProjectileViewRegistered;
}

void VodidLightningProjectileView::Describe(Fields<VodidLightningProjectileView>& fields)
{
    fields("lineRenderers", &VodidLightningProjectileView::_lineRenderers);
    fields("effect", &VodidLightningProjectileView::_effect);
}

void VodidLightningProjectileView::SetPowerRayPositions(Vec2 from, Vec2 to)
{
    for (auto& line : _lineRenderers)
    {
        line->SetPosition(LineBeginIndex, from);
        line->SetPosition(LineEndIndex, to);
    }
}
}
