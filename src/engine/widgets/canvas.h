#pragma once

#include "engine/scene/component_type.h"
#include "engine/visuals/sorting_layer.h"
#include "engine/visuals/visual.h"

namespace engine
{
// The sheet that widgets lie on. It covers what its camera shows: 1080 x 1920 units on a usual phone, more on other
// shapes, never less. Its widgets cover each other in the order of the hierarchy, and lie in the world like all else,
// 100 canvas units to a world unit.
class Canvas : public Component, public IVisual
{
public:
    static constexpr float UnitsPerWorldUnit = 100;
    static constexpr Vec2 UsualSize{1080, 1920};

    static void Describe(Fields<Canvas>& fields);
    // The one an object lies on: the outermost above it.
    static Canvas* Of(const SceneObject& object);
    // Those that work now.
    static const std::vector<Canvas*>& All();

    // The one it was given, or else the camera whose picture lies on top. A canvas on another canvas, and one that
    // stands in the world, have none of their own.
    Camera* GetCamera() const;
    void SetCamera(Camera* camera);

    const SortingLayer& Layer() const { return _sortingLayer; }
    void SetLayer(SortingLayer layer) { _sortingLayer = layer; }
    int Order() const { return _order; }
    void SetOrder(int order) { _order = order; }

    void BeginDraw(Painter& painter) override;
    void EndDraw(Painter& painter) override;
    const Camera* OnlyCamera() const override { return GetCamera(); }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void Update() override { CoverView(); }

private:
    void CoverView();

    Ref<Camera> _camera;
    SortingLayer _sortingLayer;
    int _order = 0;
    bool _inWorld = false; // stays where it is, as a sign on something in the world
};
}
