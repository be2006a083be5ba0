/*
 * Shows or hides the booster hint as the shots run low. A change in the shots and the end of the
 * reactions both lead to Evaluate, which asks the model again each time. Winning the level ends
 * the listening and hides the hint.
 */
#include "round/hints/boosters_hint.h"

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"

namespace velmora
{
namespace
{
const RegisterComponent<BoosterHintView> BoosterHintViewRegistered;
}

void BoostersHintController::Initialize()
{
    _level.ShotsLeftChanged.Add(this, &BoostersHintController::OnShotsLeftChanged);
    _levelController.LevelSucceeding.Add(this, &BoostersHintController::OnLevelSucceeding);
    MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &BoostersHintController::OnReactionsFinished);
}

BoosterHintView* BoostersHintController::HintView() const
{
    auto* item = _panel.TryGetInventoryItemView(_model.SupportedGridItemType());
    // A button without a BoosterHintView gives null as well, and Evaluate then shows nothing.
    return item ? item->Object().GetInChildren<BoosterHintView>(true) : nullptr;
}

// The shots that are left go up as fireworks, and nobody needs help any more.
void BoostersHintController::OnLevelSucceeding()
{
    _level.ShotsLeftChanged.Remove(this, &BoostersHintController::OnShotsLeftChanged);
    MessageDispatcher::RemoveListener(BubbleEvents::ReactionsFinished, this,
                                      &BoostersHintController::OnReactionsFinished);
    _shown.Hide();
}

void BoostersHintController::Evaluate(int shotsLeft)
{
    // With 6 shots left the hint is hidden, with 5 the model decides. One that is already shown
    // isn't started again.
    if (shotsLeft > ShootsLeftToShowHint || !_model.ShowConditionReached())
        _shown.Hide();
    else if (auto* view = HintView(); view && !_shown.IsShown())
        Forget(_shown.ShowAsync(view));
}
}
