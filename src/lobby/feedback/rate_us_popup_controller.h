#pragma once

#include "account/session_model.h"
#include "config/common/common_remote_config.h"
#include "foundation/platform/app_review_handler.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// After how many levels won in a row, in one sitting, players are in the mood to rate the game.
class ConsecutiveLevelWinsDuringSessionConfig
{
public:
    static constexpr const char* Key = "RateUs.ConsecutiveLevelWinsDuringSession";
    static constexpr int FallbackConsecutiveLevelWinsDuringSession = 3;

    explicit ConsecutiveLevelWinsDuringSessionConfig(const ICommonRemoteConfig& config)
        : _config(config)
    {
    }
    int ConsecutiveLevelWinsDuringSession();

private:
    const ICommonRemoteConfig& _config;
    std::optional<int> _value;
};

// Whether they were asked. That happens once.
class RateUsModel
{
public:
    explicit RateUsModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }
    bool IsRateUsPopupWasShown() const { return _preferences.GetBoolean(Key, false); }
    void SetIsRateUsPopupWasShown(bool wasShown) { _preferences.SetBoolean(Key, wasShown); }
    void UpdateRateUsPopupShownValue()
    {
        if (!IsRateUsPopupWasShown())
            SetIsRateUsPopupWasShown(true);
    }

private:
    static constexpr const char* Key = "IsRateUsPopupWasShown";

    IPlayerPrefsRepository& _preferences;
};

// Asks the player in the lobby to rate the game.
class RateUsPopupController : public BaseWindowPresenter<>, public IInitializable
{
public:
    RateUsPopupController(UIFrame& frame, IAppReviewHandler& review, const ISessionModel& session,
                          LobbyInitializedActionsQueue& queue, ConsecutiveLevelWinsDuringSessionConfig& config,
                          RateUsModel& model)
        : BaseWindowPresenter(frame, ScreenIds::RateUsPopup)
        , _review(review)
        , _session(session)
        , _queue(queue)
        , _config(config)
        , _model(model)
    {
    }
    void Initialize() override;
    Task<> OpenRateUsPopup(CancellationToken token);

protected:
    void OnCloseButtonClicked() override;
    void OnContinueButtonClicked() override;

private:
    IAppReviewHandler& _review;
    const ISessionModel& _session;
    LobbyInitializedActionsQueue& _queue;
    ConsecutiveLevelWinsDuringSessionConfig& _config;
    RateUsModel& _model;
};
}
