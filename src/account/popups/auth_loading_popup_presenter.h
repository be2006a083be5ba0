#pragma once

#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Lies over everything while the player's account changes.
//
//     auto loading = _authLoading.Show();
class AuthLoadingPopupPresenter : public BaseWindowPresenter<>
{
public:
    explicit AuthLoadingPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::AuthLoadingPopup)
    {
    }
    // It stays until the last of these is disposed.
    Disposable Show();
    // Or can't be shown: then there is none.
    Task<> WaitUntilShownAsync() const;

private:
    Task<> KeepOpenAsync();

    int _holds = 0;
    Task<> _open;
};
}
