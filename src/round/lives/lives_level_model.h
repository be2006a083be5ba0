#pragma once

#include "economy/lives/decrease_life_reliable_action.h"
#include "engine/container/container.h"

namespace velmora
{
// The life that this level may cost: set aside with the first shot, then taken or given back.
class LivesLevelModel
{
public:
    LivesLevelModel(Factory<DecreaseLifeReliableAction, bool> decreaseLife, ReliableActionsStorage& reliableActions)
        : _decreaseLife(std::move(decreaseLife))
        , _reliableActions(reliableActions)
    {
    }

    bool IsLivesDecreasingScheduled() const { return static_cast<bool>(_scheduled); }
    bool IsLiveWasDecreased() const { return _isLiveWasDecreased; }

    void ScheduleLivesDecreasing();
    void CommitLivesDecreasing();
    void CancelLivesDecreasing();

private:
    Factory<DecreaseLifeReliableAction, bool> _decreaseLife;
    ReliableActionsStorage& _reliableActions;
    std::shared_ptr<DecreaseLifeReliableAction> _scheduled;
    bool _isLiveWasDecreased = false;
};
}
