#pragma once

#include "foundation/loading/loading_controller.h"
#include "offers/piggy_bank/piggy_bank_break_controller.h"
#include "offers/piggy_bank/piggy_bank_lobby_icon.h"

namespace velmora
{
// The jar as the player comes home: there is something in it, they get what an earlier one still owes them, and its
// icon shows what the last level brought.
class PiggyBankLobbyController : public IInitializable
{
public:
    PiggyBankLobbyController(PiggyBankModel& model, const PiggyBankConfigService& config,
                             PiggyBankBreakController& breaking, PiggyBankLobbyIconController& icon,
                             LoadingController& loading, CancellationToken lifetimeToken)
        : _model(model)
        , _config(config)
        , _breaking(breaking)
        , _icon(icon)
        , _loading(loading)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;

private:
    Task<> ShowIconAsync();

    PiggyBankModel& _model;
    const PiggyBankConfigService& _config;
    PiggyBankBreakController& _breaking;
    PiggyBankLobbyIconController& _icon;
    LoadingController& _loading;
    CancellationToken _lifetimeToken;
};
}
