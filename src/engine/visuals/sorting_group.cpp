/*
 * Opens a painter group at its layer and order before its object and children are drawn, and
 * closes it after them, so the calls stay paired.
 */
#include "engine/visuals/sorting_group.h"

#include "engine/drawing/painter.h"

namespace engine
{
namespace
{
const RegisterComponent<SortingGroup> SortingGroupRegistered;
}

void SortingGroup::Describe(Fields<SortingGroup>& fields)
{
    fields("sortingLayer", &SortingGroup::_sortingLayer)("order", &SortingGroup::_order);
}

void SortingGroup::BeginDraw(Painter& painter)
{
    painter.BeginGroup(_sortingLayer.Index(), _order);
}

void SortingGroup::EndDraw(Painter& painter)
{
    painter.EndGroup();
}
}
