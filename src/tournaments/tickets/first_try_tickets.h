#pragma once

#include "config/common/common_remote_config.h"
#include "round/indication/level_popup_indication_panel.h"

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
}
