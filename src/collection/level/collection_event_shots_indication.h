/*
 * Shows the spare shots of a won level as marks. When the celebration spawns its animation, the
 * number of shots is noted, and from then on each particle that reaches half its lifetime uses up
 * one shot and leaves a mark. This is display only: the runtime model is const here, and the count
 * isn't touched.
 */
#pragma once

#include "collection/level/collection_event_runtime_model.h"
#include "level/session/bubble_level_model.h"
#include "round/score/score_indication_view.h"
#include "round/success/level_complete_animation.h"
#include "round/success/level_succeed_sequence_controller.h"

namespace velmora
{
// The rockets over a won level stand for the shots that are left. Where all bubbles count, a mark rises from each.
class CollectionEventShotsIndication : public IInitializable
{
public:
    CollectionEventShotsIndication(ILevelSucceedSequenceExecutor& celebration, const BubbleLevelModel& level,
                                   const CollectionEventRuntimeModel& collected, ScoreIndicationView::Pool& marks)
        : _celebration(celebration)
        , _level(level)
        , _collected(collected)
        , _marks(marks)
    {
    }
    void Initialize() override
    {
        _celebration.LevelCompleteAnimationSpawned.Add(this, &CollectionEventShotsIndication::OnSpawned);
    }

private:
    void OnSpawned(LevelCompleteAnimation& animation)
    {
        // Asked once per animation. If nothing is collected, the particles aren't listened to at
        // all.
        if (!_collected.IsCollecting())
            return;
        // Kept for the particle callback, which needs the animation to turn a particle into a
        // world position.
        _animation = animation;
        _shotsToShow = _level.ShotsLeft();
        animation.ParticleLifetimeTracker().ParticleHalfLifetimePassed.Add(
            this, &CollectionEventShotsIndication::OnParticleHalfLifetimePassed);
    }
    // There may be more rockets than shots.
    void OnParticleHalfLifetimePassed(const Particle& particle)
    {
        // With 2 shots and 3 rockets, the first two see 2 and 1 and leave marks; the third sees 0
        // and leaves none. Further rockets find a negative number, which also gives none.
        if (_shotsToShow-- > 0)
            _marks.Create(1, _animation->Shots().ToWorld(particle), nullptr);
    }

    ILevelSucceedSequenceExecutor& _celebration;
    const BubbleLevelModel& _level;
    const CollectionEventRuntimeModel& _collected;
    ScoreIndicationView::Pool& _marks;
    Ref<LevelCompleteAnimation> _animation;
    int _shotsToShow = 0;
};
}
