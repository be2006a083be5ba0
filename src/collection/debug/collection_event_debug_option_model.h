/*
 * Offers a console number that shows the level's collected count and overwrites it through the
 * runtime model. The option's callbacks hold this object, so it must outlive the options it
 * returns.
 */
#pragma once

#include "collection/level/collection_event_runtime_model.h"
#include "foundation/debug/base_debug_options_model.h"

namespace velmora
{
// Lets a developer have collected as much as they like in this level.
class CollectionEventDebugOptionModel : public BaseDebugOptionsModel
{
public:
    explicit CollectionEventDebugOptionModel(CollectionEventRuntimeModel& collected)
        : _collected(collected)
    {
    }

    std::vector<ConsoleOption> ConsoleOptions() override
    {
        return {Number(
            "CollectionEvent", "CollectedInLevel", [this] { return _collected.Collected(); },
            [this](int bubbles)
            {
                // AddAsCollected adds to the count, so it is cleared first: with 7 collected,
                // entering 20 gives 20 and not 27.
                _collected.ResetCollected();
                _collected.AddAsCollected(bubbles);
            })};
    }

private:
    CollectionEventRuntimeModel& _collected;
};
}
