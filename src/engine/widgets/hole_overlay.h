#pragma once

#include "engine/widgets/image.h"

namespace engine
{
// Darkens the screen but for a hole, and takes every touch that doesn't go through the hole: "tap here". The hole is
// where its image lies, and has the image's shape.
class HoleOverlay : public Graphic
{
public:
    static void Describe(Fields<HoleOverlay>& fields);
    HoleOverlay()
        : Graphic(true)
    {
    }

    void SetHole(Image* image);

    void Draw(Painter& painter) override;
    bool Covers(Vec2 world) const override;

protected:
    void Awake() override { SetHole(_hole.Get()); }

private:
    Ref<Image> _hole; // isn't shown itself: only its shape counts
};
}
