#pragma once

#include "round/analysis/level_complete_analyzer.h"

namespace velmora
{
// Why the level was lost, as the player is told. Several things may have gone wrong: the first one counts.
class ILevelFailWindowIdentifierGetter
{
public:
    virtual ~ILevelFailWindowIdentifierGetter() = default;
    virtual LevelFailConditionType GetFailReason() const = 0;
};

class LevelFailWindowIdentifierGetter : public ILevelFailWindowIdentifierGetter
{
public:
    explicit LevelFailWindowIdentifierGetter(const ILevelCompleteAnalyzer& analyzer)
        : _analyzer(analyzer)
    {
    }

    LevelFailConditionType GetFailReason() const override
    {
        // They are in the order of their types. A loss without a reason is shown like the most common one.
        for (auto [type, failed] : _analyzer.FailReasons())
            if (failed)
                return type;
        return LevelFailConditionType::OutOfShots;
    }

private:
    const ILevelCompleteAnalyzer& _analyzer;
};
}
