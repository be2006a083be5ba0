/*
 * Makes a loss of lives one of the reliable actions, which can be saved and created again in a
 * later run. This class adds a number of lives and a time to what is saved. The models aren't part
 * of that and are handed to the constructor each time.
 */
#pragma once

#include "economy/lives/refill_lives_model.h"
#include "foundation/reliable_actions/base_reliable_action.h"
#include "level/features/features_model.h"

namespace velmora
{
// The life that a level costs unless it is won. Ending the game in the middle of the level doesn't save it.
class DecreaseLifeReliableAction : public BaseReliableAction
{
public:
    // isFallbackCreated goes to the base class, and Invoke asks for it there to decide about the
    // clock.
    DecreaseLifeReliableAction(ReliableActionsStorage& reliableActionsStorage, ILivesModel& lives,
                               IRefillLivesModel& refill, const IFeaturesModel& features,
                               IPlayerPrefsRepository& preferences, bool isFallbackCreated);

    int SaveId() const override { return 1; }
    FallbackInvocationType FallbackInvocation() const override { return FallbackInvocationType::OnAppLaunch; }
    void Save(const std::string& baseSaveKey) override;
    void Load(const std::string& baseSaveKey) override;
    void DeleteSave(const std::string& baseSaveKey) override;

protected:
    bool CanBeInvoked() const override;
    void Invoke() override;

private:
    ILivesModel& _lives;
    IRefillLivesModel& _refill;
    const IFeaturesModel& _features;
    IPlayerPrefsRepository& _preferences;
    // One life, unless Load brings another number.
    int _decreaseValue = 1;
    DateTime _lifeSpendTime;
};
}
