#pragma once

#include "engine/widgets/image.h"
#include "game.h"

#include <optional>

namespace velmora
{
// The dark sheet behind popups. It can be made lighter or darker for a while.
class UIFrameDarkenBackground : public Component
{
public:
    static void Describe(Fields<UIFrameDarkenBackground>& fields);

    // From 0, nothing to see, to 1.
    float Intensity() const { return _image->Alpha(); }
    void SetIntensity(float intensity);
    void ResetIntensity();

protected:
    void Awake() override { DefaultIntensity(); }

private:
    Color DefaultIntensity();

    Ref<Image> _image;
    std::optional<Color> _defaultIntensity; // as its template says
};
}
