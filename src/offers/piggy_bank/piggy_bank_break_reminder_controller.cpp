/*
 * Shows the jar unasked on two occasions: once as an introduction in the lobby, and after the shop
 * is closed with a full jar. Both wait for a turn and open the same main window.
 */
#include "offers/piggy_bank/piggy_bank_break_reminder_controller.h"

#include "analytics/popup_opening_trigger.h"
#include "engine/base/enum_names.h"
#include "engine/scene/scene_manager.h"
#include "foundation/scenes/scene_loader.h"

namespace velmora
{
void PiggyBankBreakReminderController::Initialize()
{
    _shop.CloseButtonClicked.Add(this, &PiggyBankBreakReminderController::OnShopClosed);
    if (_config.Config() && !_model.IsIntroReminderPlayed() && SceneManager::ActiveName() == SceneNames::Lobby)
        _turns.Show([this](CancellationToken token) { return ShowIntroductoryReminderAsync(std::move(token)); },
                    LobbyInitializedActionsQueue::PiggyBankBreakReminder);
}

void PiggyBankBreakReminderController::OnShopClosed()
{
    auto* config = _config.Config();
    // With a MaxCoins of 1000, 999 coins bring no reminder and 1000 do.
    if (config && _model.Coins() >= config->MaxCoins)
        _turns.Show([this](CancellationToken token) { return ShowPiggyBankMainPopupAsync(std::move(token)); },
                    LobbyInitializedActionsQueue::PiggyBankBreakReminder);
}

Task<> PiggyBankBreakReminderController::ShowIntroductoryReminderAsync(CancellationToken token)
{
    // Noted when the turn comes, before the window opens, so the introduction isn't repeated even
    // if the opening fails.
    _model.SetIntroReminderPlayed();
    return ShowPiggyBankMainPopupAsync(std::move(token));
}

Task<> PiggyBankBreakReminderController::ShowPiggyBankMainPopupAsync(CancellationToken token)
{
    // _offers may be null; otherwise the jar waits until no offer is showing.
    if (_offers)
        co_await WaitUntil([this] { return !_offers->IsShowing(); }, token);
    auto trigger = std::string(EnumName(PopupOpeningTrigger::PiggyBankStoreClosedReminder));
    co_await _main.TryInstantiateAndOpenWindowAsync(nullptr, trigger, token);
    // The task lasts as long as the flow, so the turn isn't given up while the player is still
    // breaking the jar.
    if (_flow.IsInProgress())
        co_await WaitUntil([this] { return !_flow.IsInProgress(); }, token);
}
}
