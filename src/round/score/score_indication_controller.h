/*
 * Ties the sources of points (pops, falls, the celebration of a won level, bounces) to a pool of
 * labels. The constructor only keeps its references, and Initialize is a step of its own after it.
 * The handlers for bubbles receive the view concerned, and Show takes that view along with the
 * points.
 */
#pragma once

#include "grid/views/i_bubble_fall_animation.h"
#include "level/session/i_bubble_pop_controller.h"
#include "round/score/lead_up_score_controller.h"
#include "round/score/score_controller.h"
#include "round/score/score_indication_view.h"
#include "round/success/level_success_bubble_popper.h"

namespace velmora
{
// Shows the points of everything that pops or falls, and of shots off a wall.
class ScoreIndicationController : public IInitializable
{
public:
    // leadUpScore is the one dependency that may be null: ScoreInstaller binds
    // LeadUpScoreController only for levels with a LeadUp goal, so check it before use.
    ScoreIndicationController(ScoreIndicationView::Pool& labels, IBubbleFallAnimation& fall, IBubblePopController& pops,
                              LevelSuccessBubblePopper& celebration, ScoreController& score,
                              LeadUpScoreController* leadUpScore, IAimModel& aim)
        : _labels(labels)
        , _fall(fall)
        , _pops(pops)
        , _celebration(celebration)
        , _score(score)
        , _leadUpScore(leadUpScore)
        , _aim(aim)
    {
    }
    void Initialize() override;

private:
    void OnBubblePopped(IBubbleView& view, bool isForced);
    void OnLeftBubblePopped(IBubbleView& view) { OnBubblePopped(view, false); }
    void OnBubbleFell(IBubbleView& view);
    void OnBounceScoreAdded(int points);
    void Show(int points, IBubbleView& view);

    ScoreIndicationView::Pool& _labels;
    IBubbleFallAnimation& _fall;
    IBubblePopController& _pops;
    LevelSuccessBubblePopper& _celebration;
    ScoreController& _score;
    LeadUpScoreController* _leadUpScore; // only in levels where a character is led up
    IAimModel& _aim;
};
}
