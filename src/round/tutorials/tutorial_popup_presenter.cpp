/*
 * Shows one tutorial popup at a time and keeps the caller waiting on `_read`, which either button
 * or the closing of the window completes.
 */
#include "round/tutorials/tutorial_popup_presenter.h"

#include "engine/tasks/waits.h"

namespace velmora
{
Task<> TutorialPopupPresenter::ShowTutorialPopupAsync(std::shared_ptr<TutorialPopupProps> props,
                                                      CancellationToken token)
{
    while (IsWindowOpenOrOpening())
        co_await NextFrame(token);
    // Renewed for each showing, since a source that is already completed would end the next wait
    // at once.
    _read = {};
    if (TryOpenWindow(std::move(props)))
        co_await WaitFor(_read.Task(), token);
}

// The level goes on with the click, not when the window has gone.
void TutorialPopupPresenter::OnContinueButtonClicked()
{
    _read.SetResult();
    BaseWindowPresenter::OnContinueButtonClicked();
}

void TutorialPopupPresenter::OnCloseButtonClicked()
{
    _read.SetResult();
    BaseWindowPresenter::OnCloseButtonClicked();
}

// Whoever closed it.
void TutorialPopupPresenter::OnClosed()
{
    // Undoes the Add in InitView.
    WindowClosed.Remove(this, &TutorialPopupPresenter::OnClosed);
    _read.SetResult();
}
}
