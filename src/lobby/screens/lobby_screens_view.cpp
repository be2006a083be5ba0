#include "lobby/screens/lobby_screens_view.h"

#include "engine/tweens/tweens.h"
#include "engine/widgets/canvas_group.h"

namespace velmora
{
namespace
{
const RegisterComponent<LobbyScreensView> LobbyScreensViewRegistered;

constexpr float PartToPull = 0.12f;   // of the screen's width: who pulls further means the next screen
constexpr float EndResistance = 0.3f; // beyond the last screen the strip follows by this part of the finger's way
constexpr float SecondsToSpringBack = 0.2f;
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

void LobbyScreensView::SetContainersPositions(float width)
{
    _width = width;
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
    co_await SlideAsync(index, duration);
    Tell("The lobby shows another screen", ContainerChanged, _currentIndex);
}

Task<> LobbyScreensView::SlideAsync(int index, float duration)
{
    if (_transition)
        _transition->Cancel();
    auto token = _transition.emplace({Token()}).Token();
    Vec2 target{-Container(index).LocalPosition().x, Strip().LocalPosition().y};
    if (duration > 0)
        co_await Move(Strip(), target, duration, Space::Local).AsTask(token);
    else
        Strip().SetLocalPosition(target);
}

// The player may give the window another shape.
void LobbyScreensView::Update()
{
    if (float width = Object().Size().x; _currentIndex >= 0 && width != _width)
        SetContainersPositions(width);
}

// ---- A finger pulls the strip

bool LobbyScreensView::TakesDrag(Vec2 way) const
{
    auto* group = Object().Get<CanvasGroup>();
    return std::abs(way.x) > std::abs(way.y) && _currentIndex >= 0 && (!group || group->IsInteractable());
}

float LobbyScreensView::PulledPart() const
{
    return (Strip().LocalPosition().x + Container(_currentIndex).LocalPosition().x) / _width;
}

void LobbyScreensView::OnDragStarted(const PointerEvent&)
{
    if (_transition)
        _transition->Cancel();
}

void LobbyScreensView::OnDragged(const PointerEvent& event)
{
    float way = Object().World().Inverse().Direction(event.moved).x;
    int next = _currentIndex + (PulledPart() * _width + way > 0 ? -1 : 1);
    bool isThere = next >= 0 && next < std::ssize(_containers);
    Strip().SetLocalPosition(Strip().LocalPosition() + Vec2{isThere ? way : way * EndResistance, 0});
}

// As if the next screen's tab had been pressed. Where that leads nowhere, the strip goes back.
void LobbyScreensView::OnDragEnded(const PointerEvent&)
{
    float pulled = PulledPart();
    int shown = _currentIndex, next = shown + (pulled > 0 ? -1 : 1);
    if (std::abs(pulled) > PartToPull && next >= 0 && next < std::ssize(_toggles))
        _toggles[next]->SetOn(true);
    if (_currentIndex == shown)
        Forget(SlideAsync(shown, SecondsToSpringBack));
}
}
