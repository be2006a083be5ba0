#pragma once

#include "engine/container/async_initializable.h"
#include "grid/bubble_level.h"
#include "level/file/level_fail_condition_type.h"
#include "ui/panels/base_panel_presenter.h"

namespace velmora
{
// A line across the play field that the grid must not grow over.
class MaxRowsIndicatorView : public BasePanel
{
public:
    static void Describe(Fields<MaxRowsIndicatorView>& fields);
    SceneObject& Line() const { return *_line; }

private:
    Ref<SceneObject> _line;
};

// Puts it between the last row that is allowed and the next.
class MaxRowsIndicatorPresenter : public BasePanelPresenter<MaxRowsIndicatorView>, public IAsyncInitializable
{
public:
    MaxRowsIndicatorPresenter(UIFrame& frame, BubbleLevel& level, IBubbleDynamicUtils& positions,
                              IDynamicBubbleGameSettings& settings, const LevelFailConditionPayload& payload)
        : BasePanelPresenter(frame, "MaxRowsIndicatorView")
        , _level(level)
        , _positions(positions)
        , _settings(settings)
        , _rowsCount(payload.RowsCount)
    {
    }
    Task<> InitializeAsync(CancellationToken token) override;

protected:
    void OnOpened() override;

private:
    BubbleLevel& _level;
    IBubbleDynamicUtils& _positions;
    IDynamicBubbleGameSettings& _settings;
    int _rowsCount;
};
}
