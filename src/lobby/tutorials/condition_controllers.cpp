#include "lobby/tutorials/condition_controllers.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterTutorialPart<CurrentUserLevelCondition, CurrentUserLevelConditionController>
    CurrentUserLevelConditionRegistered;
const RegisterTutorialPart<RequireStarsCountCondition, RequireStarsCountConditionController>
    RequireStarsCountConditionRegistered;
const RegisterTutorialPart<FeatureActivatedCondition, FeatureActivatedConditionController>
    FeatureActivatedConditionRegistered;
const RegisterTutorialPart<LoadingFinishedCondition, LoadingFinishedConditionController>
    LoadingFinishedConditionRegistered;
const RegisterTutorialPart<LobbyScreensViewContainerChangedCondition,
                           LobbyScreensViewContainerChangedConditionController>
    LobbyScreensViewContainerChangedConditionRegistered;
const RegisterTutorialPart<OtherTutorialFinishCondition, OtherTutorialFinishConditionController>
    OtherTutorialFinishConditionRegistered;
const RegisterTutorialPart<PreLevelBoosterUnlockedCondition, PreLevelBoosterUnlockedConditionController>
    PreLevelBoosterUnlockedConditionRegistered;
const RegisterTutorialPart<PreLevelBoostersUnlockedCondition, PreLevelBoostersUnlockedConditionController>
    PreLevelBoostersUnlockedConditionRegistered;
}

// ---- The player

void CurrentUserLevelConditionController::Initialize()
{
    int level = _user.UserLevel();
    if (int previous = _preferences.GetInt(PrevSessionUserLevelKey, level); previous != level)
        OnUserLevelChanged(level, previous);
    _user.UserLevelChanged.Add(this, &CurrentUserLevelConditionController::OnUserLevelChanged);
}

void CurrentUserLevelConditionController::OnUserLevelChanged(int, int previous)
{
    if (Contains(previous) != IsConditionReached())
        ConditionStateChanged();
}

// ---- The game

void FeatureActivatedConditionController::Initialize()
{
    _features.FeatureStateChanged.Add(this, &FeatureActivatedConditionController::OnFeatureStateChanged);
    OnFeatureStateChanged(_feature, _features.IsFeatureEnabled(_feature));
}

void FeatureActivatedConditionController::OnFeatureStateChanged(FeatureType feature, bool isActive)
{
    if (feature == _feature && isActive)
        Reach();
}

void LoadingFinishedConditionController::Initialize()
{
    if (_loading.IsLoading())
        _loading.LoadingFinished.Add(this, &LoadingFinishedConditionController::OnLoadingFinished);
    else
        Reach();
}

void LobbyScreensViewContainerChangedConditionController::Initialize()
{
    _screens.ContainerChanged.Add(this, &LobbyScreensViewContainerChangedConditionController::OnContainerChanged);
}

void LobbyScreensViewContainerChangedConditionController::OnContainerChanged(int index)
{
    if (index != _containerIndex)
        return;
    _screens.ContainerChanged.Remove(this, &LobbyScreensViewContainerChangedConditionController::OnContainerChanged);
    Reach();
}

// ---- Boosters to begin a level with

void PreLevelBoosterUnlockedConditionController::Initialize()
{
    _user.UserLevelChanged.Add(this, &PreLevelBoosterUnlockedConditionController::OnUserLevelChanged);
    Evaluate(_user.UserLevel());
}

void PreLevelBoosterUnlockedConditionController::Evaluate(int level)
{
    auto isOtherWaiting = [&](const PreLevelBoostersConfiguration& row)
    {
        return row.Booster != _booster && row.UnlockLevel <= level && !_inventory.IsTutorialRewardReceived(row.Booster);
    };
    if (level >= _configuration.GetConfigForBooster(_booster).UnlockLevel &&
        std::ranges::none_of(_configuration.BoosterConfigurations, isOtherWaiting))
        Reach();
}

void PreLevelBoostersUnlockedConditionController::Initialize()
{
    _user.UserLevelChanged.Add(this, &PreLevelBoostersUnlockedConditionController::OnUserLevelChanged);
    Evaluate(_user.UserLevel());
}

void PreLevelBoostersUnlockedConditionController::Dispose()
{
    if (_isGroupNeedless)
        _storage.SetExecuted(_condition.GroupTutorial);
}

std::vector<PreLevelBooster> PreLevelBoostersUnlockedConditionController::FindPendingBoosters() const
{
    std::vector<PreLevelBooster> pending;
    for (auto& name : _condition.IndividualTutorials)
        if (!_storage.IsExecuted(name))
            for (auto& condition : FindTutorial(name)->Conditions)
                if (auto* unlocked =
                        dynamic_cast<TutorialPartRecord<PreLevelBoosterUnlockedCondition>*>(condition.get()))
                    pending.push_back(unlocked->record.BoosterType);
    return pending;
}

void PreLevelBoostersUnlockedConditionController::Evaluate(int level)
{
    auto pending = FindPendingBoosters();
    _isGroupNeedless = _isGroupNeedless || pending.size() < 2;
    auto isWaiting = [&](const PreLevelBoostersConfiguration& row)
    { return row.UnlockLevel <= level && std::ranges::count(pending, row.Booster) > 0; };
    if (pending.size() >= 2 && std::ranges::count_if(_configuration.BoosterConfigurations, isWaiting) >= 2)
        Reach();
}
}
