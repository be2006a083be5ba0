#include "lobby/screens/lobby_screens_view.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<LobbyScreensView> LobbyScreensViewRegistered;
}

void LobbyScreensView::Describe(Fields<LobbyScreensView>& fields)
{
    fields.Of<HidablePanel>();
    fields("containers", &LobbyScreensView::_containers)("toggles", &LobbyScreensView::_toggles);
    fields("tooltip", &LobbyScreensView::_tooltip);
}

void LobbyScreensView::AddListeners()
{
    HidablePanel::AddListeners();
    for (int index = 0; index < std::ssize(_toggles); index++)
        _toggles[index]->ValueChanged.Add(this,
                                          [this, index](bool isOn)
                                          {
                                              if (isOn)
                                                  ButtonClicked(index);
                                          });
}

void LobbyScreensView::RemoveListeners()
{
    for (auto& toggle : _toggles)
        toggle->ValueChanged.Remove(this);
    HidablePanel::RemoveListeners();
}

void LobbyScreensView::SetContainer(int index, SceneObject& view)
{
    view.SetParent(&Container(index), false);
}

void LobbyScreensView::SetContainersPositions(float width)
{
    for (int index = 0; index < std::ssize(_containers); index++)
        _containers[index]->SetLocalPosition({static_cast<float>(index - LobbyScreenIds::Room) * width, 0});
    if (_currentIndex >= 0)
        Forget(ChangeContainerAsync(_currentIndex, 0));
}

Task<> LobbyScreensView::ChangeContainerAsync(int index, float duration)
{
    if (duration > 0 && !_toggles.at(index)->IsOn())
        _toggles[index]->SetOn(true);
    _currentIndex = index;
    Tell("The lobby shows another screen", ContainerChanging, index);
    if (_transition)
        _transition->Cancel();
    auto token = _transition.emplace({Token()}).Token();
    auto& strip = *Container(index).Parent();
    Vec2 target{-Container(index).LocalPosition().x, strip.LocalPosition().y};
    if (duration > 0)
        co_await Move(strip, target, duration, Space::Local).AsTask(token);
    else
        strip.SetLocalPosition(target);
    Tell("The lobby shows another screen", ContainerChanged, _currentIndex);
}
}
