/*
 * Declares the steps shown in the window before a level: for each, a struct with the template and
 * message from the tutorial's configuration, and a presenter that carries it out. The presenters
 * share LevelIntroStep for their settings and LobbyLessons for showing, and get the models and the
 * window's presenter by reference. PresentAsync is a coroutine that reads these members over many
 * frames, so a presenter and what it refers to have to live until the task has ended.
 */
#pragma once

#include "account/user_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_config_service.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "lobby/tutorials/lobby_lessons.h"
#include "round/level_intro/level_intro_presenter.h"
#include "round/win_streak/win_streak_status_panel.h"
#include "tutorials/tutorial_config.h"

namespace velmora
{
// What is explained in the window before a level. The first time that a booster is shown there, the player gets some.

struct LevelIntroStep
{
    Template<TutorialView> ViewTemplate{"GiftLesson"};
    std::string Message;
    static void Describe(Fields<LevelIntroStep>& fields);
};

// Several boosters at once.
struct PresentPreLevelBoostersTutorialStep : LevelIntroStep
{
    // Fields is typed by the struct, so a derived step needs a Describe of its own that takes in
    // the fields of the base; the inherited one accepts only Fields<LevelIntroStep>.
    static void Describe(Fields<PresentPreLevelBoostersTutorialStep>& fields) { fields.Of<LevelIntroStep>(); }
};

// Gives all that is open at once: every configured booster at or below the user's level whose
// reward hasn't been received, worked out only after the window has been found.
class PresentPreLevelBoostersTutorialStepPresenter : public ITutorialStepPresenter
{
public:
    PresentPreLevelBoostersTutorialStepPresenter(PresentPreLevelBoostersTutorialStep step, UIFrame& frame,
                                                 LevelIntroPresenter& levelIntro,
                                                 PreLevelBoostersInventoryModel& inventory,
                                                 const PreLevelBoostersConfigService& configuration,
                                                 const IUserModel& user)
        : _step(std::move(step))
        , _lessons(frame)
        , _levelIntro(levelIntro)
        , _inventory(inventory)
        , _configuration(configuration)
        , _user(user)
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    std::vector<PreLevelBoosterReward> PendingRewards() const;

    PresentPreLevelBoostersTutorialStep _step;
    LobbyLessons _lessons;
    LevelIntroPresenter& _levelIntro;
    PreLevelBoostersInventoryModel& _inventory;
    const PreLevelBoostersConfigService& _configuration;
    const IUserModel& _user;
};

// One of them.
struct PresentPreLevelBoosterTutorialStep : LevelIntroStep
{
    PreLevelBooster BoosterType{};
    static void Describe(Fields<PresentPreLevelBoosterTutorialStep>& fields);
};

// Has no user model and compares no levels, so whether the booster is unlocked has to be settled
// by the tutorial's conditions before the step runs.
class PresentPreLevelBoosterTutorialStepPresenter : public ITutorialStepPresenter
{
public:
    PresentPreLevelBoosterTutorialStepPresenter(PresentPreLevelBoosterTutorialStep step, UIFrame& frame,
                                                LevelIntroPresenter& levelIntro,
                                                PreLevelBoostersInventoryModel& inventory,
                                                const PreLevelBoostersConfigService& configuration)
        : _step(std::move(step))
        , _lessons(frame)
        , _levelIntro(levelIntro)
        , _inventory(inventory)
        , _configuration(configuration)
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    PresentPreLevelBoosterTutorialStep _step;
    LobbyLessons _lessons;
    LevelIntroPresenter& _levelIntro;
    PreLevelBoostersInventoryModel& _inventory;
    const PreLevelBoostersConfigService& _configuration;
};

// Begins the player's first streak, and shows where it is explained.
struct PresentWinStreakTutorialStep : LevelIntroStep
{
    static void Describe(Fields<PresentWinStreakTutorialStep>& fields) { fields.Of<LevelIntroStep>(); }
};

// Ends with a press on the panel's info button rather than anywhere, and keeps the window's close
// button switched off while the lesson is shown. A streak of 0 becomes 1 before the panel is
// awaited; a higher one is left as it is.
class PresentWinStreakTutorialStepPresenter : public ITutorialStepPresenter
{
public:
    PresentWinStreakTutorialStepPresenter(PresentWinStreakTutorialStep step, UIFrame& frame,
                                          LevelIntroPresenter& levelIntro, WinStreakModel& streak,
                                          WinStreakStatusPanelController& panel)
        : _step(std::move(step))
        , _lessons(frame)
        , _levelIntro(levelIntro)
        , _streak(streak)
        , _panel(panel)
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    PresentWinStreakTutorialStep _step;
    LobbyLessons _lessons;
    LevelIntroPresenter& _levelIntro;
    WinStreakModel& _streak;
    WinStreakStatusPanelController& _panel;
};
}
