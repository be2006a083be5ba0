/*
 * Queues a popup that asks for a name when the player has finished a tournament and hasn't entered
 * one. Initialize decides this once, and the queue passes the popup its token when it runs it.
 */
#pragma once

#include "lobby/feedback/enter_name_popup.h"
#include "tournaments/first/tournaments_ftue_model.h"
#include "tournaments/screen/tournaments_lobby_actions_queue.h"

namespace velmora
{
// Who has been through a tournament gets a name on the boards. They are asked until they give one.
class TournamentsFtueEnterNameController : public IInitializable
{
public:
    TournamentsFtueEnterNameController(const TournamentsFtueModel& first, const IUserModel& user,
                                       EnterNamePopupPresenter& popup, TournamentsLobbyActionsQueue& queue)
        : _first(first)
        , _user(user)
        , _popup(popup)
        , _queue(queue)
    {
    }

    void Initialize() override
    {
        // Nothing is saved about having asked, so a popup closed without a name is queued again at
        // the next Initialize. The queued call captures this, so the controller has to outlive it.
        if (_first.IsFistTournamentFinished() && !_user.IsUserNameEntered())
            _queue.Enqueue([this](CancellationToken token) { return OpenEnterNamePopup(std::move(token)); },
                           TournamentsLobbyActionsQueue::EnterName);
    }

private:
    Task<> OpenEnterNamePopup(CancellationToken token) { co_await _popup.ShowAsync(std::move(token)); }

    const TournamentsFtueModel& _first;
    const IUserModel& _user;
    EnterNamePopupPresenter& _popup;
    TournamentsLobbyActionsQueue& _queue;
};
}
