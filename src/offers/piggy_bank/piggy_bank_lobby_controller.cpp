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
    auto icon = _icon.ShowIconAsync(nullptr, _lifetimeToken);
    if (_icon.HasNews())
        _queue.Enqueue([this, icon](CancellationToken token) { return ShowNewsAsync(icon, std::move(token)); },
                       LobbyInitializedActionsQueue::PiggyBankBreakReminder);
}

// Before the next level's popup, through which most players go on at once.
Task<> PiggyBankLobbyController::ShowNewsAsync(Task<> icon, CancellationToken token)
{
    co_await icon;
    co_await _loading.WaitLoadingFinishedAsync(token);
    co_await _icon.ShowNewsAsync(token);
}
}
