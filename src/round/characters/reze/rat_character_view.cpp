/*
 * Plays the rat's animations one mood at a time. Each mood raises a shared counter before it
 * starts its animation, and a coroutine that resumes later compares its own number with the
 * counter to see whether it may still act.
 */
#include "round/characters/reze/rat_character_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<RatCharacterView> RatCharacterViewRegistered;
}

void RatCharacterView::Describe(Fields<RatCharacterView>& fields)
{
    fields("aimPointOffset", &RatCharacterView::_aimPointOffset);
    fields("animatedCharacter", &RatCharacterView::_animatedCharacter);
}

// An animation is also over when the next one begins, and that one mustn't be cut short, or when the level is left.
Task<> RatCharacterView::ThenIdleAsync(Task<> animation)
{
    // If this keeps 3 and another mood makes the counter 4 during the wait, the reset below is
    // skipped.
    int mood = _moods;
    co_await animation;
    if (_animatedCharacter && mood == _moods)
        _animatedCharacter->ResetCurrentToIdle();
}

Task<> RatCharacterView::ShowAngryEmotionAsync()
{
    // Has to come before PlayAnimationAsync: starting an animation ends the previous one, whose
    // waiter must already see the new number.
    _moods++;
    return ThenIdleAsync(_animatedCharacter->PlayAnimationAsync(_animations->GumAngryAnimationName, false, 1));
}

Task<> RatCharacterView::StartEatingAsync()
{
    int mood = ++_moods;
    _isEating = true;
    co_await _animatedCharacter->PlayAnimationAsync(_animations->CheeseStartAnimationName, false, 1);
    // If he has finished eating during the start animation, the loop must not begin.
    if (_animatedCharacter && mood == _moods)
        co_await _animatedCharacter->PlayAnimationAsync(_animations->CheeseIdleAnimationName, true, 1);
}

Task<> RatCharacterView::FinishEatingAsync()
{
    _moods++;
    _isEating = false;
    return ThenIdleAsync(_animatedCharacter->PlayAnimationAsync(_animations->CheeseEndAnimationName));
}

Task<> RatCharacterView::BlowGumAsync(CancellationToken)
{
    _moods++;
    return ThenIdleAsync(_animatedCharacter->PlayAnimationAsync(_animations->GumBlowingAnimationName));
}
}
