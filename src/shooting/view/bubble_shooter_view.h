#pragma once

#include "animation/effect.h"
#include "engine/widgets/button.h"
#include "engine/widgets/canvas.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/i_bubble_level_vo.h"
#include "grid/views/i_bubble_view.h"
#include "shooting/i_bubble_shooter_view.h"

namespace velmora
{
// The shooter in the scene: a frog that holds the front bubble in its mouth, and a bowl with the next ones beside it.
class BubbleShooterView : public Component, public IBubbleShooterView
{
public:
    static void Describe(Fields<BubbleShooterView>& fields);
    void Construct(const IBubbleLevelVo* level, const IDynamicBubbleGameSettings& sizes);

    SceneObject& Object() const override { return Component::Object(); }
    Canvas& GetCanvas() const override { return *_canvas; }
    const OrderedMap<GridItemId, Ref<IBubbleView>>& BubbleViews() const override { return _bubbleViews; }
    SceneObject& AimHelperContainer() const override { return *_aimHelperContainer; }
    const std::vector<Ref<SceneObject>>& BubbleLocationTransforms() const override { return _bubbleLocations; }
    Button& RotateShooterButton() const { return *_rotateButton; }
    // The middle of all places: bubbles change places around it.
    Vec2 ShooterBubblesCenter() const;

    void SetActive(bool active) override { Object().SetActive(active); }
    Task<> SetBubbleAsync(IBubbleView& bubbleView, int index, CancellationToken token) override;
    Task<> ChangeIndexAsync(SceneObject& bubble, int index, CancellationToken token) override;
    void Destroy(GridItemId id) override;
    IBubbleView& Get(GridItemId id) const override;
    IBubbleView& Take(GridItemId id) override;
    Task<> HideAsync() override { return _hideEffect->PlayAsync({}); }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

private:
    // The places in a level of another width than the usual.
    struct ShooterBubbleLocationConfig
    {
        int ForWidth = 0;
        std::vector<Ref<SceneObject>> Locations;
        static void Describe(Fields<ShooterBubbleLocationConfig>& fields);
    };

    void Rotate() { RotateTriggered(); }
    Task<> ScaleAsync(SceneObject& bubble, int index, CancellationToken token) const;
    Task<> MoveAsync(Ref<SceneObject> bubble, int index, CancellationToken token) const;

    std::vector<Ref<SceneObject>> _bubbleLocations;
    std::vector<ShooterBubbleLocationConfig> _locationConfigs;
    Ref<Button> _rotateButton;
    Ref<Canvas> _canvas;
    Ref<SceneObject> _aimHelperContainer;
    Ref<Effect> _hideEffect;
    float _animateTotalTime = 0.25f;

    const IDynamicBubbleGameSettings* _sizes = nullptr;
    OrderedMap<GridItemId, Ref<IBubbleView>> _bubbleViews;
};
}
