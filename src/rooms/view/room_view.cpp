/*
 * Maps tasks to the item views of a room by index, and switches or plays those views. ActivateRoom
 * sets the state at once, while the two shows take time and leave it to the items how they look.
 */
#include "rooms/view/room_view.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<RoomView> RoomViewRegistered;
constexpr double SecondsBetweenItems = 0.45;
}

void RoomView::Describe(Fields<RoomView>& fields)
{
    fields("tasks", &RoomView::_tasks);
    fields("finishedRoomEffect", &RoomView::_finishedRoomEffect);
}

void RoomView::ActivateRoom(const TaskConfigs& completed)
{
    // With three items and completed tasks of index 0 and 2, the items become on, off, on.
    for (int index = 0; index < std::ssize(_tasks); index++)
        _tasks[index]->SetActive(std::ranges::any_of(completed, [&](auto& task) { return task->TaskIndex == index; }));
}

Task<> RoomView::ActivateTaskAsync(TaskConfigPtr task, CancellationToken token)
{
    return _tasks.at(task->TaskIndex)->ActivateAsync(std::move(token));
}

// However the show ends, the new thing is there.
Task<> RoomView::ActivateItemAsync(Ref<BaseTaskItemView> item, CancellationToken token)
{
    Disposable done(
        [item]
        {
            if (item)
                item->SetActive(true);
        });
    co_await item->ActivateAsync(std::move(token));
}

Task<> RoomView::ActivateRoomAsync(CancellationToken token)
{
    std::vector<AnyTask> shows;
    for (auto& item : _tasks)
    {
        // Shows are gathered, not awaited one by one, so a long one doesn't hold up the next: at
        // 0.45 seconds apart, the fourth item follows the first by 1.35 seconds.
        shows.push_back(ActivateItemAsync(item, token));
        co_await Delay(SecondsBetweenItems, token);
    }
    co_await WhenEveryOne(std::move(shows));
    if (_finishedRoomEffect)
        co_await _finishedRoomEffect->PlayAsync(std::move(token));
}

void RoomView::LateUpdate()
{
    // Only x is taken over, the room keeps its own height.
    if (_screen)
        Object().SetPosition({_screen->Position().x, Object().Position().y});
}
}
