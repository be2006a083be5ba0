#pragma once

#include "engine/container/lifecycle.h"
#include "round/fail_conditions/level_fail_condition.h"
#include "round/sink/water_model.h"

#include <optional>

namespace velmora
{
// The water has reached the top. While it rises nobody knows, and the player waits too: it can't rise twice at once.
class LevelSinkLevelFailCondition : public ILevelFailCondition, public IInitializable, public IDisposable
{
public:
    explicit LevelSinkLevelFailCondition(IWaterModel& water)
        : _water(water)
    {
    }
    void Initialize() override { _water.FilledUp.Add(this, &LevelSinkLevelFailCondition::OnFilledUp); }
    void Dispose() override { OnFilledUp(); }

    velmora::LevelFailConditionType LevelFailConditionType() const override
    {
        return velmora::LevelFailConditionType::SinkLevel;
    }
    Task<bool> CheckAsync() override
    {
        if (!_rising && _water.FillingUp() && _water.AbleToFill())
            co_await _rising.emplace().Task();
        co_return !_water.AbleToFill();
    }

private:
    void OnFilledUp()
    {
        if (auto rising = std::exchange(_rising, {}))
            rising->SetResult();
    }

    IWaterModel& _water;
    std::optional<CompletionSource<>> _rising; // who asks waits for this
};
}
