#pragma once

#include "engine/scene/template.h"
#include "engine/widgets/scroll_view.h"
#include "rooms/tasks/task_window_item_view.h"
#include "rooms/tasks/tasks_progression_panel.h"
#include "ui/windows/base_window.h"

namespace velmora
{
// The list of what the player can do for the room now, and how far the room is.
class TasksWindow : public BaseWindow
{
public:
    static void Describe(Fields<TasksWindow>& fields);

    Event<TaskWindowItemView&> TaskClicked;

    void SetRoom(int roomNumber, const std::string& roomName);
    // The first may have been bought just now: then it waits to be ticked off, and what it makes possible isn't there
    // until then.
    void SetTasks(const TaskConfigs& tasks, bool firstIsBought);
    const std::vector<Ref<TaskWindowItemView>>& Items() const { return _items; }
    TasksProgressionPanel& Progression() const { return *_progression; }
    // Ticks the first one off; the others move up. The window can't be closed until they do.
    Task<> CompleteFirstTaskAsync();

private:
    float HeightOf(std::ptrdiff_t rows) const;
    void SetListHeight(float height);
    Task<> CloseGapAsync(TaskWindowItemView& completed);

    Ref<Label> _tasksLabel;
    Ref<TasksProgressionPanel> _progression;
    Ref<ScrollView> _list;
    Template<TaskWindowItemView> _item;
    float _mostRows = 4; // more are scrolled: a part of the next one tells that there are more
    std::vector<Ref<TaskWindowItemView>> _items;
};
}
