#pragma once

#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// The player's jar: what is in it, and what a broken one still owes them.
class PiggyBankModel
{
public:
    explicit PiggyBankModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    Event<int> CoinsChanged;

    int Coins() const { return _preferences.GetInt("PiggyBank.Coins"); }
    void SetCoins(int coins)
    {
        _preferences.SetInt("PiggyBank.Coins", coins);
        Tell("The jar's coins change", CoinsChanged, coins);
    }

    // Coins of a paid jar that the player hasn't taken yet; nothing while none wait.
    std::optional<int> LastBreakRewardedCoins() const
    {
        return _preferences.TryGetInt("PiggyBank.LastBreakRewardedCoins");
    }
    // With the bundle that was sold with them, whatever is sold by the time they are taken.
    void SetLastBreak(int coins, const std::string& goodsBundleId, double priceUsd)
    {
        _preferences.SetInt("PiggyBank.LastBreakRewardedCoins", coins);
        _preferences.SetString("PiggyBank.LastBreakGoodsBundle", goodsBundleId);
        _lastBreakPrice = priceUsd;
    }
    void ForgetLastBreak()
    {
        _preferences.DeleteKey("PiggyBank.LastBreakRewardedCoins");
        _preferences.DeleteKey("PiggyBank.LastBreakGoodsBundle");
        _lastBreakPrice = 0;
    }
    std::string LastBreakGoodsBundleId() const { return _preferences.GetString("PiggyBank.LastBreakGoodsBundle", ""); }
    // For reports; nobody knows it any more after a restart.
    double LastBreakPrice() const { return _lastBreakPrice; }

    // What the last won level changed, until the lobby has shown it.
    std::optional<int> CoinsAddedFromLastLobbyLoad() const { return _preferences.TryGetInt(AddedKey); }
    void SetCoinsAddedFromLastLobbyLoad(std::optional<int> coins) { _preferences.SetInt(AddedKey, coins); }

    // The player has been shown once what this is.
    bool IsIntroReminderPlayed() const { return _preferences.GetBoolean("PiggyBank.IsIntroReminderPlayed", false); }
    void SetIntroReminderPlayed() { _preferences.SetBoolean("PiggyBank.IsIntroReminderPlayed", true); }

private:
    static constexpr const char* AddedKey = "PiggyBank.CoinsChangedFromLastLobbyLoad";

    IPlayerPrefsRepository& _preferences;
    double _lastBreakPrice = 0;
};
}
