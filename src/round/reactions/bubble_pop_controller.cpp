#include "round/reactions/bubble_pop_controller.h"

namespace velmora
{
void BubblePopController::InitializeLevel()
{
    _views.BubbleAdded.Add(this, &BubblePopController::Subscribe);
    _views.BubbleRemoved.Add(this, &BubblePopController::Unsubscribe);
    for (auto& cell : _views.GlobalStorage())
        for (IBubbleView* view : cell.Views)
            Subscribe(*view);
}

void BubblePopController::Subscribe(IBubbleView& view)
{
    view.Popped.Add(this, &BubblePopController::OnPopped);
    view.Popping.Add(this, &BubblePopController::OnPopping);
}

void BubblePopController::Unsubscribe(IBubbleView& view)
{
    view.Popped.Remove(this, &BubblePopController::OnPopped);
    view.Popping.Remove(this, &BubblePopController::OnPopping);
}

void BubblePopController::OnPopped(IBubbleView& view, bool isForced)
{
    _views.Remove(view.Id());
    BubblePopped(view, isForced);
}
}
