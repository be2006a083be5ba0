#pragma once

#include "rooms/model/rooms_config.h"
#include "rooms/view/task_item_view.h"

namespace velmora
{
// A room as the player sees it in the lobby: at the root of its template. The view at a place belongs to the task with
// that index.
class RoomView : public Component
{
public:
    static void Describe(Fields<RoomView>& fields);

    const std::vector<Ref<BaseTaskItemView>>& Tasks() const { return _tasks; }
    // These are done, and no others.
    void ActivateRoom(const TaskConfigs& completed);
    Task<> ActivateTaskAsync(TaskConfigPtr task, CancellationToken token);
    // The show of the finished room: everything gets done once more, and it is celebrated.
    Task<> ActivateRoomAsync(CancellationToken token);
    // It slides away together with the lobby's screen that it belongs to.
    void FollowScreen(SceneObject& screen) { _screen = screen; }

protected:
    void LateUpdate() override;

private:
    Task<> ActivateItemAsync(Ref<BaseTaskItemView> item, CancellationToken token);

    std::vector<Ref<BaseTaskItemView>> _tasks;
    Ref<Effect> _finishedRoomEffect;
    Ref<SceneObject> _screen;
};
}
