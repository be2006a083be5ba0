#pragma once

#include "economy/shop/i_purchase_request_invoker.h"
#include "round/more_moves/more_moves_config_service.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "round/reactions/fail_reason_notifier.h"

namespace velmora
{
// Holds a level that is lost for want of shots, and offers some. It goes on when the player has taken them.
class OutOfMovesWindowController : public IInitializable
{
public:
    OutOfMovesWindowController(IBubbleLevelController& levelController, IFailReasonNotifier& failures,
                               BubbleLevelModel& level, const MoreMovesConfigService& offers, const IUserModel& user,
                               OutOfMovesWindowPresenter& presenter, IPurchaseRequestInvoker* payments,
                               CancellationToken lifetimeToken)
        : _levelController(levelController)
        , _failures(failures)
        , _level(level)
        , _offers(offers)
        , _user(user)
        , _presenter(presenter)
        , _payments(payments)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    Event<> OutOfMovesWindowCloseHandled; // the level goes on, or is lost

    void Initialize() override;

private:
    void OnOutOfShots(IDeferredInvocation& failing);
    void OnLevelFailingCancelled();
    Task<> OfferAsync(MoreMovesConfig offer);

    IBubbleLevelController& _levelController;
    IFailReasonNotifier& _failures;
    BubbleLevelModel& _level;
    const MoreMovesConfigService& _offers;
    const IUserModel& _user;
    OutOfMovesWindowPresenter& _presenter;
    IPurchaseRequestInvoker* _payments;
    CancellationToken _lifetimeToken;
    IDeferredInvocation* _failing = nullptr; // while the offer stands
};
}
