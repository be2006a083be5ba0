#pragma once

#include "engine/container/container.h"
#include "engine/events/message_dispatcher.h"
#include "level/characters/i_rat_controller.h"
#include "level/characters/level_character_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/i_bubble_pop_controller.h"
#include "round/characters/i_spine_animated_character.h"
#include "round/characters/reze/i_rat_character_view.h"

namespace velmora
{
// What Reze thinks of the player's shots. He lets poison and ice grow, and is angry when some of the poison goes or the
// level is won; a cheese makes him forget it for a while.
class RatController : public IRatController, public IInitializable
{
public:
    RatController(IBubbleLevelController& level, IBubblePopController& bubbles, All<LevelCharacterModel> characters,
                  WithId<Lazy<ICharacterView>, CharacterId::Reze> view,
                  WithId<Lazy<ISpineAnimatedCharacter>, CharacterId::Reze> animatedCharacter);

    void Initialize() override;

    Vec2 HandThrowPosition() const override { return _animatedCharacter->HandThrowPosition(); }
    Vec2 AimPoint() const override;
    Task<> BlowGumAsync(CancellationToken token) override { return View().BlowGumAsync(std::move(token)); }
    Task<> FrostAsync() override;

private:
    IRatCharacterView& View() const { return dynamic_cast<IRatCharacterView&>(*_view); }
    void OnBubblePopped(IBubbleView& bubble, bool isForced);
    void OnSkillActivated(LevelCharacterSkill skill, LevelCharacterModel& character);
    void OnLevelSucceeding() { Forget(View().ShowAngryEmotionAsync()); }
    void OnReactionsFinished() { _hasPoisonedPopped = false; }

    IBubbleLevelController& _level;
    IBubblePopController& _bubbles;
    All<LevelCharacterModel> _characters;
    LevelCharacterModel& _model; // his own
    Lazy<ICharacterView> _view;
    Lazy<ISpineAnimatedCharacter> _animatedCharacter;
    bool _hasPoisonedPopped = false; // in this shot
};
}
