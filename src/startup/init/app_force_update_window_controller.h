#pragma once

#include "foundation/platform/app_store_page_redirector.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Tells that this game is too old. There is no way past it but to the newer one, so it stays.
class AppForceUpdateWindowController : public BaseWindowPresenter<>
{
public:
    AppForceUpdateWindowController(UIFrame& frame, IAppStorePageRedirector& store)
        : BaseWindowPresenter(frame, ScreenIds::AppForceUpdateWindow)
        , _store(store)
    {
    }

protected:
    void OnContinueButtonClickApproved() override { _store.RedirectToAppPageOnStore(); }

private:
    IAppStorePageRedirector& _store;
};
}
