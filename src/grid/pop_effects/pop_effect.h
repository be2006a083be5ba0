#pragma once

#include "engine/events/event.h"
#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "grid/grid_item.h"

namespace velmora
{
// What is seen where an item pops. Others wait for its important part at most; the rest plays on, and then it is gone.
class PopEffect : public Component
{
public:
    static void Describe(Fields<PopEffect>& fields);

    Event<> ImportantFinished;

    virtual int ImportantFinishedAfterIntervalInMs() const { return _importantFinishedAfterIntervalInMs; }
    virtual bool DestroyOnFinish() const { return _destroyOnFinish; }
    bool HasImportantPart() const { return ImportantFinishedAfterIntervalInMs() > 0; }

    // Its object must be active.
    Task<> PlayAsync(GridItemId id);
    // Plays all of it too, but is over when others may go on: after its important part, if it has one.
    Task<> PlayImportantPartAsync(GridItemId id);

protected:
    virtual Task<> PlayAsyncImplementation(GridItemId) { return DoneTask(); }

private:
    Task<> WaitImportantPartAsync();

    int _importantFinishedAfterIntervalInMs = 0;
    bool _destroyOnFinish = true;
};
}
