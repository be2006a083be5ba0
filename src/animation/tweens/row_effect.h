#pragma once

#include "animation/effect.h"
#include "engine/scene/template.h"
#include "engine/tweens/tweens.h"
#include "engine/visuals/sprite_renderer.h"

#include <optional>

namespace velmora
{
// Does the same with several things, one shortly after the other: stars pop up in a row. T is what they are, Look what
// changes. Once cancelled it counts as playing until it is completed or reset.
template <class T, class Look>
class RowEffect : public Effect, public ILoopedEffect, public IResettable
{
public:
    static void Describe(Fields<RowEffect>& fields);

    float LoopDurationSeconds() const;
    float DurationSeconds() const override { return LoopDurationSeconds() * _loopsCount; }
    void Play() override;
    Task<> PlayAsync(CancellationToken cancellationToken) override;
    void Complete() override;
    void Cancel() override;
    // All look as they did before the last play.
    void Reset() override;

protected:
    virtual Look Get(const T& element) const = 0;
    virtual void Put(T& element, const Look& look) const = 0;
    virtual Tween Begin(T& element, float seconds) = 0;
    static void ShowAt(const T& element, const Template<>& effect);

private:
    Task<> PlayOnceAsync(CancellationToken cancellationToken);
    Task<> PlayElementAsync(Ref<T> element, CancellationToken cancellationToken);

    std::vector<Ref<T>> _elements;
    float _consecutiveElementStartingDelay = 0;
    float _elementDurationSeconds = 0;
    Template<> _onElementPlayEndedFXTemplate;
    Ease _easingType = Ease::Linear;
    bool _useEasingCurve = false;
    Curve _easingCurve;
    int _loopsCount = 0;

    std::vector<std::pair<Ref<T>, Look>> _before;
    std::vector<Tween> _tweeners;
    std::optional<CancellationSource> _playCts;
};

class AdvancedScaleEffect final : public RowEffect<SceneObject, Vec2>
{
public:
    static void Describe(Fields<AdvancedScaleEffect>& fields);

protected:
    Vec2 Get(const SceneObject& element) const override { return element.LocalScale(); }
    void Put(SceneObject& element, const Vec2& scale) const override { element.SetLocalScale(scale); }
    Tween Begin(SceneObject& element, float seconds) override;

private:
    bool _useScaleFrom = false; // otherwise each begins at its own
    Vec2 _scaleFrom;
    Vec2 _scaleTo;
    Template<> _onElementPlayStartedFXTemplate;
};

class AdvancedSpriteFadeEffect final : public RowEffect<SpriteRenderer, Color>
{
public:
    static void Describe(Fields<AdvancedSpriteFadeEffect>& fields);

protected:
    Color Get(const SpriteRenderer& element) const override { return element.Tint(); }
    void Put(SpriteRenderer& element, const Color& color) const override { element.SetTint(color); }
    Tween Begin(SpriteRenderer& element, float seconds) override { return Fade(element, _fadeAlphaTo, seconds); }

private:
    float _fadeAlphaTo = 0;
};
}
