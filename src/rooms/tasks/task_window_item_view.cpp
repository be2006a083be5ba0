#include "rooms/tasks/task_window_item_view.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<TaskWindowItemView> TaskWindowItemViewRegistered;
constexpr double SecondsToSeeTheTick = 0.4;
}

void TaskWindowItemView::Describe(Fields<TaskWindowItemView>& fields)
{
    fields("icon", &TaskWindowItemView::_icon)("title", &TaskWindowItemView::_title);
    fields("price", &TaskWindowItemView::_price)("doItButton", &TaskWindowItemView::_doItButton);
    fields("starIcon", &TaskWindowItemView::_starIcon)("burst", &TaskWindowItemView::_burst);
    fields("appearEffect", &TaskWindowItemView::_appearEffect);
    fields("disappearEffect", &TaskWindowItemView::_disappearEffect);
    fields("buttonDisappearEffect", &TaskWindowItemView::_buttonDisappearEffect);
    fields("blinkEffect", &TaskWindowItemView::_blinkEffect);
    fields("completeEffect", &TaskWindowItemView::_completeEffect);
    fields("moveUpEffect", &TaskWindowItemView::_moveUpEffect);
}

void TaskWindowItemView::Init(TaskConfigPtr task, bool isBought, float appearDelaySeconds)
{
    _task = std::move(task);
    _appearDelaySeconds = appearDelaySeconds;
    _title->SetText(_task->TaskName);
    _price->SetText(std::to_string(_task->StarPrice));
    _icon->SetSprite(_task->TaskIcon);
    _doItButton->Object().SetActive(!isBought);
    _doItButton->Clicked.Add(this, [this] { DoItButtonClicked(*this); });
}

void TaskWindowItemView::Start()
{
    _appearEffect->SetStartDelaySeconds(_appearDelaySeconds);
    _appearEffect->Play();
}

engine::Task<> TaskWindowItemView::CompleteAsync()
{
    auto token = Token();
    _burst->SetActive(true);
    co_await _completeEffect->PlayAsync(token);
    co_await Delay(SecondsToSeeTheTick, token);
    co_await _disappearEffect->PlayAsync(token);
}

engine::Task<> TaskWindowItemView::MoveFromAsync(Vec2 localPosition)
{
    _moveUpEffect->SetTo(Object().LocalPosition());
    _moveUpEffect->SetFrom(localPosition);
    return _moveUpEffect->PlayAsync(Token());
}
}
