#pragma once

#include "engine/container/container.h"
#include "round/quit/i_quit_confirmation_tooltip_controller.h"
#include "ui/parts/tooltip.h"

namespace velmora
{
// Whoever declines more moves, or leaves a level, is first warned of what else is lost, one thing with each press. Then
// the press does what it says.
class LevelQuitConfirmationTooltipController : public IInitializable
{
public:
    LevelQuitConfirmationTooltipController(OutOfMovesWindowPresenter& outOfMoves, LevelQuitWindowPresenter* quit,
                                           All<IQuitConfirmationTooltipController> warnings);

    void Initialize() override;

private:
    using Warning = IQuitConfirmationTooltipController;

    void ResetTooltipsShown();
    void OnOutOfMovesClosing(IDeferredInvocation& click);
    void OnQuitConfirming(IDeferredInvocation& click);
    // Null when there is nothing to warn of any more.
    Warning* GetTooltipControllerToShow() const;
    // On this side of the button that gives up.
    Task<> ShowAsync(Warning& warning, Ref<SceneObject> button, TooltipSide side, Task<> showing,
                     Disposable buttonLock);

    OutOfMovesWindowPresenter& _outOfMoves;
    LevelQuitWindowPresenter* _quit;
    std::vector<Warning*> _warnings;
};
}
