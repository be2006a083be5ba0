/*
 * Decides after a shot whether a short remark fits what has just happened. A TryHandle that finds
 * a reason notes that its remark was shown, starts the view without waiting for it and returns
 * true. The mute-sounds presenter is started by a tutorial step instead.
 */
#include "round/tutorials/remark_tutorial_presenters.h"

#include "engine/tasks/waits.h"

namespace velmora
{
bool ShootsLeftTutorialPresenter::TryHandle()
{
    // Equality, not a limit: 6 or 4 shots left both return false, so a shot to 5 that an earlier
    // handler takes isn't made up for at 4.
    if (_record.ShotsLeft != TriggersOnShootsLeft || _preferences.GetBoolean(PlayerPrefsKey, false))
        return false;
    Forget(_lessons.InstantiateAndWaitForCloseAsync("ShootsLeftRemark", _lessons.AtShooter()));
    _preferences.SetBoolean(PlayerPrefsKey, true);
    return true;
}

bool CreateMatchTutorialPresenter::TryHandle()
{
    if (_showedCount >= MostOften || _counter.LastMoveBubblesPopped() != 0 || !_counter.IsLastBubbleFromShooterFired())
        return false;
    _showedCount++;
    Forget(_lessons.InstantiateAndWaitForCloseAsync("CreateMatchRemark"));
    return true;
}

bool LevelGoalTutorialPresenter::TryHandle()
{
    if (_wasShown)
        return false;
    // The first call has nothing remembered and starts from the level's initial count: 10 and then
    // 9 brings the remark, 10 and 10 doesn't.
    int before = _goalItemsLeft.value_or(_record.GoalsInitialCount);
    _goalItemsLeft = _record.GoalItemsLeft;
    if (_record.GoalItemsLeft >= before)
        return false;
    _wasShown = true;
    Forget(_lessons.InstantiateAndWaitForCloseAsync(
        "LevelGoalRemark", [this](auto& view) { view.PointAt(_topPanel.GoalsContainer()); }, AutoHideSeconds));
    return true;
}

// ---- The character that is led up

bool LeadUpMovementBlockedTutorialPresenter::TryHandle()
{
    if (_showedCount >= MostOften)
        return false;
    Vec2Int belowAll{0, _views.GetMaxGridY() + 1};
    if (_navigator.IsReachableFrom(_model.LeadUpGridPosition(), _grid, belowAll))
    {
        _unBlockedAfterTutorialWasShown = true;
        return false;
    }
    // One remark for each blockade: the flag is cleared here and set again only when a shot finds
    // the way open.
    if (!std::exchange(_unBlockedAfterTutorialWasShown, false))
        return false;
    _showedCount++;
    Forget(_lessons.InstantiateAndWaitForCloseAsync("LeadUpMovementBlockedRemark"));
    return true;
}

bool LeadUpMoveUpTutorialPresenter::TryHandle()
{
    if (_showedCount >= MostOften || IsMoving() || !std::exchange(_movedAfterTutorialWasShown, false))
        return false;
    _showedCount++;
    Forget(_lessons.InstantiateAndWaitForCloseAsync("LeadUpMoveUpRemark"));
    return true;
}

bool LeadUpMoveUpTutorialPresenter::IsMoving()
{
    int y = _model.LeadUpGridPosition().y;
    // A smaller y is higher. If the row stays at 8 for three shots, the counter gives 1, 2, 3: the
    // first two still pass for moving, the third doesn't. A climb to 7 starts again from 0.
    if (y >= std::exchange(_leadBirdPreviousY, y))
        return ++_leadBirdShootsStayedCounter < ShotsWithoutMove;
    _movedAfterTutorialWasShown = true;
    _leadBirdShootsStayedCounter = 0;
    return true;
}

// ---- Sounds

void MuteSoundsTutorialPresenter::Execute(const TutorialStepEntry&, Disposable hold)
{
    Forget(_lessons.InstantiateAndWaitForCloseAsync(
        "MuteSoundsRemark",
        [&, this](auto& view)
        {
            view.PointAt(_bottomPanel.GetGameSettingPanelPlaceholder());
            // The hold goes with this delay and not with the remark, so the next step can begin
            // while the remark is still open.
            Forget(HoldWhileAppearingAsync(view.AnimationTransitionTime(), std::move(hold)));
        },
        {}, &_settings.SettingsButtonClicked));
}

Task<> MuteSoundsTutorialPresenter::HoldWhileAppearingAsync(float seconds, Disposable)
{
    co_await Delay(seconds, _lifetimeToken);
}
}
