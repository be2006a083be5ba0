/*
 * Runs the tutorial steps that take place in the window before a level. A presenter waits for its
 * window or panel, then for its turn among the lessons, and only then makes the view, points it at
 * its target and awaits ShowAsync. When the player has gone elsewhere it throws LessonLeft, which
 * ends the tutorial for now; a missing piece of the interface is an ordinary runtime_error, which
 * LobbyTutorialController::RunAsync doesn't catch.
 */
#include "lobby/tutorials/level_intro_step_presenters.h"

#include "engine/tasks/waits.h"
#include "lobby/tutorials/window_conditions.h"
#include "round/pre_level_boosters/panel/pre_level_boosters_bottom_panel_view.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
// Nothing here refers to these objects by name; they exist for what their construction registers.
const RegisterTutorialPart<LevelIntroPopupOpenedCondition, GenericWindowOpenedConditionController<LevelIntroPresenter>>
    LevelIntroPopupOpenedConditionRegistered;
const RegisterTutorialPart<PresentPreLevelBoostersTutorialStep, PresentPreLevelBoostersTutorialStepPresenter>
    PresentPreLevelBoostersTutorialStepRegistered;
const RegisterTutorialPart<PresentPreLevelBoosterTutorialStep, PresentPreLevelBoosterTutorialStepPresenter>
    PresentPreLevelBoosterTutorialStepRegistered;
const RegisterTutorialPart<PresentWinStreakTutorialStep, PresentWinStreakTutorialStepPresenter>
    PresentWinStreakTutorialStepRegistered;

constexpr double SecondsForWindow = 10;

// Whoever closes the window before what is explained has come to it gets the lesson another time.
template <class T>
Task<T> InTimeAsync(Task<T> opening)
{
    // The task is lent to EndsWithin and moved only afterwards, so that its result can still be
    // taken once it has ended in time.
    if (!co_await EndsWithin(opening, SecondsForWindow))
        throw LessonLeft();
    co_return co_await std::move(opening);
}

// In the window before the level, as soon as it is there and nothing else is explained.
Task<Ref<PreLevelBoostersBottomPanelView>> FindBoostersAsync(LevelIntroPresenter& levelIntro,
                                                             const LobbyLessons& lessons, CancellationToken token)
{
    Ref<LevelIntroPopup> window = co_await InTimeAsync(WaitWindowOpenedAsync(levelIntro, token));
    co_await NextFrame(token);
    co_await lessons.WaitForTurnAsync(token);
    // Further waits lie between the opening and this line, and the window may have been closed or
    // destroyed during them.
    if (!window || !window->IsVisible())
        throw LessonLeft();
    if (auto* boosters = window->Object().GetInChildren<PreLevelBoostersBottomPanelView>())
        co_return boosters;
    throw std::runtime_error("The window before the level has no boosters");
}
}

void LevelIntroStep::Describe(Fields<LevelIntroStep>& fields)
{
    fields("viewTemplate", &LevelIntroStep::ViewTemplate);
    fields("message", &LevelIntroStep::Message);
}

// ---- Boosters. They are given when the player sees what is explained: not before, or it would never be explained.

std::vector<PreLevelBoosterReward> PresentPreLevelBoostersTutorialStepPresenter::PendingRewards() const
{
    std::vector<PreLevelBoosterReward> rewards;
    for (auto& row : _configuration.BoosterConfigurations)
        if (row.UnlockLevel <= _user.UserLevel() && !_inventory.IsTutorialRewardReceived(row.Booster))
            rewards.push_back({row.Booster, row.RewardAmount});
    return rewards;
}

Task<> PresentPreLevelBoostersTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    auto boosters = co_await FindBoostersAsync(_levelIntro, _lessons, token);
    auto lesson = _lessons.Create(_step.ViewTemplate, _step.Message);
    lesson->PointAt(boosters->Object());
    // Comes before ShowAsync because that throws LessonLeft when the player turns away; placed
    // after it, they could have seen the boosters without getting them.
    _inventory.SetTutorialRewardReceived(PendingRewards());
    co_await _lessons.ShowAsync(lesson, LobbyLessons::WaitForReaderAsync(token), token);
}

void PresentPreLevelBoosterTutorialStep::Describe(Fields<PresentPreLevelBoosterTutorialStep>& fields)
{
    fields.Of<LevelIntroStep>();
    fields("booster", &PresentPreLevelBoosterTutorialStep::BoosterType);
}

Task<> PresentPreLevelBoosterTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    // A booster already given ends the step at once without a lesson, and the tutorial goes on as
    // if it had been shown.
    if (_inventory.IsTutorialRewardReceived(_step.BoosterType))
        co_return;
    auto boosters = co_await FindBoostersAsync(_levelIntro, _lessons, token);
    auto* item = boosters->GetBoosterItem(_step.BoosterType);
    if (!item)
        throw std::runtime_error(fmt::format("There is no {} before the level", EnumName(_step.BoosterType)));
    auto lesson = _lessons.Create(_step.ViewTemplate, _step.Message);
    lesson->PointAt(item->Object());
    _inventory.SetTutorialRewardReceived(
        {{_step.BoosterType, _configuration.GetConfigForBooster(_step.BoosterType).RewardAmount}});
    co_await _lessons.ShowAsync(lesson, LobbyLessons::WaitForReaderAsync(token), token);
}

// ---- The win streak

Task<> PresentWinStreakTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    if (_streak.Streak() == 0) // it comes again for who has left it, and they may have won since
        _streak.SetStreak(1);
    co_await InTimeAsync(WaitPanelOpenedAsync(_panel, token));
    _panel.UpdatePanel();
    // UpdatePanel lies between, so the panel is asked for anew and the first result isn't used.
    Ref<WinStreakStatusPanel> panel = co_await InTimeAsync(WaitPanelOpenedAsync(_panel, token));
    co_await _lessons.WaitForTurnAsync(token);
    // Who was quicker reads about it already.
    if (!panel || !_lessons.IsInFront(*_levelIntro.View()))
        throw LessonLeft();
    auto lesson = _lessons.Create(_step.ViewTemplate, _step.Message);
    lesson->PointAt(panel->TutorialCutOutSlot());
    Ref<Button> close = _levelIntro.View()->CloseButton();
    // Made before the button is switched off, so that each way out, a thrown LessonLeft included,
    // switches it on again. The button is checked once more since it may be gone by then.
    Disposable enabling(
        [close]
        {
            if (close)
                close->SetInteractable(true);
        });
    if (close)
        close->SetInteractable(false);
    co_await _lessons.ShowAsync(lesson, WaitForEvent(panel->InfoButton().Clicked, token), token);
}
}
