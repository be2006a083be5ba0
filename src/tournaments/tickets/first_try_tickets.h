#pragma once

#include "config/common/common_remote_config.h"
#include "level/records/levels_model.h"
#include "round/indication/level_popup_indication_panel.h"
#include "round/level_failed/level_failed_window_controller.h"

namespace velmora
{
// Who beats a level at the first try gets tickets for tournaments.
class TournamentTicketsLevelCompleteRewardConfigService
{
public:
    explicit TournamentTicketsLevelCompleteRewardConfigService(const ICommonRemoteConfig& settings)
        : _settings(settings)
    {
    }

    // 0 when there are none. `levelIterationsCount` are the tries before.
    int GetLevelCompleteReward(int levelIterationsCount) const
    {
        if (levelIterationsCount > 0)
            return 0;
        return std::max(_settings.GetValue("Tournaments.FirstTryTicketsRewardAmount", 1), 0);
    }

private:
    const ICommonRemoteConfig& _settings;
};

// A ticket on the ribbon that says that this is the first try.
class TournamentTicketsBadge : public ILevelWinBadge
{
public:
    explicit TournamentTicketsBadge(const TournamentTicketsLevelCompleteRewardConfigService& rewards)
        : _rewards(rewards)
    {
    }
    std::optional<Template<>> FindBadge(LevelDifficulty, int tries) const override
    {
        return _rewards.GetLevelCompleteReward(tries) > 0 ? std::optional(Template<>("TicketBadge")) : std::nullopt;
    }

private:
    const TournamentTicketsLevelCompleteRewardConfigService& _rewards;
};

// Opens that ribbon in a window that leads to a first try.
class TournamentTicketsPanelController : public IInitializable
{
public:
    void Initialize() override { _window.WindowOpening.Add(this, &TournamentTicketsPanelController::OnWindowOpening); }

protected:
    TournamentTicketsPanelController(IUIFrameWindowPresenter& window, LevelPopupIndicationPanelPresenter& panel,
                                     const LevelsModel& record,
                                     const TournamentTicketsLevelCompleteRewardConfigService& rewards,
                                     CancellationToken lifetimeToken)
        : _window(window)
        , _panel(panel)
        , _record(record)
        , _rewards(rewards)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

private:
    // It belongs to the window and goes with it.
    void OnWindowOpening()
    {
        if (_rewards.GetLevelCompleteReward(_record.LevelIterationsCount()) > 0 &&
            !IsOpenOrOpening(_panel.ViewOpeningStatus()))
            Forget(_panel.TryInstantiateAndOpenPanelAsync(nullptr, &_window, _lifetimeToken));
    }

    IUIFrameWindowPresenter& _window;
    LevelPopupIndicationPanelPresenter& _panel;
    const LevelsModel& _record;
    const TournamentTicketsLevelCompleteRewardConfigService& _rewards;
    CancellationToken _lifetimeToken;
};

class TournamentTicketsLevelIntroPanelController : public TournamentTicketsPanelController
{
public:
    TournamentTicketsLevelIntroPanelController(LevelIntroPresenter& window, LevelPopupIndicationPanelPresenter& panel,
                                               const LevelsModel& record,
                                               const TournamentTicketsLevelCompleteRewardConfigService& rewards,
                                               CancellationToken lifetimeToken)
        : TournamentTicketsPanelController(window, panel, record, rewards, std::move(lifetimeToken))
    {
    }
};

class TournamentTicketsLevelFailedPanelController : public TournamentTicketsPanelController
{
public:
    TournamentTicketsLevelFailedPanelController(LevelFailedWindowController& window,
                                                LevelPopupIndicationPanelPresenter& panel, const LevelsModel& record,
                                                const TournamentTicketsLevelCompleteRewardConfigService& rewards,
                                                CancellationToken lifetimeToken)
        : TournamentTicketsPanelController(window, panel, record, rewards, std::move(lifetimeToken))
    {
    }
};
}
