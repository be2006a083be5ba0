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
    auto all = WhenEveryOne(PlayImportantPartAsync(), PlayAsyncImplementation(id));
    bool isDestroyed = co_await WasCancelled(WaitFor(all, Token()));
    if (!isDestroyed && DestroyOnFinish())
        Object().Destroy();
}

Task<> PopEffect::PlayImportantPartAsync()
{
    co_await Delay(ImportantFinishedAfterIntervalInMs() / 1000.0, Token());
    ImportantFinished();
}
}
