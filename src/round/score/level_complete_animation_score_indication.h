/*
 * Puts score labels beside the rockets of the win animation. When the animation is spawned, it is
 * kept together with the number of shots left. From then on each particle that passes half its
 * lifetime gets the next label, until there is one for each shot.
 */
#pragma once

#include "level/session/bubble_level_model.h"
#include "round/score/score_calculator.h"
#include "round/score/score_indication_view.h"
#include "round/success/level_complete_animation.h"
#include "round/success/level_succeed_sequence_controller.h"

namespace velmora
{
// The rockets over a won level stand for the shots that are left: each shows what its shot is worth.
class LevelCompleteAnimationScoreIndication : public IInitializable
{
public:
    LevelCompleteAnimationScoreIndication(ILevelSucceedSequenceExecutor& celebration, BubbleLevelModel& level,
                                          const ScoreCalculator& calculator, ScoreIndicationView::Pool& labels)
        : _celebration(celebration)
        , _level(level)
        , _calculator(calculator)
        , _labels(labels)
    {
    }
    void Initialize() override
    {
        _celebration.LevelCompleteAnimationSpawned.Add(this, &LevelCompleteAnimationScoreIndication::OnSpawned);
    }

private:
    static constexpr float IndicationXShift = 1.5f; // away from the middle

    void OnSpawned(LevelCompleteAnimation& animation)
    {
        _animation = animation;
        // Taken once, since the level's own count may change while the rockets fly.
        _shotsLeft = _level.ShotsLeft();
        animation.ParticleLifetimeTracker().ParticleHalfLifetimePassed.Add(
            this, &LevelCompleteAnimationScoreIndication::OnParticleHalfLifetimePassed);
    }
    // There may be more rockets than shots.
    void OnParticleHalfLifetimePassed(const Particle& particle)
    {
        // With 2 shots left at 1000 points a shot, the first rocket shows 1000, the second 2000,
        // and a third nothing.
        if (_shown > _shotsLeft)
            return;
        Vec2 place = _animation->Shots().ToWorld(particle);
        // A rocket at x = 2 has its label at 3.5, one at -2 has it at -3.5; x = 0 counts as
        // positive.
        place.x += place.x >= 0 ? IndicationXShift : -IndicationXShift;
        _labels.Create(_calculator.Calculate(_shown++), place, nullptr);
    }

    ILevelSucceedSequenceExecutor& _celebration;
    BubbleLevelModel& _level;
    const ScoreCalculator& _calculator;
    ScoreIndicationView::Pool& _labels;
    Ref<LevelCompleteAnimation> _animation;
    int _shotsLeft = 0;
    int _shown = 1; // with the next one
};
}
