#pragma once

#include "live_events/rewards/reward_tooltip_view.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Tells what a place wins, at the chest that the player taps. All events of the lobby share it.
//
//     co_await tooltip.Show(place, goods, token);                                  // 0: the first
//     tooltip.Move(anchor.Position(), TooltipPointerPosition::Right);
class RewardTooltipPresenter : public BasePanelPresenter<RewardTooltipView>
{
public:
    RewardTooltipPresenter(UIFrame& frame, const ITasksProgressionRewardItemViewProvider& pictures)
        : BasePanelPresenter(frame, ScreenIds::RewardTooltip)
        , _pictures(pictures)
    {
    }

    // Ready, but not seen before it is told what to point at. One that is open shows the new rewards.
    Task<> Show(int place, GoodsPayloads goods, CancellationToken token = {});
    void Move(Vec2 position, TooltipPointerPosition tooltipPosition);
    // Ends when the bubble has come.
    Task<> AlignPointerAndPositionAsync(Vec2 position, TooltipPointerPosition tooltipPosition,
                                        CancellationToken token = {});
    void Close() { HidePanel(); }

protected:
    void InitView() override { Listen(View()->CloseButton().Clicked, &RewardTooltipPresenter::HidePanel); }

private:
    void HidePanel();

    const ITasksProgressionRewardItemViewProvider& _pictures;
};
}
