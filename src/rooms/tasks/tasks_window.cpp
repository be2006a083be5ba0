#include "rooms/tasks/tasks_window.h"

#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "engine/widgets/layout.h"

#include <algorithm>
#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<TasksWindow> TasksWindowRegistered;
constexpr float FirstItemDelaySeconds = 0.15f;
constexpr float DelayBetweenItemsSeconds = 0.08f;
constexpr float SecondsToFit = 0.3f;
}

void TasksWindow::Describe(Fields<TasksWindow>& fields)
{
    fields.Of<BaseWindow>()("tasksLabel", &TasksWindow::_tasksLabel);
    fields("progression", &TasksWindow::_progression)("list", &TasksWindow::_list);
    fields("item", &TasksWindow::_item)("mostRows", &TasksWindow::_mostRows);
}

void TasksWindow::SetRoom(int roomNumber, const std::string& roomName)
{
    _tasksLabel->SetText(fmt::format("Area {}<br>{}", roomNumber, roomName));
}

void TasksWindow::SetTasks(const TaskConfigs& tasks, bool firstIsBought)
{
    float delay = FirstItemDelaySeconds;
    std::ptrdiff_t shown = 0;
    for (auto& task : tasks)
    {
        bool isBought = firstIsBought && _items.empty();
        bool isNew = firstIsBought && std::ranges::count(task->DependsOnTaskIndexes, tasks.front()->TaskIndex) > 0;
        auto& item = _item.Create(&_list->Content());
        item.Init(task, isBought, isNew ? 0 : delay);
        item.DoItButtonClicked.Add(this, [this](TaskWindowItemView& clicked) { TaskClicked(clicked); });
        item.Object().SetActive(!isNew);
        _items.push_back(&item);
        if (isNew)
            continue;
        delay += DelayBetweenItemsSeconds;
        shown++;
    }
    if (!_items.empty())
        SetListHeight(HeightOf(shown));
}

float TasksWindow::HeightOf(std::ptrdiff_t rows) const
{
    float spacing = _list->Content().Require<VerticalLayout>().Spacing();
    float row = _items.front()->Object().Size().y + spacing;
    return std::min(static_cast<float>(rows), _mostRows) * row - spacing;
}

void TasksWindow::SetListHeight(float height)
{
    _list->Object().SetSize({_list->Object().Size().x, height});
}

Task<> TasksWindow::CompleteFirstTaskAsync()
{
    auto token = Token();
    CloseButton()->SetInteractable(false);
    Disposable letClose(
        [button = Ref(CloseButton())]
        {
            if (button)
                button->SetInteractable(true);
        });
    if (_items.empty())
        co_return;
    auto completed = _items.front();
    co_await completed->CompleteAsync();
    token.ThrowIfCancelled();
    letClose.Dispose();
    co_await CloseGapAsync(*completed);
}

Task<> TasksWindow::CloseGapAsync(TaskWindowItemView& completed)
{
    std::vector<std::pair<Ref<TaskWindowItemView>, Vec2>> before;
    for (auto& item : _items)
        if (item->Object().IsActiveSelf())
            before.emplace_back(item, item->Object().LocalPosition());
    for (auto& item : _items)
        item->Object().SetActive(item.Get() != &completed);
    LayOut(_list->Content());
    std::vector<AnyTask> moves;
    for (auto& [item, place] : before)
        if (item.Get() != &completed)
            moves.push_back(item->MoveFromAsync(place));
    if (auto rows = std::ssize(_items) - 1)
        moves.push_back(Number(*this, _list->Object().Size().y, HeightOf(rows), SecondsToFit,
                               [this](float height) { SetListHeight(height); })
                            .AsTask(Token()));
    return WhenEveryOne(std::move(moves));
}
}
