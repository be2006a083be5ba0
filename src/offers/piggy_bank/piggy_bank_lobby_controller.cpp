#include "offers/piggy_bank/piggy_bank_lobby_controller.h"

namespace velmora
{
void PiggyBankLobbyController::Initialize()
{
    _breaking.ShowResultLater();
    auto* config = _config.Config();
    if (!config)
        return;
    if (_model.Coins() == 0)
        _model.SetCoins(config->RefillCoins);
    Forget(ShowIconAsync());
}

// What the last level brought drops in beside whatever else comes: nobody waits for it.
Task<> PiggyBankLobbyController::ShowIconAsync()
{
    co_await _icon.ShowIconAsync(nullptr, _lifetimeToken);
    co_await _loading.WaitLoadingFinishedAsync(_lifetimeToken);
    _icon.PlayIconIndication();
}
}
