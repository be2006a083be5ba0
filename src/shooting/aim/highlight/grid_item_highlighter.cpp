/*
 * Draws the highlight marks with pooled views. A placement first gives the old marks back, then
 * takes one view per cell, which is scaled to the bubble size on spawn and moved to the world
 * position with the same index.
 */
#include "shooting/aim/highlight/grid_item_highlighter.h"

#include "engine/scene/template.h"

namespace velmora
{
namespace
{
const RegisterComponent<AimEdgeView> AimEdgeViewRegistered;
}

PoolSetup<AimEdgeView> AimEdgeView::TenReady()
{
    return {10, [group = Ref<SceneObject>()](Container& container) mutable -> Ref<AimEdgeView>
            {
                // The parent object is made with the first view and kept in the lambda for the
                // later ones, which is why the lambda is mutable.
                if (!group)
                    group = SceneObject::Create("AimEdgeViewPool");
                return Template<AimEdgeView>("AimEdge").Create(group.Get(), &container);
            }};
}

void AimEdgeView::Describe(Fields<AimEdgeView>& fields)
{
    fields("emptyCell", &AimEdgeView::_emptyCell)("filledCell", &AimEdgeView::_filledCell);
}

void AimEdgeView::OnSpawned(const IDynamicBubbleGameSettings& settings, Pool&)
{
    Object().SetLocalScale(settings.BubbleSize());
}

void AimEdgeView::ShowFilled(bool isFilled)
{
    // One of the two is active after this call, never both. Both must be set, as neither is
    // checked.
    _emptyCell->SetActive(!isFilled);
    _filledCell->SetActive(isFilled);
}

void GridItemHighlighter::PlaceHighlights(const CellsToHighlight& highlights)
{
    HideHighlights();
    for (std::size_t i = 0; i < highlights.cells.size(); i++)
    {
        auto& edge = _edges.Create(_settings);
        _placed.push_back(edge);
        edge.Object().SetPosition(highlights.worldPositions[i]);
        if (_views.GetTop(highlights.cells[i]))
            edge.Highlight();
    }
}

void GridItemHighlighter::HideHighlights()
{
    // The list is emptied before the first Despawn, so a later call cannot give the same view back
    // twice.
    for (auto& edge : std::exchange(_placed, {}))
        if (edge)
            _edges.Despawn(*edge);
}
}
