/*
 * Runs an effect's own playing beside a timer that raises ImportantFinished, and destroys the
 * object once both are over, unless it was cancelled or is to be kept.
 */
#include "grid/pop_effects/pop_effect.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<PopEffect> PopEffectRegistered;
}

void PopEffect::Describe(Fields<PopEffect>& fields)
{
    fields("importantFinishedAfterIntervalInMs",
           &PopEffect::_importantFinishedAfterIntervalInMs)("destroyOnFinish", &PopEffect::_destroyOnFinish);
}

Task<> PopEffect::PlayAsync(GridItemId id)
{
    auto all = WhenEveryOne(WaitImportantPartAsync(), PlayAsyncImplementation(id));
    bool isDestroyed = co_await WasCancelled(WaitFor(all, Token()));
    if (!isDestroyed && DestroyOnFinish())
        Object().Destroy();
}

Task<> PopEffect::PlayImportantPartAsync(GridItemId id)
{
    CompletionSource<> seen;
    // Without an important part the timer still raises the event, after a delay of 0, so listening
    // would end the wait too early. Then the end of PlayAsync completes it.
    if (HasImportantPart())
        ImportantFinished.Add(&seen, [seen] { seen.SetResult(); });
    PlayAsync(id).WhenDone([seen](auto&) { seen.SetResult(); });
    return seen.Task();
}

Task<> PopEffect::WaitImportantPartAsync()
{
    co_await Delay(ImportantFinishedAfterIntervalInMs() / 1000.0, Token());
    ImportantFinished();
}
}
