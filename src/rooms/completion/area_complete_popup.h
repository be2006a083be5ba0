#pragma once

#include "animation/effect.h"
#include "rooms/model/room_model.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// Celebrates a finished room, step by step.
class AreaCompletePopup : public BaseWindow
{
public:
    static void Describe(Fields<AreaCompletePopup>& fields);

    // False when there is no such step.
    bool TryPlayStep(int step, CancellationToken token);
    // False when none was playing.
    bool TryCompleteActiveSteps();

private:
    std::vector<Ref<Effect>> _stepsEffects;
};

// Each room has its own: the template "AreaCompletePopup_" with the room's name. A press on the button ends the step
// that plays, or begins the next one; after the last it closes the popup.
class AreaCompletePopupPresenter : public BaseWindowPresenter<AreaCompletePopup>
{
public:
    AreaCompletePopupPresenter(UIFrame& frame, CancellationToken lifetimeToken, RoomModel& model)
        : BaseWindowPresenter(frame, "AreaCompletePopup")
        , _lifetimeToken(std::move(lifetimeToken))
        , _model(model)
    {
    }
    Task<> OpenAsync(CancellationToken token);

protected:
    void OnContinueButtonClicked() override;

private:
    bool TryPlayNextStep() { return View()->TryPlayStep(_animationIndex++, _lifetimeToken); }

    CancellationToken _lifetimeToken;
    RoomModel& _model;
    int _animationIndex = 0; // the step that comes next
};
}
