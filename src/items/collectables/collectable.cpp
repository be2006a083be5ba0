/*
 * Plays the way of a collected item as one tween sequence: it grows at its start, raises
 * ScaleComplete, then moves to the goal while its scale changes for the flight.
 */
#include "items/collectables/collectable.h"

#include "engine/tweens/sequence.h"
#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<Collectable> CollectableRegistered;
}

void Collectable::Describe(Fields<Collectable>& fields)
{
    fields("appearScale", &Collectable::_appearScale);
    fields("appearSeconds", &Collectable::_appearSeconds);
    fields("flightScale", &Collectable::_flightScale);
}

Task<> Collectable::PlayAsync(Settings settings, CancellationToken token)
{
    SceneObject& object = Object();
    object.SetPosition(settings.ParentPosition);
    // The time to appear comes on top of Duration: with 0.5 s to appear and a Duration of 1, the
    // whole takes 1.5 s, and the flight scale is reached after 1 s.
    return Sequence(*this)
        .Append(Scale(object, _appearScale, _appearSeconds).Ease(Ease::OutCubic))
        .Call([this] { ScaleComplete(); })
        .Append(Move(object, settings.EndPosition, settings.Duration).Ease(Ease::InOutQuad))
        .Join(Scale(object, _flightScale, settings.Duration / 2).Ease(Ease::InCubic))
        .AsTask(std::move(token));
}
}
