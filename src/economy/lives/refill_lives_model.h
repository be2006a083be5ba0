#pragma once

#include "economy/lives/lives_model.h"

namespace velmora
{
// The clock that brings lost lives back, one after the other. It runs while the player has fewer than they can have.
class IRefillLivesModel
{
public:
    virtual ~IRefillLivesModel() = default;

    Event<> LifeSpendLastTimeChanged;

    // Since when the next life is on its way. Nothing while the clock stands still.
    virtual std::optional<DateTime> LifeSpendLastTime() const = 0;
    virtual void SetLifeSpendLastTime(std::optional<DateTime> time) = 0;
    // When all will be back.
    virtual DateTime LivesWillRestoreAt() const = 0;
    virtual TimeSpan LifeRefillTimePassed() const = 0;
    // Until the next life; below zero when it is overdue.
    virtual TimeSpan LifeRefillTimeLeft() const = 0;
};

class RefillLivesModel : public IRefillLivesModel
{
public:
    RefillLivesModel(IPlayerPrefsRepository& preferences, const ILivesConfig& config, const ILivesModel& lives)
        : _preferences(preferences)
        , _config(config)
        , _lives(lives)
    {
    }
    std::optional<DateTime> LifeSpendLastTime() const override;
    void SetLifeSpendLastTime(std::optional<DateTime> time) override;
    DateTime LivesWillRestoreAt() const override;
    TimeSpan LifeRefillTimePassed() const override;
    TimeSpan LifeRefillTimeLeft() const override;

private:
    IPlayerPrefsRepository& _preferences;
    const ILivesConfig& _config;
    const ILivesModel& _lives;
};
}
