#include "rooms/completion/area_complete_popup.h"

#include "engine/text/text.h"

namespace velmora
{
namespace
{
const RegisterComponent<AreaCompletePopup> AreaCompletePopupRegistered;
}

void AreaCompletePopup::Describe(Fields<AreaCompletePopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("stepsEffects", &AreaCompletePopup::_stepsEffects);
}

bool AreaCompletePopup::TryPlayStep(int step, CancellationToken token)
{
    if (step >= std::ssize(_stepsEffects))
        return false;
    Forget(_stepsEffects[step]->PlayAsync(std::move(token)));
    return true;
}

bool AreaCompletePopup::TryCompleteActiveSteps()
{
    bool anyPlayed = false;
    for (auto& effect : _stepsEffects)
        if (effect->IsPlaying())
        {
            effect->Complete();
            anyPlayed = true;
        }
    return anyPlayed;
}

Task<> AreaCompletePopupPresenter::OpenAsync(CancellationToken token)
{
    TryChangeWindowId("AreaCompletePopup_" + ReplaceAll(_model.ActiveRoomConfig().RoomName, " ", ""));
    _animationIndex = 0;
    if (co_await TryInstantiateAndOpenWindowAsync(nullptr, {}, std::move(token)))
        TryPlayNextStep();
}

void AreaCompletePopupPresenter::OnContinueButtonClicked()
{
    if (!View()->TryCompleteActiveSteps() && !TryPlayNextStep())
        BaseWindowPresenter::OnContinueButtonClicked();
}
}
