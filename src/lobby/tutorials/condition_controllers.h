/*
 * Decides when a lobby tutorial may begin. Each kind of condition has a small struct with the
 * values from the tutorial's configuration and a controller that is built from it and answers
 * IsConditionReached. Some controllers work the answer out from the user model whenever they are
 * asked, others keep a flag in ConditionController, and one fixes it when it is built.
 * ConditionStateChanged tells a listener to ask again. Models and services are held by reference
 * and have to outlive the controllers.
 */
#pragma once

#include "account/user_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_config_service.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "foundation/loading/loading_controller.h"
#include "level/features/features_model.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "tutorials/tutorial_config.h"
#include "tutorials/tutorials_state_storage.h"

namespace velmora
{
// One that is set from outside.
class ConditionController : public IConditionController
{
public:
    bool IsConditionReached() const override { return _isReached; }

protected:
    // The flag is stored before the event goes out, because a listener such as
    // LobbyTutorialController asks IsConditionReached inside its handler and would still get the
    // old answer otherwise. The event is raised even when the value stays the same, so listeners
    // must bear being told twice.
    void SetReached(bool isReached)
    {
        _isReached = isReached;
        ConditionStateChanged();
    }
    // Changes the answer without telling anyone, so nothing starts by it: a listener sees the new
    // value when it next asks, for instance in the TryStart that ends
    // LobbyTutorialController::Initialize.
    void SetReachedQuietly(bool isReached) { _isReached = isReached; }
    void Reach() { SetReached(true); }

private:
    bool _isReached = false;
};

// ---- The player

// They are at one of these levels.
struct CurrentUserLevelCondition
{
    std::vector<int> Levels;
    static void Describe(Fields<CurrentUserLevelCondition>& fields)
    {
        fields("levels", &CurrentUserLevelCondition::Levels);
    }
};

// Keeps no answer of its own: the level is read from the user model at each question, so the
// condition can also stop being reached. With levels 3 and 5 it holds at 3, not at 4, and again at
// 5; with an empty list it never holds.
class CurrentUserLevelConditionController : public IConditionController, public IInitializable, public IDisposable
{
public:
    // The preference outlives the controller, so renaming this key loses the level that an earlier
    // Dispose wrote under it.
    static constexpr const char* PrevSessionUserLevelKey = "CurrentUserLevelConditionModel.PrevSessionUserLevel";

    CurrentUserLevelConditionController(const CurrentUserLevelCondition& condition, IUserModel& user,
                                        IPlayerPrefsRepository& preferences)
        : _levels(condition.Levels)
        , _user(user)
        , _preferences(preferences)
    {
    }

    bool IsConditionReached() const override { return Contains(_user.UserLevel()); }
    void Initialize() override;
    void Dispose() override { _preferences.SetInt(PrevSessionUserLevelKey, _user.UserLevel()); }

private:
    bool Contains(int level) const { return std::ranges::count(_levels, level) > 0; }
    void OnUserLevelChanged(int level, int previous);

    std::vector<int> _levels;
    IUserModel& _user;
    IPlayerPrefsRepository& _preferences;
};

// They have so many stars.
struct RequireStarsCountCondition
{
    int StarsCount = 0;
    static void Describe(Fields<RequireStarsCountCondition>& fields)
    {
        fields("starsCount", &RequireStarsCountCondition::StarsCount);
    }
};

// Asks the user model for the stars each time, so spending them can undo the condition. With
// starsCount 3, exactly three are enough; the default of 0 is reached with no stars at all.
class RequireStarsCountConditionController : public IConditionController, public IInitializable
{
public:
    RequireStarsCountConditionController(const RequireStarsCountCondition& condition, IUserModel& user)
        : _starsCount(condition.StarsCount)
        , _user(user)
    {
    }

    bool IsConditionReached() const override { return _user.UserStars() >= _starsCount; }
    void Initialize() override
    {
        _user.UserStarsChanged.Add(this, &RequireStarsCountConditionController::OnUserStarsChanged);
    }

private:
    // Tells listeners only when the threshold is crossed, in either direction. With starsCount 3,
    // a change from 2 to 3 or from 3 to 1 is told, one from 3 to 4 isn't. The model must already
    // hold the new count when it raises the event, as IsConditionReached reads it from there.
    void OnUserStarsChanged(int, int previous)
    {
        if ((previous >= _starsCount) != IsConditionReached())
            ConditionStateChanged();
    }

    int _starsCount;
    IUserModel& _user;
};

// ---- The game

struct FeatureActivatedCondition
{
    // The type is written with its namespace because the member has the same name and hides it
    // inside the struct.
    velmora::FeatureType FeatureType = velmora::FeatureType::None;
    static void Describe(Fields<FeatureActivatedCondition>& fields)
    {
        fields("feature", &FeatureActivatedCondition::FeatureType);
    }
};

class FeatureActivatedConditionController : public ConditionController, public IInitializable
{
public:
    FeatureActivatedConditionController(const FeatureActivatedCondition& condition, IFeaturesModel& features)
        : _feature(condition.FeatureType)
        , _features(features)
    {
    }
    void Initialize() override;

private:
    void OnFeatureStateChanged(FeatureType feature, bool isActive);

