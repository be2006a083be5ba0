#include "lobby/feedback/rate_us_popup_controller.h"

namespace velmora
{
int ConsecutiveLevelWinsDuringSessionConfig::ConsecutiveLevelWinsDuringSession()
{
    if (!_value)
        _value = _config.GetValue(Key, FallbackConsecutiveLevelWinsDuringSession);
    return *_value;
}

void RateUsPopupController::Initialize()
{
    if (_session.ConsecutiveLevelSuccessCount < _config.ConsecutiveLevelWinsDuringSession() ||
        _model.IsRateUsPopupWasShown())
        return;
    _queue.Enqueue([this](CancellationToken token) { return OpenRateUsPopup(std::move(token)); },
                   LobbyInitializedActionsQueue::RateUsPopup);
}

Task<> RateUsPopupController::OpenRateUsPopup(CancellationToken token)
{
    co_await ShowAsync(std::move(token));
}

void RateUsPopupController::OnCloseButtonClicked()
{
    _model.UpdateRateUsPopupShownValue();
    BaseWindowPresenter::OnCloseButtonClicked();
}

void RateUsPopupController::OnContinueButtonClicked()
{
    _model.UpdateRateUsPopupShownValue();
    Tell("The player rates the game", [this] { _review.RequestAppReview(); });
    BaseWindowPresenter::OnContinueButtonClicked();
}
}
