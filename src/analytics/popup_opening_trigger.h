#pragma once

#include "game.h"

#include <cstdint>

namespace velmora
{
// Which screen or button asked for a window. Windows carry its name, and reports tell it.
enum class PopupOpeningTrigger : std::int32_t
{
    Unknown = 0,
    SalesPopUp = 1,
    OutOfMovesPopup = 2,
    LivesButton = 3,
    CoinsButton = 4,
    BoosterButton = 5,
    RefillLivesPopup = 6,
    BuyPreLevelBoosterPopup = 7,
    PiggyBankIcon = 8,
    PiggyBankStoreClosedReminder = 9,
    LobbyScreensButton = 10,
    LevelIntroPopup = 11,
    LevelFailedPopup = 12,
    RemoveAdsLobbyIcon = 13,
    RemoveAdsPurchaseConfirmation = 14,
    TasksWindow = 15,
    HourlyBonusLobbyIcon = 16,
    HourlyBonusAllAttemptsCompleted = 17
};
}
