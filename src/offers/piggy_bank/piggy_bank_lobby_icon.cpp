/*
 * Draws the lobby icon of the jar and opens the main window when it is tapped. The controller
 * passes each change of the model's coins to the panel, which updates the picture and the label.
 * PlayIconIndication then turns the change recorded by the last level into an effect and clears
 * the record.
 */
#include "offers/piggy_bank/piggy_bank_lobby_icon.h"

#include "analytics/popup_opening_trigger.h"
#include "economy/goods/coins_formatter.h"
#include "engine/base/enum_names.h"
#include "foundation/scenes/scene_loader.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<PiggyBankLobbyIconPanel> PiggyBankLobbyIconPanelRegistered;
}

void PiggyBankLobbyIconPanel::Describe(Fields<PiggyBankLobbyIconPanel>& fields)
{
    fields.Of<EventIcon>();
    fields("jar", &PiggyBankLobbyIconPanel::_jar)("coins", &PiggyBankLobbyIconPanel::_coins);
    fields("change", &PiggyBankLobbyIconPanel::_change);
    fields("coinsEffect", &PiggyBankLobbyIconPanel::_coinsEffect);
    fields("fullEffect", &PiggyBankLobbyIconPanel::_fullEffect);
}

void PiggyBankLobbyIconPanel::SetCoins(int coins, int maxCoins)
{
    _isFull = coins == maxCoins;
    _jar->Fill(coins, maxCoins);
    _coins->SetText(_isFull ? "Full" : CoinsFormatter::Format(coins));
}

Task<> PiggyBankLobbyIconPanel::ShowCoinsChangeIndicationAsync(int addedCoins)
{
    _change->SetText(fmt::format("+{}", addedCoins));
    co_await _coinsEffect->PlayAsync(Token());
    // Full is judged after the coins have dropped in, by the latest SetCoins.
    if (_isFull)
        co_await ShowFullAsync();
}

void PiggyBankLobbyIconController::InitView()
{
    UpdateCoins(_model.Coins());
    Listen(_model.CoinsChanged, &PiggyBankLobbyIconController::UpdateCoins);
    Listen(View()->Button().Clicked, &PiggyBankLobbyIconController::OnClicked);
}

void PiggyBankLobbyIconController::UpdateCoins(int coins)
{
    View()->SetCoins(coins, MaxCoins());
}

void PiggyBankLobbyIconController::OnClicked()
{
    Forget(_main.TryInstantiateAndOpenWindowAsync(nullptr, std::string(EnumName(PopupOpeningTrigger::PiggyBankIcon))));
}

void PiggyBankLobbyIconController::PlayIconIndication()
{
    // The record is kept when there is no view, so a later call can still show it.
    if (!View())
        return;
    auto added = _model.CoinsAddedFromLastLobbyLoad();
    // A recorded 5 shows "+5". A recorded 0, as a win with an already full jar leaves, plays the
    // full effect. With no record, that effect plays only for a full jar on the way back from a
    // level.
    if (added && *added > 0)
        Forget(View()->ShowCoinsChangeIndicationAsync(*added));
    else if (added || (_model.Coins() == MaxCoins() && _previousScene.PrevSceneName == SceneNames::Level))
        Forget(View()->ShowFullAsync());
    // Cleared once handled, so the same change isn't shown again.
    _model.SetCoinsAddedFromLastLobbyLoad({});
}
}
