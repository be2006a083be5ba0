/*
 * Adds a rounded share of a won level's coins to the stored jar, within its maximum, and records
 * the change for the lobby.
 */
#include "offers/piggy_bank/piggy_bank_level_controller.h"

#include "foundation/values/balance.h"

#include <cmath>

namespace velmora
{
void PiggyBankLevelController::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &PiggyBankLevelController::OnLevelSuccess);
}

void PiggyBankLevelController::OnLevelSuccess(const Message& message)
{
    // A message without data counts as a win.
    if (message.HasData() && !message.Data<LevelFinishedMessagePayload>().IsSuccess)
        return;
    auto* config = _config.Config();
    if (!config)
        return;
    int before = _model.Coins();
    // Halves go to the even number.
    float share = config->PercentAddedFromReceivedGold * static_cast<float>(_record.LevelCoinsReward);
    auto after = before + static_cast<std::int64_t>(std::nearbyint(share));
    _model.SetCoins(AsBalance(std::clamp<std::int64_t>(after, 0, std::max(config->MaxCoins, 0))));
    // Records what fitted in, not the share: 995 coins plus 10 with a maximum of 1000 records 5.
    _model.SetCoinsAddedFromLastLobbyLoad(_model.Coins() - before);
}
}
