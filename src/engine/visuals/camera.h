#pragma once

#include "engine/drawing/render_texture.h"
#include "engine/drawing/view.h"
#include "engine/scene/component_type.h"
#include "engine/scene/layer_mask.h"

#include <memory>
#include <optional>

namespace engine
{
// Shows the part of the world around its object, on the screen or in a texture that sprites can show. What it
// draws lies over what the cameras before it drew.
class Camera : public Component
{
public:
    static constexpr int AllLayers = -1;

    static void Describe(Fields<Camera>& fields);
    // The working camera that draws first on the screen.
    static Camera* Main();
    // Every working camera, in the order in which they draw; those that draw into textures come first.
    static std::vector<Camera*> All();
    // Those of them whose things the finger meets.
    static std::vector<Camera*> Touched();

    View GetView() const;
    // Screen points are pixels from the lower left corner, viewport points parts of the screen from 0 to 1.
    Vec2 WorldToScreen(Vec2 world) const { return GetView().ToScreen(world); }
    Vec2 ScreenToWorld(Vec2 screen) const { return GetView().ToWorld(screen); }
    Vec2 WorldToViewport(Vec2 world) const;
    Vec2 Pixels() const;

    // Half the height shown, in world units.
    float Size() const { return _size; }
    void SetSize(float size) { _size = size; }
    int Order() const { return _order; }
    // Bit n is set when objects of layer n are shown.
    int Layers() const { return _layers.bits; }
    void SetLayers(int mask) { _layers.bits = mask; }
    bool Shows(const SceneObject& object) const { return _layers.bits >> (object.Layer() & 31) & 1; }
    // It shows things of the scene over the interface, as a bubble that a hint lifts out of the dark: no canvas chooses
    // it by itself, and the finger goes through to what lies below.
    bool IsAboveInterface() const { return _aboveInterface; }
    // Without one it draws over what is there.
    std::optional<Color> Background() const { return _background; }
    void SetBackground(std::optional<Color> color) { _background = color; }
    const std::shared_ptr<RenderTexture>& Target() const { return _target; }
    void SetTarget(std::shared_ptr<RenderTexture> target) { _target = std::move(target); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    float _size = 9.6f;
    int _order = 0;
    LayerMask _layers{AllLayers};
    bool _aboveInterface = false;
    std::optional<Color> _background;
    std::shared_ptr<RenderTexture> _target;
};
}
