#pragma once

#include "engine/scene/component_type.h"
#include "engine/visuals/sorting_layer.h"
#include "engine/visuals/visual.h"

namespace engine
{
// Keeps what its object and its children show together: something else lies over or under all of it.
class SortingGroup : public Component, public IVisual
{
public:
    static void Describe(Fields<SortingGroup>& fields);

    const SortingLayer& Layer() const { return _sortingLayer; }
    void SetLayer(SortingLayer layer) { _sortingLayer = layer; }
    int Order() const { return _order; }
    void SetOrder(int order) { _order = order; }

    void BeginDraw(Painter& painter) override;
    void EndDraw(Painter& painter) override;

private:
    SortingLayer _sortingLayer;
    int _order = 0;
};
}
