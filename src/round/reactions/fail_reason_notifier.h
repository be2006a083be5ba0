#pragma once

#include "engine/container/lifecycle.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/analysis/level_complete_analyzer.h"

#include <functional>
#include <map>

namespace velmora
{
// Tells who can help why the level is being lost. Against several things at once nobody can.
class IFailReasonNotifier
{
public:
    using Callback = std::function<void(IDeferredInvocation&)>;
    virtual ~IFailReasonNotifier() = default;
    // The first to subscribe for a reason stays the only one.
    virtual void Subscribe(LevelFailConditionType type, Callback callback) = 0;
    virtual void Unsubscribe(LevelFailConditionType type) = 0;
};

class FailReasonNotifier : public IFailReasonNotifier, public IInitializable
{
public:
    FailReasonNotifier(IBubbleLevelController& level, ILevelCompleteAnalyzer& analyzer)
        : _level(level)
        , _analyzer(analyzer)
    {
    }

    void Initialize() override { _level.LevelFailing.Add(this, &FailReasonNotifier::OnLevelFailing); }
    void Subscribe(LevelFailConditionType type, Callback callback) override
    {
        _callbacks.try_emplace(type, std::move(callback));
    }
    void Unsubscribe(LevelFailConditionType type) override { _callbacks.erase(type); }

private:
    void OnLevelFailing(IDeferredInvocation& invocation);

    IBubbleLevelController& _level;
    ILevelCompleteAnalyzer& _analyzer;
    std::map<LevelFailConditionType, Callback> _callbacks;
};
}
