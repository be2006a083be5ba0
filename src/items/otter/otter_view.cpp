/*
 * Lets many otters share a few filmed ones. On start each otter picks a film from the pool at
 * random and shows its picture. On activation the first otter of a shot starts the filmed one, and
 * the others find the shot's token there and wait for the same task. For its pop an otter makes a
 * copy of its own.
 */
#include "items/otter/otter_view.h"

#include "engine/tasks/waits.h"
#include "foundation/random/visual_random.h"

namespace velmora
{
namespace
{
const RegisterComponent<OtterRenderTextureSource> OtterRenderTextureSourceRegistered;
const RegisterComponent<OtterView> OtterViewRegistered;
}

// ---- OtterRenderTextureSource

void OtterRenderTextureSource::Describe(Fields<OtterRenderTextureSource>& fields)
{
    fields("actionEffect", &OtterRenderTextureSource::_actionEffect);
    fields("fallEffect", &OtterRenderTextureSource::_fallEffect);
    fields("animatorNotifier", &OtterRenderTextureSource::_animatorNotifier);
    fields("colorChangedEvent", &OtterRenderTextureSource::_colorChangedEvent);
}

Task<> OtterRenderTextureSource::ActivateAsync(CancellationToken token)
{
    // Set before the first wait, so that other otters of this shot don't start the action again.
    ActivateTaskCancellationToken = token;
    _actionEffect->Cancel(); // the last shot may have been a moment ago
    Forget(WasCancelled(_actionEffect->PlayAsync(token)));
    ActiveActivateTask = WaiForEventAsync(*_animatorNotifier, _colorChangedEvent, token);
    // Waits on a copy, because a later shot may replace the member meanwhile.
    co_await Task<>(*ActiveActivateTask);
    // If shot B began while A still waited, the token is B's by now, and B's task must stay.
    if (ActivateTaskCancellationToken == token)
        ActiveActivateTask.reset();
}

// ---- OtterView

void OtterView::Describe(Fields<OtterView>& fields)
{
    fields("renderTextureProjectorTemplate", &OtterView::_renderTextureProjectorTemplate);
    fields("template", &OtterView::_template)("textureRenderer", &OtterView::_textureRenderer);
    fields("renderTextureSize", &OtterView::_renderTextureSize)("scale", &OtterView::_scale);
    fields("renderTexturesPoolSize", &OtterView::_renderTexturesPoolSize);
}

void OtterView::Start()
{
    // The cast cuts off the fraction: a pool of 3 gives 0 to 2.99, hence film 0, 1 or 2.
    int instanceId = static_cast<int>(VisualRandom(0, static_cast<float>(_renderTexturesPoolSize) - 0.01f));
    Vec2Int size(static_cast<int>(_renderTextureSize.x), static_cast<int>(_renderTextureSize.y));
    // With a scale of 2 the filmed otter is made at half size and the picture is doubled below, so
    // the otter looks as big as before.
    auto [source, projector] =
        RenderTexturePool::Get(_renderTextureProjectorTemplate, _template, instanceId, size, 1 / _scale);
    _instance = source;
    SceneObject& picture = _textureRenderer->Object();
    picture.SetLocalScale(picture.LocalScale() * _scale);
    _textureRenderer->SetSprite(projector.Picture());
}

// All otters that show the same film wait for the one that is filmed.
Task<> OtterView::ActivateAsync(CancellationToken token, CancellationToken asyncExecutionCancellationToken)
{
    // The shot's token tells whether the film plays for this shot already. The other token only
    // ends this otter's own wait.
    if (_instance->ActivateTaskCancellationToken != asyncExecutionCancellationToken)
        Forget(_instance->ActivateAsync(asyncExecutionCancellationToken));
    if (auto task = _instance->ActiveActivateTask)
        co_await WaitUntil([task = *task] { return task.IsDone(); }, token);
}

// This one leaves by itself.
Task<> OtterView::PopAsync()
{
    // Only this otter's picture goes. The filmed one is left alone, as others may still show it.
    _textureRenderer->Object().Destroy();
    return _template.Create(&Object()).PopAsync();
}
}
