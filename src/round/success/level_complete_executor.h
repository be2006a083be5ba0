/*
 * Declares the part of the win sequence that shows the fireworks. It registers itself with the
 * sequence controller in Initialize and leaves in Dispose; in between, the controller calls
 * ExecuteSuccessAsync when the level is won. The model, the shooter and the views belong to others
 * and are used by reference.
 */
#pragma once

#include "grid/views/bubble_views_repository.h"
#include "level/session/bubble_level_model.h"
#include "round/analysis/level_extra_delay.h"
#include "round/success/level_complete_animation.h"
#include "round/success/level_succeed_sequence_controller.h"
#include "round/success/level_success_bubble_popper.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// The shots that are left go off as fireworks, one by one, and the rest of the grid pops. Without shots there is a
// moment to breathe and cheer.
class LevelCompleteAnimationLevelSucceedSequenceExecutor : public ILevelSucceedSequenceExecutor,
                                                           public IInitializable,
                                                           public IDisposable
{
public:
    LevelCompleteAnimationLevelSucceedSequenceExecutor(ILevelSucceedSequenceController& sequence,
                                                       BubbleLevelModel& level, IBubbleShooterController& shooter,
                                                       BubbleViewsRepository& views, LevelSuccessBubblePopper& popper,
                                                       ILevelExtraDelay& delays)
        : _sequence(sequence)
        , _level(level)
        , _shooter(shooter)
        , _views(views)
        , _popper(popper)
        , _delays(delays)
    {
    }

    // The handle must be kept, because the place in the sequence lasts until it is disposed.
    void Initialize() override { _registration = _sequence.RegisterSequenceExecutor(*this); }
    void Dispose() override { _registration.Dispose(); }

    // Parts run from the lowest order up, so one that should come earlier needs a negative number.
    // No second part can take 0.
    int Order() const override { return 0; }
    Task<> ExecuteSuccessAsync(CancellationToken token) override;

private:
    // Switches the objects off without destroying them; ids that have no view are passed over.
    void HideShooterBubbles();
    void PopGrid();
    // Lowers the model's number of shots in even steps spread over the given seconds, so that
    // displays of it can follow the fireworks.
    Task<> CountDownAsync(float seconds, CancellationToken token);

    ILevelSucceedSequenceController& _sequence;
    BubbleLevelModel& _level;
    IBubbleShooterController& _shooter;
    BubbleViewsRepository& _views;
    LevelSuccessBubblePopper& _popper;
    ILevelExtraDelay& _delays;
    // Created when a level is won with shots left; the other template serves a win with the last
    // shot.
    Template<LevelCompleteAnimation> _animation{"LevelCompleteAnimation"};
    Template<> _lastShotWin{"LastShotWin"};
    Disposable _registration;
};
}
