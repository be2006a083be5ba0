#include "lobby/icons/lobby_top_icons_controller.h"

#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
constexpr float SlideSeconds = 0.25f;
}

Task<> LobbyTopIconsController::OpenColumnsAsync()
{
    co_await WhenEveryOne(_left.InstantiateAndOpenPanelAsync(), _right.InstantiateAndOpenPanelAsync());
    for (auto& request : std::exchange(_requests, {}))
        if (request.Icon)
            AddNow(request);
}

bool LobbyTopIconsController::AreColumnsInstantiated() const
{
    return _left.ViewOpeningStatus() == ViewOpeningStatus::Open &&
           _right.ViewOpeningStatus() == ViewOpeningStatus::Open;
}

void LobbyTopIconsController::Add(TopIconAddRequest request)
{
    if (AreColumnsInstantiated())
        return AddNow(request);
    request.Icon->SetActive(false);
    _requests.push_back(std::move(request));
}

void LobbyTopIconsController::Remove(TopIconRemoveRequest request)
{
    std::erase_if(_requests, [&](auto& one) { return one.Slot == request.Slot && one.Side == request.Side; });
    _slots.erase(request.Slot);
    if (AreColumnsInstantiated())
        Sort();
}

SceneObject* LobbyTopIconsController::Find(FeatureTopPanel slot) const
{
    auto icons = _slots.find(slot);
    return icons == _slots.end() || icons->second.empty() ? nullptr : icons->second.back().Get();
}

void LobbyTopIconsController::AddNow(const TopIconAddRequest& request)
{
    auto& column = request.Side == Side::Left ? _left.View()->Object() : _right.View()->Object();
    request.Icon->SetParent(&column);
    request.Icon->SetActive(request.IsActive);
    request.Icon->SetLocalScale(1);
    _slots[request.Slot].push_back(request.Icon);
    Sort();
}

void LobbyTopIconsController::Sort()
{
    for (auto& [slot, icons] : _slots)
    {
        // Offers that ran out took their icons with them.
        std::erase_if(icons, [](auto& icon) { return !icon; });
        for (auto& icon : icons)
            icon->SetAsLastSibling();
    }
}

Task<> LobbyTopIconsController::MoveColumnsYAsync(float deltaY)
{
    if (_roomAbove != 0)
        co_return;
    _roomAbove = deltaY;
    if (!AreColumnsInstantiated())
        co_await WaitUntil([this] { return AreColumnsInstantiated(); }, _lifetimeToken);
    Slide(_roomAbove);
}

void LobbyTopIconsController::MoveColumnsBack()
{
    float room = std::exchange(_roomAbove, 0.f);
    if (AreColumnsInstantiated())
        Slide(-room);
}

void LobbyTopIconsController::Slide(float deltaY)
{
    for (auto* column : {&_left.View()->Object(), &_right.View()->Object()})
    {
        Tweens::Complete(*column);
        MoveY(*column, deltaY, SlideSeconds, Space::Anchored).Relative();
    }
}
}
