/*
 * Turns the numbers of a goal into text on the top panel and marks a change with a tween or an
 * effect. Callers push new values in, and the views keep only what the next animation needs, such
 * as the last score or the running tweens. Where an animation can be overtaken by the next one, it
 * is completed or killed first, so that two don't work on the same object.
 */
#include "round/goals/goal_views.h"

#include "engine/text/numbers.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<ClearAllBubblesLevelGoalView> ClearAllBubblesLevelGoalViewRegistered;
const RegisterComponent<CollectBubblesLevelGoalView> CollectBubblesLevelGoalViewRegistered;
const RegisterComponent<LeadUpLevelGoalView> LeadUpLevelGoalViewRegistered;
const RegisterComponent<MaxScoreGoalView> MaxScoreGoalViewRegistered;
const RegisterComponent<BonusLevelGoalView> BonusLevelGoalViewRegistered;
}

void ClearAllBubblesLevelGoalView::Describe(Fields<ClearAllBubblesLevelGoalView>& fields)
{
    fields("bubblesLeft", &ClearAllBubblesLevelGoalView::_bubblesLeft);
}

void ClearAllBubblesLevelGoalView::ShowBubblesLeft(int count)
{
    auto text = std::to_string(count);
    // The same number again returns early, so a repeated report doesn't make the label jump.
    if (_bubblesLeft->Text() == text)
        return;
    _bubblesLeft->SetText(text);
    Tweens::Complete(_bubblesLeft->Object());
    PunchScale(_bubblesLeft->Object(), {0.2f, 0.2f}, 0.25f, 1, 0);
}

void CollectBubblesLevelGoalView::Describe(Fields<CollectBubblesLevelGoalView>& fields)
{
    fields("icon", &CollectBubblesLevelGoalView::_icon)("status", &CollectBubblesLevelGoalView::_status);
    fields("center", &CollectBubblesLevelGoalView::_center);
}

void CollectBubblesLevelGoalView::ShowStatus(int collected, int total)
{
    _status->SetText(fmt::format("{}/{}", collected, total));
}

void LeadUpLevelGoalView::Describe(Fields<LeadUpLevelGoalView>& fields)
{
    fields("row", &LeadUpLevelGoalView::_row);
}

void LeadUpLevelGoalView::UpdateCurrentRow(int row)
{
    // Either half of an earlier beat may still be running, and both change the scale of the same
    // label.
    _scaleUp.Kill();
    _scaleDown.Kill();
    _scaleUp = Scale(_row->Object(), 1.15f, 0.15f)
                   .Ease(Ease::InCubic)
                   .OnComplete(
                       [this, row]
                       {
                           // Runs after UpdateCurrentRow has returned, so the row is captured by
                           // value. The text changes at the full 1.15, then the label shrinks back
                           // to 1.
                           _row->SetText(std::to_string(row));
                           _scaleDown = Scale(_row->Object(), 1, 0.1f).Ease(Ease::OutExpo);
                       });
}

void MaxScoreGoalView::Describe(Fields<MaxScoreGoalView>& fields)
{
    fields("countingEffect", &MaxScoreGoalView::_countingEffect);
}

void MaxScoreGoalView::Awake()
{
    _countingEffect->Formatter = WithThousands;
}

Task<> MaxScoreGoalView::UpdateScoreAsync(int value, CancellationToken token)
{
    if (_countingEffect->IsPlaying())
        _countingEffect->Complete();
    // Stores the new value while handing over the old one. After a first call with 500, which
    // counts from 0, a call with 800 counts from 500 to 800. The value moves on at once, whether
    // or not the effect gets to its end.
    _countingEffect->SetFrom(std::exchange(_previousValue, value));
    _countingEffect->SetTo(value);
    return _countingEffect->PlayAsync(std::move(token));
}

void BonusLevelGoalView::Describe(Fields<BonusLevelGoalView>& fields)
{
    fields("status", &BonusLevelGoalView::_status)("center", &BonusLevelGoalView::_center);
    fields("coinsReachedEffect", &BonusLevelGoalView::_coinsReachedEffect);
}

void BonusLevelGoalView::PlayCoinsReachedEffect()
{
    if (_coinsReachedEffect->IsPlaying())
        _coinsReachedEffect->Complete();
    _coinsReachedEffect->Play();
}
}
