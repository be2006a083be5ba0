#pragma once

#include "engine/container/pool.h"
#include "engine/scene/component_type.h"
#include "game.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// Marks one cell that a shot would change.
class AimEdgeView : public Component
{
public:
    using Pool = engine::Pool<AimEdgeView, const IDynamicBubbleGameSettings&>;
    static PoolSetup<AimEdgeView> TenReady();
    static void Describe(Fields<AimEdgeView>& fields);

    void OnSpawned(const IDynamicBubbleGameSettings& settings, Pool& pool);
    void OnDespawned() { ShowFilled(false); }
    // Something hangs in the cell.
    void Highlight() { ShowFilled(true); }

private:
    void ShowFilled(bool isFilled);

    Ref<SceneObject> _emptyCell;
    Ref<SceneObject> _filledCell;
};

struct CellsToHighlight
{
    std::vector<Vec2Int> cells;
    std::vector<Vec2> worldPositions;
};

class IGridItemHighlighter
{
public:
    virtual ~IGridItemHighlighter() = default;
    virtual void PlaceHighlights(const CellsToHighlight& highlights) = 0;
    virtual void HideHighlights() = 0;
};

class GridItemHighlighter : public IGridItemHighlighter
{
public:
    GridItemHighlighter(AimEdgeView::Pool& edges, const BubbleViewsRepository& views,
                        const IDynamicBubbleGameSettings& settings)
        : _edges(edges)
        , _views(views)
        , _settings(settings)
    {
    }

    void PlaceHighlights(const CellsToHighlight& highlights) override;
    void HideHighlights() override;

private:
    AimEdgeView::Pool& _edges;
    const BubbleViewsRepository& _views;
    const IDynamicBubbleGameSettings& _settings;
    std::vector<Ref<AimEdgeView>> _placed;
};
}
