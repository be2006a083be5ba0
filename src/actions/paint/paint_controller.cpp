/*
 * Runs the timer that changes the paint's colour between shots. Level and bubble events switch it
 * on and off. When the time is up, Tick asks the colour model for the next colour, and the model's
 * ColorChanged leads back to OnColorChanged, which shows the colour on the paint views and starts
 * the next wait. Without paint on the field the timer stays off.
 */
#include "actions/paint/paint_controller.h"

#include "actions/paint/i_paint_view.h"
#include "engine/events/message_dispatcher.h"
#include "engine/scene/scene_object.h"
#include "foundation/time/date_time_provider.h"
#include "grid/bubble_events.h"
#include "grid/bubbles_utils.h"

namespace velmora
{
void PaintController::InitializeLevel()
{
    _lastTick = DateTimeProvider::Instance->Now();
    _colors.ColorChanged.Add(this, &PaintController::OnColorChanged);
    _level.LevelSucceeding.Add(this, &PaintController::StopFollowingColor);
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &PaintController::Activate);
    MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &PaintController::Activate);
    MessageDispatcher::AddListener(BubbleEvents::SnappedBubble, this, &PaintController::Deactivate);
    MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &PaintController::Deactivate);
    // Comes after the listener is in place, because it may pick a first colour, and that must
    // reach OnColorChanged.
    SetAvailableColorsIfPaintExists();
}

void PaintController::Tick()
{
    auto now = DateTimeProvider::Instance->Now();
    // Moved on even while inactive, so that a pause isn't counted as waiting time afterwards.
    auto elapsed = now - std::exchange(_lastTick, now);
    if (!_isActive)
        return;
    _secondsLeft -= static_cast<float>(elapsed.TotalSeconds());
    if (_secondsLeft > 0)
        return;
    _secondsLeft = CalculateDelay();
    _isActive = false; // until the colour has changed
    // With no colours to pick from, no event comes and the timer rests until the next Activate.
    _colors.PickNextColor();
}

void PaintController::Activate()
{
    // Set first, because the next call takes it back when there is no paint.
    _isActive = true;
    SetAvailableColorsIfPaintExists();
    ShowColor(); // a new row may have brought more pots
}

void PaintController::OnColorChanged()
{
    _isActive = !_views.GetByType(GridItemType::Paint).empty();
    ShowColor();
    _secondsLeft = CalculateDelay();
}

void PaintController::ShowColor()
{
    for (auto* paint : _views.GetByType(GridItemType::Paint))
        if (auto* view = paint->Object().Get<IPaintView>())
            view->ChangeColor(_colors.CurrentColor());
}

void PaintController::StopFollowingColor()
{
    _colors.ColorChanged.Remove(this, &PaintController::OnColorChanged);
}

void PaintController::SetAvailableColorsIfPaintExists()
{
    if (_views.GetByType(GridItemType::Paint).empty())
    {
        _isActive = false;
        return;
    }
    BubblesActionsAnalyzeContext context(BubblesUtils::CreateGameField(_views, false, false));
    _colors.SetCurrentColors(_visibleColors.SelectAll(context, context.GameFieldRepository()));
}

float PaintController::CalculateDelay() const
{
    // With 3 seconds and a delta of 0.5 the delay lies between 2.75 and 3.25 seconds.
    return _config.SecondsBetweenChangingColor +
           _config.RandomDelayDelta * (static_cast<float>(_random->NextDouble()) - 0.5f);
}
}
