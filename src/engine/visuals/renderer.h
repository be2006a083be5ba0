#pragma once

#include "engine/drawing/painter.h"
#include "engine/scene/component_type.h"
#include "engine/scene/tinted.h"
#include "engine/visuals/sorting_layer.h"
#include "engine/visuals/visual.h"

namespace engine
{
// What all things in the world that are seen have in common: what they cover, their tint, how they mind masks.
class Renderer : public Component, public IVisual, public ITinted
{
public:
    static void Describe(Fields<Renderer>& fields);

    const SortingLayer& Layer() const { return _sortingLayer; }
    void SetLayer(SortingLayer layer) { _sortingLayer = layer; }
    int Order() const { return _order; }
    void SetOrder(int order) { _order = order; }
    Color Tint() const override { return _tint; }
    void SetTint(Color tint) override { _tint = tint; }
    Masking MaskInteraction() const { return _masking; }
    void SetMaskInteraction(Masking masking) { _masking = masking; }

protected:
    Paint GetPaint() const { return {_tint, _sortingLayer.Index(), _order, _blend, _masking}; }

private:
    SortingLayer _sortingLayer;
    int _order = 0;
    Color _tint;
    Blend _blend = Blend::Normal;
    Masking _masking = Masking::None;
};
}
