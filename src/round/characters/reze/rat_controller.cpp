/*
 * Links Reze's view to what happens in the level. A popped Poisoned bubble makes him angry,
 * FrostAsync takes the spreading skill from all characters and lets him eat, and the skill's
 * return ends the meal. The view is reached lazily, since it is bound only once it has loaded.
 */
#include "round/characters/reze/rat_controller.h"

#include "engine/scene/scene_object.h"
#include "grid/bubble_events.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
// Reze must be among the characters, as the search result is dereferenced unchecked. It searches
// the member, because the parameter has been moved from by then.
RatController::RatController(IBubbleLevelController& level, IBubblePopController& bubbles,
                             All<LevelCharacterModel> characters, WithId<Lazy<ICharacterView>, CharacterId::Reze> view,
                             WithId<Lazy<ISpineAnimatedCharacter>, CharacterId::Reze> animatedCharacter)
    : _level(level)
    , _bubbles(bubbles)
    , _characters(std::move(characters))
    , _model(**std::ranges::find(_characters, CharacterId::Reze, &LevelCharacterModel::Id))
    , _view(std::move(view.value))
    , _animatedCharacter(std::move(animatedCharacter.value))
{
}

void RatController::Initialize()
{
    _level.LevelSucceeding.Add(this, &RatController::OnLevelSucceeding);
    _bubbles.BubblePopped.Add(this, &RatController::OnBubblePopped);
    // Only Reze's own model is listened to, so another character's skill does not end his meal.
    _model.SkillActivated.Add(this, &RatController::OnSkillActivated);
    MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &RatController::OnReactionsFinished);
}

Vec2 RatController::AimPoint() const
{
    return View().Object().Position() + View().AimPointOffset();
}

void RatController::OnBubblePopped(IBubbleView& bubble, bool isForced)
{
    // Of several Poisoned bubbles only the first makes him angry while the flag is set. Forced
    // pops, and pops during a meal, return before the flag is touched.
    if (isForced || _hasPoisonedPopped || bubble.Type() != GridItemType::Poisoned || View().IsEating())
        return;
    _hasPoisonedPopped = true;
    Forget(View().ShowAngryEmotionAsync());
}

void RatController::OnSkillActivated(LevelCharacterSkill skill, LevelCharacterModel&)
{
    if (skill == LevelCharacterSkill::SpreadBubbles)
        Forget(View().FinishEatingAsync());
}

// Who sits beside him would let things grow, too. They do again as soon as he does.
Task<> RatController::FrostAsync()
{
    // The skills go before the meal starts. LevelCharactersReactivateSkillsController brings them
    // back after its count, which leads to OnSkillActivated.
    for (auto* character : _characters)
        character->DeactivateSkill(LevelCharacterSkill::SpreadBubbles);
    return View().StartEatingAsync();
}
}
