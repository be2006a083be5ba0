/*
 * Shows labels with points where bubbles pop or fall and where shots bounce. Nothing is scored
 * here: the amounts are asked for by item id, or come with the bounce event.
 */
#include "round/score/score_indication_controller.h"

#include "engine/scene/scene_object.h"

namespace velmora
{
namespace
{
constexpr float BounceIndicationPositionShift = 0.5f; // away from the wall
}

void ScoreIndicationController::Initialize()
{
    _pops.BubblePopped.Add(this, &ScoreIndicationController::OnBubblePopped);
    _celebration.Popped.Add(this, &ScoreIndicationController::OnLeftBubblePopped);
    _fall.BubbleFell.Add(this, &ScoreIndicationController::OnBubbleFell);
    _score.BounceScoreAdded.Add(this, &ScoreIndicationController::OnBounceScoreAdded);
}

void ScoreIndicationController::OnBubblePopped(IBubbleView& view, bool isForced)
{
    if (!isForced)
        Show(_score.GetPointsForGridItemId(view.Id()), view);
}

void ScoreIndicationController::OnBubbleFell(IBubbleView& view)
{
    int points = _score.GetPointsForGridItemId(view.Id());
    // Bubbles that are left behind when a character is led up have their points there;
    // _leadUpScore may be null.
    if (points == 0 && _leadUpScore)
        points = _leadUpScore->GetPointsForGridItemId(view.Id());
    Show(points, view);
}

void ScoreIndicationController::OnBounceScoreAdded(int points)
{
    // Point 1 is the first wall. ScoreController raises the event for paths of at least three
    // points, so it exists.
    Vec2 wall = _aim.Points()[1];
    float shift = BounceIndicationPositionShift;
    // A wall at x = 4 puts the label at 3.5, one at -4 at -3.5.
    _labels.Create(points, {wall.x >= 0 ? wall.x - shift : wall.x + shift, wall.y - shift}, nullptr);
}

void ScoreIndicationController::Show(int points, IBubbleView& view)
{
    // Items worth nothing get no label.
    if (points > 0)
        _labels.Create(points, view.Object().Position(), &view.Object());
}
}