    FeatureType _feature;
    IFeaturesModel& _features;
};

// No loading screen hides the lobby.
struct LoadingFinishedCondition
{
    static void Describe(Fields<LoadingFinishedCondition>&) {}
};

class LoadingFinishedConditionController : public ConditionController, public IInitializable
{
public:
    explicit LoadingFinishedConditionController(LoadingController& loading)
        : _loading(loading)
    {
    }
    void Initialize() override;

private:
    // A loading that failed changes nothing, and the condition goes on waiting for one that
    // succeeds. This handler never takes a reached state back.
    void OnLoadingFinished(bool isSuccess)
    {
        if (isSuccess)
            Reach();
    }

    LoadingController& _loading;
};

// The player has gone to this screen of the lobby.
struct LobbyScreensViewContainerChangedCondition
{
    int ContainerIndex = 0;
    static void Describe(Fields<LobbyScreensViewContainerChangedCondition>& fields)
    {
        fields("containerIndex", &LobbyScreensViewContainerChangedCondition::ContainerIndex);
    }
};

class LobbyScreensViewContainerChangedConditionController : public ConditionController, public IInitializable
{
public:
    LobbyScreensViewContainerChangedConditionController(const LobbyScreensViewContainerChangedCondition& condition,
                                                        LobbyScreensPresenter& screens)
        : _containerIndex(condition.ContainerIndex)
        , _screens(screens)
    {
    }
    void Initialize() override;

private:
    void OnContainerChanged(int index);

    int _containerIndex;
    LobbyScreensPresenter& _screens;
};

// The player had been through another tutorial when they came into the lobby.
struct OtherTutorialFinishCondition
{
    // Has to be the name under which that tutorial's own LobbyTutorialController calls
    // SetExecuted.
    std::string Tutorial;
    static void Describe(Fields<OtherTutorialFinishCondition>& fields)
    {
        fields("tutorial", &OtherTutorialFinishCondition::Tutorial);
    }
};

// Asks the storage once, in the constructor, and keeps the result instead of the storage. The
// answer stays the same for the controller's whole life, so there is no change to announce, and a
// tutorial finished meanwhile counts only for a controller made later.
class OtherTutorialFinishConditionController : public IConditionController
{
public:
    OtherTutorialFinishConditionController(const OtherTutorialFinishCondition& condition,
                                           const ITutorialsStateStorage& storage)
        : _isFinished(storage.IsExecuted(condition.Tutorial))
    {
    }
    bool IsConditionReached() const override { return _isFinished; }

private:
    bool _isFinished;
};

// ---- Boosters to begin a level with

// This one can be chosen now, and no other one waits to be shown.
struct PreLevelBoosterUnlockedCondition
{
    PreLevelBooster BoosterType{};
    static void Describe(Fields<PreLevelBoosterUnlockedCondition>& fields)
    {
        fields("booster", &PreLevelBoosterUnlockedCondition::BoosterType);
    }
};

class PreLevelBoosterUnlockedConditionController : public ConditionController, public IInitializable
{
public:
    PreLevelBoosterUnlockedConditionController(const PreLevelBoosterUnlockedCondition& condition, IUserModel& user,
                                               const PreLevelBoostersConfigService& configuration,
                                               const PreLevelBoostersInventoryModel& inventory)
        : _booster(condition.BoosterType)
        , _user(user)
        , _configuration(configuration)
        , _inventory(inventory)
    {
    }
    void Initialize() override;

private:
    // Passes on the level that came with the event, so Evaluate gets the new one whether or not
    // the user model has it yet.
    void OnUserLevelChanged(int level, int) { Evaluate(level); }
    void Evaluate(int level);

    PreLevelBooster _booster;
    IUserModel& _user;
    const PreLevelBoostersConfigService& _configuration;
    const PreLevelBoostersInventoryModel& _inventory;
};

// Several wait: one tutorial shows them together. With fewer left, that one is never needed.
struct PreLevelBoostersUnlockedCondition
{
    std::vector<std::string> IndividualTutorials;
    std::string GroupTutorial;
    static void Describe(Fields<PreLevelBoostersUnlockedCondition>& fields)
    {
        fields("individualTutorials", &PreLevelBoostersUnlockedCondition::IndividualTutorials);
        fields("groupTutorial", &PreLevelBoostersUnlockedCondition::GroupTutorial);
    }
};

class PreLevelBoostersUnlockedConditionController : public ConditionController,
                                                    public IInitializable,
                                                    public IDisposable
{
public:
    PreLevelBoostersUnlockedConditionController(PreLevelBoostersUnlockedCondition condition, IUserModel& user,
                                                const PreLevelBoostersConfigService& configuration,
                                                ITutorialsStateStorage& storage)
        : _condition(std::move(condition))
        , _user(user)
        , _configuration(configuration)
        , _storage(storage)
    {
    }
    void Initialize() override;
    void Dispose() override;

private:
    void OnUserLevelChanged(int level, int) { Evaluate(level); }
    void Evaluate(int level);
    std::vector<PreLevelBooster> FindPendingBoosters() const;

    PreLevelBoostersUnlockedCondition _condition;
    IUserModel& _user;
    const PreLevelBoostersConfigService& _configuration;
    ITutorialsStateStorage& _storage;
    bool _isGroupNeedless = false;
};
}
