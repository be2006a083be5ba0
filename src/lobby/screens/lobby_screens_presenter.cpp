#include "lobby/screens/lobby_screens_presenter.h"

#include "engine/tasks/waits.h"
#include "engine/widgets/canvas_group.h"
#include "ui/windows/screen_ids.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
// What lies over the room, and slides away with it.
constexpr auto RoomPanels = {ScreenIds::LobbyBottomPanel, ScreenIds::CoinsTopPanel, ScreenIds::StarsTopPanel,
                             ScreenIds::LivesTopPanel};
}

void LobbyScreensPresenter::Dispose()
{
    if (IsOpenOrOpening(ViewOpeningStatus()))
        ClosePanelImmediately();
}

void LobbyScreensPresenter::InitView()
{
    auto view = View();
    if (auto* group = view->Object().Get<CanvasGroup>())
        _inputLocker.RegisterItem(*group);
    Listen(view->ButtonClicked, &LobbyScreensPresenter::OnButtonClicked);
    view->ContainerChanging.Add(this, [this](int index) { ContainerChanging(index); });
    view->ContainerChanged.Add(this, [this](int index) { ContainerChanged(index); });
}

void LobbyScreensPresenter::OnOpened()
{
    BasePanelPresenter::OnOpened();
    Forget(SetContainersAsync());
}

Task<> LobbyScreensPresenter::SetContainersAsync()
{
    auto view = View();
    view->SetContainersPositions(view->Object().Size().x);
    co_await view->ChangeContainerAsync(LobbyScreenIds::Room, 0);
    for (auto* id : RoomPanels)
        MoveIntoRoom(dynamic_cast<PanelController*>(_frame->FindScreen(id)));
    Forget(MoveIntoRoomAsync(&_left));
    Forget(MoveIntoRoomAsync(&_right));
    for (auto* screen : _screens)
        if (view && IsUnlocked(screen->ScreenIndex()))
            co_await Attempt("One of the lobby's screens is set up",
                             screen->OpenAsync(_lifetimeToken, view->Container(screen->ScreenIndex())));
    _isScreensSet = true;
}

void LobbyScreensPresenter::MoveIntoRoom(PanelController* panel)
{
    if (panel && View())
        panel->SetHome(View()->Container(LobbyScreenIds::Room));
}

Task<> LobbyScreensPresenter::MoveIntoRoomAsync(const BasePanelPresenter<>* column)
{
    co_await WaitUntil([column] { return static_cast<bool>(column->View()); }, _lifetimeToken);
    MoveIntoRoom(column->View().Get());
}

Task<> LobbyScreensPresenter::ChangeContainerAsync(int index, float duration)
{
    if (auto view = View())
        co_await view->ChangeContainerAsync(index, duration);
}

Task<> LobbyScreensPresenter::ShowTooltipAsync(int index, std::string message)
{
    auto& tooltip = View()->Tooltip();
    auto& tab = View()->Toggles().at(index)->Object();
    tooltip.Object().SetPosition(tab.ToWorld(Vec2{tab.LocalRect().Center().x, tab.LocalRect().Top()}));
    co_await tooltip.ShowAsync(std::move(message));
}

ILobbyScreen* LobbyScreensPresenter::Find(int index) const
{
    auto screen = std::ranges::find(_screens, index, &ILobbyScreen::ScreenIndex);
    return screen == _screens.end() ? nullptr : *screen;
}

bool LobbyScreensPresenter::IsUnlocked(int index) const
{
    if (index == LobbyScreenIds::Room)
        return true;
    auto feature = index == LobbyScreenIds::Areas ? FeatureType::TasksProgression : FeatureType::Tournaments;
    return Find(index) && _features.IsFeatureEnabled(feature);
}

std::string LobbyScreensPresenter::WhyLocked(int index) const
{
    auto level =
        index == LobbyScreenIds::Tournaments ? _features.TryGetUnlockLevel(FeatureType::Tournaments) : std::nullopt;
    return level ? fmt::format("Unlocks from level {}", *level) : "Coming Soon";
}

void LobbyScreensPresenter::OnButtonClicked(int index)
{
    auto view = View();
    Forget(view->Tooltip().HideAsync());
    if (index == view->CurrentIndex())
        return;
    if (IsUnlocked(index))
    {
        Forget(view->ChangeContainerAsync(index, ChangeSeconds));
        if (auto* screen = Find(index))
            Forget(screen->OpenAsync(_lifetimeToken, view->Container(index)));
    }
    else
    {
        // The light belongs to the screen that is shown.
        view->Toggles().at(view->CurrentIndex())->SetOn(true);
        Forget(ShowTooltipAsync(index, WhyLocked(index)));
    }
    ScreensButtonClicked(index);
}
}
