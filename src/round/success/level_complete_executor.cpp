/*
 * Closes the won level and hides the shooter's bubbles, then takes one of two ways. Without shots
 * it shows a short effect and waits; with shots it plays the fireworks, pops the grid and counts
 * the shots down. The countdown runs beside the animation, and just the animation is awaited.
 */
#include "round/success/level_complete_executor.h"

#include "engine/tasks/waits.h"
#include "shooting/view/shooter_face.h"

namespace velmora
{
Task<> LevelCompleteAnimationLevelSucceedSequenceExecutor::ExecuteSuccessAsync(CancellationToken token)
{
    // Read before LevelComplete, so that nothing this call does to the model can change which way
    // is taken below.
    int shotsLeft = _level.ShotsLeft();
    _level.LevelComplete();
    HideShooterBubbles();
    if (auto* face = _shooter.View().Object().GetInChildren<ShooterFace>())
        face->Cheer();
    if (shotsLeft == 0)
    {
        Tell("The last shot wins", [this] { _lastShotWin.Create(); });
        co_await Delay(_delays.LevelCompleteAnimationDelay(), token);
        co_return;
    }
    auto& animation = _animation.Create();
    if (auto& places = _shooter.View().BubbleLocationTransforms(); !places.empty())
        animation.Shots().Object().SetPosition(places.front()->Position());
    // Told before PlayAsync, so that listeners such as CoinsParticleController can attach to the
    // shots before they play.
    Tell("The celebration begins", LevelCompleteAnimationSpawned, animation);
    Forget(CountDownAsync(animation.ShootingDuration(), token));
    PopGrid();
    co_await animation.PlayAsync(shotsLeft, token);
}

void LevelCompleteAnimationLevelSucceedSequenceExecutor::HideShooterBubbles()
{
    for (auto& [id, view] : _shooter.View().BubbleViews())
        if (view)
            view->Object().SetActive(false);
}

void LevelCompleteAnimationLevelSucceedSequenceExecutor::PopGrid()
{
    // Gathered in a list of its own, so that the walk over the storage is over before the popper
    // destroys the views. Ceiling views are left standing.
    std::vector<IBubbleView*> views;
    for (auto& cell : _views.GlobalStorage())
        for (IBubbleView* view : cell.Views)
            if (view->Type() != GridItemType::Ceiling)
                views.push_back(view);
    _popper.PopEverything(views);
}

Task<> LevelCompleteAnimationLevelSucceedSequenceExecutor::CountDownAsync(float seconds, CancellationToken token)
{
    // Fixed before the loop: 2 seconds and 4 shots give 0.5 s a step, also once fewer are left.
    // With no shots the loop is not entered and the value goes unused.
    float interval = seconds / static_cast<float>(_level.ShotsLeft());
    while (_level.ShotsLeft() > 0)
    {
        co_await Delay(interval, token);
        _level.DecrementShotsLeft();
    }
}
}
