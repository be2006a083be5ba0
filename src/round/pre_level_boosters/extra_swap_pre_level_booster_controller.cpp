/*
 * Gives the shooter one more bubble at the start and lets it appear after the others, with an
 * effect. The count has to be raised before the shooter creates its first bubbles, since the last
 * of them is the one that gets the entrance.
 */
#include "round/pre_level_boosters/extra_swap_pre_level_booster_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
constexpr double SecondsAfterTheOthers = 0.5;
}

void ExtraSwapPreLevelBoosterController::OnLevelStart()
{
    _shooter.SetInitialBubblesCount(_shooter.InitialBubblesCount() + 1);
    _shooter.BubbleCreated.Add(this, &ExtraSwapPreLevelBoosterController::OnBubbleCreated);
}

void ExtraSwapPreLevelBoosterController::OnBubbleCreated(int index, IBubbleView& bubble)
{
    // With the count raised from 2 to 3, only index 2 passes.
    if (index + 1 != _shooter.InitialBubblesCount())
        return;
    _shooter.BubbleCreated.Remove(this, &ExtraSwapPreLevelBoosterController::OnBubbleCreated);
    bubble.Object().SetActive(false);
    Forget(AppearAsync(bubble.Object()));
}

// By now the shooter has brought it to its size.
Task<> ExtraSwapPreLevelBoosterController::AppearAsync(Ref<SceneObject> bubble)
{
    auto token = bubble->Token();
    // If the wait is cut short, this still shows the bubble, provided it exists.
    Disposable showing(
        [bubble]
        {
            if (bubble)
                bubble->SetActive(true);
        });
    co_await Delay(SecondsAfterTheOthers, token);
    Ref<BubbleLevelIntroSpawnEffect> effect = _spawnEffect.Create(bubble.Get());
    effect->GrowInto(*bubble);
    // Scaled down while still hidden, so it doesn't flash up at full size.
    bubble->SetLocalScale(0);
    showing.Dispose();
    co_await effect->WholeEffect().PlayAsync(token);
    if (effect)
        effect->Object().Destroy();
}
}
