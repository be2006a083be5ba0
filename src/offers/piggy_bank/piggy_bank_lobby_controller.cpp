#include "offers/piggy_bank/piggy_bank_lobby_controller.h"

#include "engine/tasks/waits.h"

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

Task<> PiggyBankLobbyController::ShowIconAsync()
{
    co_await _icon.ShowIconAsync(nullptr, _lifetimeToken);
    // Nobody would see it behind what comes first.
    co_await WaitUntil([this] { return !_loading.IsLoading() && _queue.HasInitializeQueueExecuted(); }, _lifetimeToken);
    _icon.PlayIconIndication();
}
}
