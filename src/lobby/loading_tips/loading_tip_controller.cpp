/*
 * Puts a tip on the loading view of a level, if the view has a place for one and the model has a
 * tip to give.
 */
#include "lobby/loading_tips/loading_tip_controller.h"

#include "lobby/loading_tips/loading_tip_view.h"

namespace velmora
{
void LoadingTipController::OnLoadingViewInstantiated(BaseLoadingView& view, const std::string& taskName)
{
    auto* tipView = taskName == "Level" ? view.Object().GetInChildren<LoadingTipView>(true) : nullptr;
    auto* tip = tipView ? _model.GetRandomTipForUserLevel(_user.UserLevel()) : nullptr;
    if (!tip)
        return;
    // IsKnown has to be asked before the next line, which marks this very tip as known.
    tipView->Show(*tip, _model.IsKnown(tip->Tip));
    _model.SetLastShownLoadingTip(tip->Tip);
}
}
