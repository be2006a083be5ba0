/*
 * Turns points into a bar's filling and lights the stars it passes. Init must come first: it finds
 * the highest cost, which is the full bar, and places each star by its share of it.
 * UpdateProgressAsync then moves the bar from the last points to the new ones and starts the stars
 * in between with a delay.
 */
#include "round/score/score_progress_bar_panel.h"

#include "engine/tasks/waits.h"

#include <algorithm>
#include <stdexcept>

namespace velmora
{
namespace
{
const RegisterComponent<ScoreProgressBarCheckpointView> ScoreProgressBarCheckpointViewRegistered;
const RegisterComponent<ScoreProgressBarPanel> ScoreProgressBarPanelRegistered;
}

void ScoreProgressBarCheckpointView::Describe(Fields<ScoreProgressBarCheckpointView>& fields)
{
    fields("appearEffect", &ScoreProgressBarCheckpointView::_appearEffect);
    fields("checkpointReachedEffect", &ScoreProgressBarCheckpointView::_checkpointReachedEffect);
}

Task<> ScoreProgressBarCheckpointView::PlayCheckpointReachedEffectAsync(float delay, CancellationToken token)
{
    co_await Delay(delay, token);
    co_await _checkpointReachedEffect->PlayAsync(token);
}

void ScoreProgressBarPanel::Describe(Fields<ScoreProgressBarPanel>& fields)
{
    fields("progressEffect", &ScoreProgressBarPanel::_progressEffect);
    fields("startProgressAnchor", &ScoreProgressBarPanel::_startProgressAnchor);
    fields("endProgressAnchor", &ScoreProgressBarPanel::_endProgressAnchor);
    fields("checkpointViews", &ScoreProgressBarPanel::_checkpointViews);
}

void ScoreProgressBarPanel::Init(const std::vector<int>& checkpoints)
{
    // A highest cost above zero is needed because the shares are divided by it. The counts must
    // match because cost and star are paired by index.
    _max = checkpoints.empty() ? 0 : std::ranges::max(checkpoints);
    if (_max <= 0 || checkpoints.size() != _checkpointViews.size())
        throw std::invalid_argument("The score bar has " + std::to_string(_checkpointViews.size()) +
                                    " stars, and the level must say what each of them costs");
    SetCheckpointsMap(checkpoints);
    SetCheckpointViewPositions();
}

void ScoreProgressBarPanel::SetCheckpointsMap(const std::vector<int>& checkpoints)
{
    // Costs of 100, 200 and 400 give the parts 0.25, 0.5 and 1.
    for (std::size_t i = 0; i < checkpoints.size(); i++)
        _checkpointsMap.emplace_back(static_cast<float>(checkpoints[i]) / static_cast<float>(_max),
                                     _checkpointViews[i]);
}

void ScoreProgressBarPanel::SetCheckpointViewPositions()
{
    Vec2 start = _startProgressAnchor->LocalPosition();
    for (auto& [part, view] : _checkpointsMap)
        view->Object().SetLocalPosition(start + (_endProgressAnchor->LocalPosition() - start) * part);
}

Task<> ScoreProgressBarPanel::ShowCheckpointsAsync()
{
    // All the effects are collected before the wait, so the stars don't appear one after another.
    std::vector<AnyTask> appearing;
    for (auto& view : _checkpointViews)
        appearing.push_back(view->AppearAsync(Token()));
    return WhenAll(std::move(appearing));
}

Task<> ScoreProgressBarPanel::UpdateProgressAsync(int to)
{
    if (_progressEffect->IsPlaying())
        _progressEffect->Complete();
    // This also stops a call before Init, when both are 0, from dividing by zero.
    if (_current >= _max)
        co_return;
    float from = static_cast<float>(_current) / static_cast<float>(_max);
    float part = static_cast<float>(to) / static_cast<float>(_max);
    // A star lights if its part lies above the old value and at or below the new one, so it isn't
    // lit again from its own mark, and the divisor can't be zero. With a full bar of 400, going
    // from 80 to 240 is 0.2 to 0.6; the star at 0.5 waits 0.3 / 0.4, or 0.75 of the effect's
    // duration.
    CheckAnyCheckpointsReached(from, part);
    _progressEffect->SetFrom({std::clamp(from, 0.f, 1.f), 1});
    _progressEffect->SetTo({std::clamp(part, 0.f, 1.f), 1});
    co_await _progressEffect->PlayAsync(Token());
    // Raw points are kept, not the clamped part: 500 of 400 still counts as full next time.
    _current = to;
}

// Each star lights up when the bar passes it.
void ScoreProgressBarPanel::CheckAnyCheckpointsReached(float from, float to)
{
    for (auto& [part, view] : _checkpointsMap)
        if (from < part && part <= to)
            Forget(view->PlayCheckpointReachedEffectAsync(
                (from - part) / (from - to) * _progressEffect->DurationSeconds(), Token()));
}
}
