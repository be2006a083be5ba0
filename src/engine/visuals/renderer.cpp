/*
 * Binds the names of a renderer's shared fields to the members behind them.
 */
#include "engine/visuals/renderer.h"

namespace engine
{
void Renderer::Describe(Fields<Renderer>& fields)
{
    fields("sortingLayer", &Renderer::_sortingLayer)("order", &Renderer::_order)("tint", &Renderer::_tint);
    fields("blend", &Renderer::_blend)("masking", &Renderer::_masking);
}
}
