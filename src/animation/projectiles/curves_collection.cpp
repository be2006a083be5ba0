#include "animation/projectiles/curves_collection.h"

#include "foundation/collections/list_extensions.h"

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
    auto path = ListExtensions::GetRandom(_paths);
    return {path->Path().points, path};
}
}
