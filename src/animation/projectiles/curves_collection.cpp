/*
 * Picks one of the authored paths at random and returns its points together with the path itself.
 */
#include "animation/projectiles/curves_collection.h"

#include "foundation/random/visual_random.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<CurvesCollection> CurvesCollectionRegistered;
}

void CurvesCollection::Describe(Fields<CurvesCollection>& fields)
{
    fields("paths", &CurvesCollection::_paths);
}

CurvesCollection::Curve CurvesCollection::GetCurveWpsByMagnitude(float) const
{
    auto count = static_cast<int>(_paths.size());
    // The draw is cut to a whole number and capped: with 3 paths, 2.7 gives index 2, and so would
    // 3. With no paths the index is -1 and at() throws.
    auto path = _paths.at(std::min(static_cast<int>(VisualRandom(0, static_cast<float>(count))), count - 1));
    return {path->Path().points, path};
}
}
