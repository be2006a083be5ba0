#pragma once

#include "economy/lives/lives_config.h"
#include "foundation/preferences/player_prefs_repository.h"

#include <optional>

namespace velmora
{
// The player's lives. A level that isn't won takes one, unless they are unlimited just now.
class ILivesModel
{
public:
    virtual ~ILivesModel() = default;

    Event<int, int> UserLivesChanged; // the new number and the one before
    Event<> UnlimitedLivesChanged;
    Event<> LivesRefilled;
    Event<int> LivesRestoredFromAds;

    virtual int UserLives() const = 0;
    // Never below 0 nor above what a player can have.
    virtual void SetUserLives(int lives) = 0;
    virtual bool IsMaxLives() const = 0;
    // Nothing once that time is over.
    virtual std::optional<DateTime> LivesUnlimitedTillTime() const = 0;
    bool IsLivesUnlimited() const { return LivesUnlimitedTillTime().has_value(); }
    virtual void Refill() = 0;
    virtual void RestoreLivesFromAds(int amount) = 0;
    // So much longer, if they are unlimited already.
    virtual void MakeLivesUnlimited(TimeSpan timeSpan) = 0;
};

class LivesModel : public ILivesModel
{
public:
    LivesModel(const ILivesConfig& config, IPlayerPrefsRepository& preferences)
        : _config(config)
        , _preferences(preferences)
    {
    }
    int UserLives() const override { return _preferences.GetInt("UserLives", _config.InitialLives()); }
    void SetUserLives(int lives) override;
    bool IsMaxLives() const override { return UserLives() == _config.MaxLives(); }
    std::optional<DateTime> LivesUnlimitedTillTime() const override;
    void Refill() override;
    void RestoreLivesFromAds(int amount) override;
    void MakeLivesUnlimited(TimeSpan timeSpan) override;

private:
    const ILivesConfig& _config;
    IPlayerPrefsRepository& _preferences;
};
}
