/*
 * Holds one reward picture and plays its coming and going. AppearAsync puts the picture under the
 * target root; DisappearAsync lifts the moving part out to the canvas, aims the move effect and
 * waits for the flight, after which the part returns to its slot or is destroyed.
 */
#include "economy/rewards/tasks_progression_reward_item_view_placeholder.h"

#include "engine/widgets/canvas.h"

namespace velmora
{
namespace
{
const RegisterComponent<TasksProgressionRewardItemViewPlaceholder> RewardItemViewPlaceholderRegistered;
}

void TasksProgressionRewardItemViewPlaceholder::Describe(Fields<TasksProgressionRewardItemViewPlaceholder>& fields)
{
    using Placeholder = TasksProgressionRewardItemViewPlaceholder;
    fields("appearEffect", &Placeholder::_appearEffect);
    fields("disappearEffect", &Placeholder::_disappearEffect);
    fields("moveEffect", &Placeholder::_moveEffect);
    fields("targetRoot", &Placeholder::_targetRoot);
    fields("moveTransform", &Placeholder::_moveTransform);
}

Task<> TasksProgressionRewardItemViewPlaceholder::AppearAsync(Ref<SceneObject> target)
{
    Target = target;
    target->SetParent(_targetRoot.Get(), false);
    return _appearEffect->PlayAsync({});
}

Task<> TasksProgressionRewardItemViewPlaceholder::DisappearAsync(Vec2 target)
{
    // Out of the slot, the moving part survives the popup's closing. Without a canvas it flies
    // from where it hangs.
    if (auto* canvas = Canvas::Of(*_moveTransform))
        _moveTransform->SetParent(&canvas->Object());
    // Runs when the coroutine ends, also by an error or cancellation. If the slot is gone there is
    // no home to return to, and the part would stay on the canvas for good, so it is destroyed.
    Disposable home(
        [slot = Ref(&Object()), flown = _moveTransform]
        {
            if (flown && slot)
                flown->SetParent(slot.Get());
            else if (flown)
                flown->Destroy();
        });
    // Read after the change of parent, so the flight starts from where the part now is. Both ends
    // must be set before the effect plays, as it includes the move.
    _moveEffect->SetFrom(_moveTransform->Position());
    _moveEffect->SetTo(target);
    co_await _disappearEffect->PlayAsync({});
}
}
