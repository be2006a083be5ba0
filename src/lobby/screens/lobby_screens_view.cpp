#include "lobby/screens/lobby_screens_view.h"

#include "engine/screens/ui_frame.h"
#include "engine/tweens/tweens.h"
#include "engine/widgets/canvas_group.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<LobbyScreensView> LobbyScreensViewRegistered;

constexpr float WayToPull = 130;      // who pulls further means the next screen, however wide the window is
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
    // Also at once the light goes along.
    _toggles[index]->SetOn(true);
    _isChanging = true;
    Tell("The lobby shows another screen", ContainerChanging, index);
    co_await SlideAsync(duration);
}

// To the current screen, from wherever the strip is. Whoever interrupts a change brings it to its end.
Task<> LobbyScreensView::SlideAsync(float duration)
{
    StopStrip();
    auto token = _transition.emplace({Token()}).Token();
    Vec2 target{-Container(_currentIndex).LocalPosition().x, Strip().LocalPosition().y};
    if (duration > 0)
        co_await Move(Strip(), target, duration, Space::Local).AsTask(token);
    else
        Strip().SetLocalPosition(target);
    if (std::exchange(_isChanging, false))
        Tell("The lobby shows another screen", ContainerChanged, _currentIndex);
}

void LobbyScreensView::StopStrip()
{
    _isPulled = false;
    if (_transition)
        _transition->Cancel();
}

void LobbyScreensView::Update()
{
    // The player may give the window another shape.
    if (float width = Object().Size().x; _currentIndex >= 0 && width != _width)
        SetContainersPositions(width);
    // A popup or a room's show doesn't wait for the finger.
    if (_isPulled && !IsFree())
        Forget(SlideAsync(SecondsToSpringBack));
}

// ---- A finger pulls the strip

bool LobbyScreensView::IsFree() const
{
    auto* group = Object().Get<CanvasGroup>();
    auto* frame = Object().GetInParents<UIFrame>();
    return _currentIndex >= 0 && (!group || group->IsInteractable()) && !IsAnyWindowOpen(frame);
}

bool LobbyScreensView::TakesDrag(Vec2 way) const
{
    return std::abs(way.x) > std::abs(way.y) && IsFree();
}

void LobbyScreensView::OnDragStarted(const PointerEvent&)
{
    StopStrip();
    _isPulled = true;
    _pulled = 0;
}

void LobbyScreensView::OnDragged(const PointerEvent& event)
{
    if (!_isPulled)
        return;
    float way = Object().World().Inverse().Direction(event.moved).x;
    _pulled += way;
    Vec2 place = Strip().LocalPosition();
    float after = place.x + way;
    bool isBeyondEnd =
        after > -_containers.front()->LocalPosition().x || after < -_containers.back()->LocalPosition().x;
    Strip().SetLocalPosition(place + Vec2{isBeyondEnd ? way * EndResistance : way, 0});
}

// As if the next screen's tab had been pressed. Where that leads nowhere, the strip goes back.
void LobbyScreensView::OnDragEnded(const PointerEvent&)
{
    if (!_isPulled)
        return;
    int next = _currentIndex + (_pulled > 0 ? -1 : 1);
    if (std::abs(_pulled) > WayToPull && next >= 0 && next < std::ssize(_containers))
        ButtonClicked(next);
    if (_isPulled)
        Forget(SlideAsync(SecondsToSpringBack));
}
}
