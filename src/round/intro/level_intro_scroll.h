#pragma once

#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/views/bubble_views_repository.h"
#include "level/session/level_animation.h"
#include "round/intro/intro_scroll_position_provider.h"
#include "round/layout/level_top_edge_indication.h"

namespace velmora
{
// When a level begins, the whole grid passes by until its last rows are in view. Whoever does something to the grid
// meanwhile hears of each row that comes in sight.
class LevelIntroScroll : public Component, public ILevelAnimation
{
public:
    static void Describe(Fields<LevelIntroScroll>& fields);
    void Construct(const BubbleViewsRepository& views, const IIntroScrollPositionProvider& position,
                   const IDynamicBubbleGameSettings& settings, const IBubbleDynamicUtils& grid,
                   const LevelTopEdgeIndicationModel& topEdge);

    Event<int> RowScrolledIntoView; // once for each row, the top one first

    // Once in a level.
    Task<> Scroll();
    bool Done() const { return _done; }

    // May be changed before it begins.
    float ScrollDurationPerRow() const { return _scrollDurationPerRow; }
    void SetScrollDurationPerRow(float seconds) { _scrollDurationPerRow = seconds; }
    float MaxScrollDuration() const { return _maxScrollDuration; }
    void SetMaxScrollDuration(float seconds) { _maxScrollDuration = seconds; }

protected:
    void Update() override;

private:
    Task<> Travel();
    void CheckScrolledRows();
    bool IsInView(int row) const;
    void SetOthersActive(bool active);

    float _scrollDurationPerRow = 0.07f;
    float _maxScrollDuration = 3.5f;
    float _scrollDelay = 0;
    Ref<SceneObject> _bubbleHolder;                 // travels
    std::vector<Ref<SceneObject>> _disableOnScroll; // hidden meanwhile
    Ref<SceneObject> _bubbleBounds;                 // a square of one unit, as large as what counts as in sight

    const BubbleViewsRepository* _views = nullptr;
    const IIntroScrollPositionProvider* _position = nullptr;
    const IDynamicBubbleGameSettings* _settings = nullptr;
    const IBubbleDynamicUtils* _grid = nullptr;
    const LevelTopEdgeIndicationModel* _topEdge = nullptr;
    bool _scrollInProgress = false;
    bool _done = false;
    int _rowsSeen = 0;
};
}
