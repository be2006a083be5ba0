#include "lobby/intro/lobby_intro_popup_presenter.h"

namespace velmora
{
namespace
{
const RegisterComponent<LobbyIntroPopup> LobbyIntroPopupRegistered;
}

void LobbyIntroPopup::Describe(Fields<LobbyIntroPopup>& fields)
{
    fields.Of<BaseWindow>()("saveProgressButton", &LobbyIntroPopup::_saveProgressButton);
}

void LobbyIntroPopupPresenter::InitView()
{
    View()->ShowSaveProgress(_auth.IsAnonymous());
    Listen(View()->SaveProgressButton().Clicked, &LobbyIntroPopupPresenter::OnSaveProgressClicked);
    Listen(_auth.ProviderConnected, &LobbyIntroPopupPresenter::OnProviderConnected);
}

void LobbyIntroPopupPresenter::OnProviderConnected(bool isConnected)
{
    if (auto view = View(); view && isConnected)
        view->ShowSaveProgress(false);
}
}
