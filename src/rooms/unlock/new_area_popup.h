/*
 * Offers the next room once one is completed, and gives that popup its own id in reports. The
 * controller listens to RoomCompleter and asks the model whether an unlock is due before it opens
 * the popup. The popup and the id provider read the same RoomModel at the time they are used, so
 * both depend on the active room not having moved on yet.
 */
#pragma once

#include "analytics/windows/bi_id_provider.h"
#include "engine/container/lifecycle.h"
#include "rooms/completion/room_completer.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Shows the next room, to unlock it. Only while RoomModel::NewAreaUnlockConditionsMet().
class NewAreaPopupPresenter : public BaseWindowPresenter<>
{
public:
    NewAreaPopupPresenter(UIFrame& frame, IRoomsConfig& config, RoomModel& model)
        : BaseWindowPresenter(frame, ScreenIds::NewAreaPopup)
        , _config(config)
        , _model(model)
    {
    }
    // No properties are passed, because InitView takes what it shows from the model and the
    // config.
    Task<> OpenAsync(CancellationToken token) { co_await TryInstantiateAndOpenWindowAsync(nullptr, {}, token); }

protected:
    void InitView() override;

private:
    IRoomsConfig& _config;
    RoomModel& _model;
};

// Offers the next room when one was finished.
class NewAreaPopupController : public IInitializable
{
public:
    NewAreaPopupController(CancellationToken lifetimeToken, RoomModel& model, RoomCompleter& completer,
                           NewAreaPopupPresenter& popup)
        : _lifetimeToken(std::move(lifetimeToken))
        , _model(model)
        , _completer(completer)
        , _popup(popup)
    {
    }
    void Initialize() override { _completer.Completed.Add(this, &NewAreaPopupController::OnRoomCompleted); }

private:
    void OnRoomCompleted()
    {
        // Asked at the moment of completion only: if the conditions aren't met then, this
        // controller doesn't ask again until the next Completed.
        if (_model.NewAreaUnlockConditionsMet())
            Forget(_popup.OpenAsync(_lifetimeToken));
    }

    CancellationToken _lifetimeToken;
    RoomModel& _model;
    RoomCompleter& _completer;
    NewAreaPopupPresenter& _popup;
};

// Reports tell by the popup's name which room the player has finished.
class NewAreaPopupBiIdProvider : public IBiIdProvider, public IInitializable, public IDisposable
{
public:
    NewAreaPopupBiIdProvider(BiIdProvider& biIds, RoomModel& model)
        : _biIds(biIds)
        , _model(model)
    {
    }
    void Initialize() override { _biIds.RegisterProviderDecorator(*this); }
    // The registration hands out a reference to this object, so it has to be taken back before the
    // object goes.
    void Dispose() override { _biIds.UnregisterProviderDecorator(*this); }
    // Keeps the decorator to this one window, as GetBiId itself doesn't look at the id it is
    // given.
    bool IsApplicable(const std::string& windowId) const override { return windowId == ScreenIds::NewAreaPopup; }
    std::string GetBiId(const std::string& windowId) const override;

private:
    BiIdProvider& _biIds;
    RoomModel& _model;
};
}
