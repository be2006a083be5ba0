#pragma once

#include "animation/composites/composite_effect.h"
#include "engine/visuals/sprite_renderer.h"
#include "foundation/animators/animation_events_delegate.h"
#include "grid/pop_effects/pop_effect_animated.h"
#include "grid/views/i_bubble_can_be_activated.h"
#include "items/otter/render_texture_pool.h"

namespace velmora
{
// The otter itself. A few of them are filmed, and all otters of the grid show these.
class OtterRenderTextureSource : public Component
{
public:
    static void Describe(Fields<OtterRenderTextureSource>& fields);

    // Of the shot that it was last activated for.
    std::optional<CancellationToken> ActivateTaskCancellationToken;
    // While it plays with its bubble.
    std::optional<Task<>> ActiveActivateTask;

    Task<> ActivateAsync(CancellationToken token);
    Task<> PopAsync() { return _fallEffect->PlayAsync(Token()); }

private:
    Ref<CompositeEffect> _actionEffect;
    Ref<CompositeEffect> _fallEffect;
    Ref<AnimationEventsDelegate> _animatorNotifier;
    std::string _colorChangedEvent;
};

// An otter on the grid, who has a bubble to play with. After each shot it gives the bubble another colour.
class OtterView : public PopEffectAnimated, public IBubbleCanBeActivated
{
public:
    static void Describe(Fields<OtterView>& fields);

    Task<> ActivateAsync(CancellationToken token, CancellationToken asyncExecutionCancellationToken) override;
    Task<> PopAsync();
    Task<> AnimatePopAsync() override { return PopAsync(); }

protected:
    void Start() override;

private:
    Template<RenderTextureProjector> _renderTextureProjectorTemplate;
    Template<OtterRenderTextureSource> _template;
    Ref<SpriteRenderer> _textureRenderer;
    Vec2 _renderTextureSize{128, 128}; // pixels
    float _scale = 1;                  // how much more than its cell the film shows
    int _renderTexturesPoolSize = 1;

    Ref<OtterRenderTextureSource> _instance;
};
}
