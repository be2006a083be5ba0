#pragma once

#include "tutorials/tutorial_popup.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// The popup in which a level explains something. It stands ready in the scene.
class TutorialPopupPresenter : public BaseWindowPresenter<TutorialPopup, TutorialPopupProps>
{
public:
    explicit TutorialPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, TutorialPopup::Id)
    {
    }

    // Ends when the player has read it, or at once when it can't be shown. Two at a time follow each other.
    Task<> ShowTutorialPopupAsync(std::shared_ptr<TutorialPopupProps> props, CancellationToken token);

protected:
    void InitView() override { WindowClosed.Add(this, &TutorialPopupPresenter::OnClosed); }
    void OnContinueButtonClicked() override;
    void OnCloseButtonClicked() override;

private:
    void OnClosed();

    CompletionSource<> _read;
};
}
