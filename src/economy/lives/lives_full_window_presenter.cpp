/*
 * Shows the player's lives in a window and tells the outcome through one of two events. InitView
 * fills the window, and the approved clicks on continue and close raise the confirm and cancel
 * events.
 */
#include "economy/lives/lives_full_window_presenter.h"

namespace velmora
{
namespace
{
const RegisterComponent<LivesFullWindowView> LivesFullWindowViewRegistered;
}

void LivesFullWindowView::Describe(Fields<LivesFullWindowView>& fields)
{
    fields.Of<BaseWindow>();
    fields("maxLives", &LivesFullWindowView::_maxLives)("titleText", &LivesFullWindowView::_titleText);
}

void LivesFullWindowView::Show(int lives, const std::string& title)
{
    _maxLives->SetText(std::to_string(lives));
    _titleText->SetText(title);
}

Task<> LivesFullWindowPresenter::OpenAsync()
{
    // If the window is open or opening already, nothing is raised here, as its own clicks will
    // tell the outcome.
    if (!IsWindowOpenOrOpening() && !co_await TryInstantiateAndOpenWindowAsync())
        CancelButtonClick();
}

void LivesFullWindowPresenter::InitView()
{
    // Lives can come back without being full, so the title depends on the number just now.
    View()->Show(_lives.UserLives(), _lives.IsMaxLives() ? "Lives are Full!" : "Lives Restored!");
}

void LivesFullWindowPresenter::OnContinueButtonClickApproved()
{
    BaseWindowPresenter::OnContinueButtonClickApproved();
    ConfirmButtonClick();
}

void LivesFullWindowPresenter::OnCloseButtonClickApproved()
{
    BaseWindowPresenter::OnCloseButtonClickApproved();
    CancelButtonClick();
}
}
