#pragma once

#include "engine/visuals/line_renderer.h"
#include "grid/bubble_level.h"
#include "grid/grid_item_type.h"
#include "shooting/aim/aim_line_debug_util.h"

namespace velmora
{
// The line's colours for one kind of bubble in front.
struct AimLineGridItemTypeConfig
{
    velmora::GridItemType GridItemType = velmora::GridItemType::Empty;
    Color AimLineColor;
    Color EffectLineColor; // of the glow around it
    static void Describe(Fields<AimLineGridItemTypeConfig>& fields);
};

// The way that a shot would take: a row of soft dots from the shooter to the cell where the bubble will hang.
class AimLineView : public Component
{
public:
    static void Describe(Fields<AimLineView>& fields);
    void Construct(BubbleLevel& level, const IDynamicBubbleGameSettings& sizes, const IBubbleGameSettings& settings,
                   AimLineDebugUtil& debug);

    void Show() { Object().SetActive(true); }
    void Hide();
    void SetPoints(const std::vector<Vec2>& points);
    // Where the bubble will hang; nothing when it finds no place.
    void SetTarget(std::optional<Vec2> target);
    void SetColor(GridItemType type);

private:
    std::vector<Vec2> MaskPointsOutsideVisibleArea(std::vector<Vec2> points) const;

    Ref<LineRenderer> _mainLine;
    Ref<LineRenderer> _glowLine;
    Ref<SceneObject> _head; // turned the way of the shot
    Ref<SpriteRenderer> _target;
    // The first one serves every type without its own.
    std::vector<AimLineGridItemTypeConfig> _gridItemTypeConfigs;
    Ref<BubbleLevel> _level;
    const IBubbleGameSettings* _settings = nullptr;
    AimLineDebugUtil* _debug = nullptr;
};
}
