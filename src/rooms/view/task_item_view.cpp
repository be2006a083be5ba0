/*
 * Swaps an old thing for a new one at once, or plays the show of it.
 */
#include "rooms/view/task_item_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<TaskItemView> TaskItemViewRegistered;
}

void TaskItemView::Describe(Fields<TaskItemView>& fields)
{
    fields("oldContent", &TaskItemView::_oldContent);
    fields("contentContainer", &TaskItemView::_contentContainer);
    fields("activationEffect", &TaskItemView::_activationEffect);
    fields("animationEffect", &TaskItemView::_animationEffect);
}

void TaskItemView::SetActive(bool isActive)
{
    if (_oldContent)
        _oldContent->SetActive(!isActive);
    _contentContainer->SetActive(isActive);
}

Task<> TaskItemView::ActivateAsync(CancellationToken token)
{
    // Only one of the two is played, and with neither the show is over at once. The swap itself is
    // left to SetActive.
    if (_animationEffect)
        co_await _animationEffect->Play().AsTask(std::move(token));
    else if (_activationEffect)
        co_await _activationEffect->PlayAsync(std::move(token));
}
}
