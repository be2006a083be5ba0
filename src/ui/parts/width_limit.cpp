#include "ui/parts/width_limit.h"

namespace velmora
{
namespace
{
const RegisterComponent<WidthLimit> WidthLimitRegistered;
}

void WidthLimit::Describe(Fields<WidthLimit>& fields)
{
    fields("widest", &WidthLimit::_widest);
}

void WidthLimit::Fit()
{
    auto* parent = Object().Parent();
    auto placement = Object().Placement();
    placement.size.x = parent ? std::min(0.f, _widest - parent->Size().x) : 0;
    if (placement != Object().Placement())
        Object().SetPlacement(placement);
}
}
