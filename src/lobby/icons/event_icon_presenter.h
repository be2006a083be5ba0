#pragma once

#include "lobby/icons/lobby_top_icons_controller.h"
#include "ui/parts/event_icon.h"

namespace velmora
{
// Brings a feature's icon into its column beside the room. The icon is a template built on "EventIcon", named as the
// panel's id. Bind it .As<ILobbyHidableUIPresenter>().AsSelf(), so that it makes way while a room plays its show.
//
//     class PiggyBankIconPresenter : public EventIconPresenter<>
//     {
//     public:
//         PiggyBankIconPresenter(UIFrame& frame, LobbyTopIconsController& icons)
//             : EventIconPresenter(frame, icons, "PiggyBankLobbyIconPanel", FeatureTopPanel::PiggyBank, Side::Right) {}
//
//     protected:
//         void InitView() override { Listen(View()->Button().Clicked, &PiggyBankIconPresenter::OnClicked); }
//     };
template <class T = EventIcon, class TP = PanelProperties>
class EventIconPresenter : public BasePanelPresenter<T, TP>, public ILobbyHidableUIPresenter
{
public:
    ILobbyHidableUIView* HidableView() const override { return this->View().Get(); }
    // Once for the lobby's life.
    Task<> ShowIconAsync(std::shared_ptr<TP> properties = nullptr, CancellationToken token = {})
    {
        if (co_await this->TryInstantiateAndOpenPanelAsync(std::move(properties), nullptr, std::move(token)))
            _icons.Add({.Icon = &this->View()->Object(), .Slot = _slot, .Side = _side});
    }

protected:
    EventIconPresenter(UIFrame& frame, LobbyTopIconsController& icons, std::string panelId, FeatureTopPanel slot,
                       Side side)
        : BasePanelPresenter<T, TP>(frame, std::move(panelId))
        , _icons(icons)
        , _slot(slot)
        , _side(side)
    {
    }

private:
    LobbyTopIconsController& _icons;
    FeatureTopPanel _slot;
    Side _side;
};
}
