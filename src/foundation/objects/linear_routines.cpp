#include "foundation/objects/linear_routines.h"

#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
template <class T>
Task<> Change(T start, T target, float duration, CancellationToken token, std::function<void(T)> show)
{
    for (float elapsed = 0; elapsed < duration; co_await NextFrame(token))
    {
        show(Lerp(start, target, elapsed / duration));
        elapsed += Time::Delta;
    }
    show(target);
}
}

Task<> LocalScaleRoutine(SceneObject& object, Vec2 scale, float duration)
{
    return Change<Vec2>(object.LocalScale(), scale, duration, object.Token(),
                        [&object](Vec2 now) { object.SetLocalScale(now); });
}

Task<> MoveRoutine(SceneObject& object, Vec2 position, float duration)
{
    return Change<Vec2>(object.Position(), position, duration, object.Token(),
                        [&object](Vec2 now) { object.SetPosition(now); });
}

Task<> OrthographicSizeRoutine(Camera& camera, float size, float duration)
{
    return Change<float>(camera.Size(), size, duration, camera.Token(), [&camera](float now) { camera.SetSize(now); });
}
}
