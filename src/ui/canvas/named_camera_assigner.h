#pragma once

#include "engine/scene/component_type.h"
#include "engine/widgets/canvas.h"
#include "game.h"

// The framework's own components, apart from the game's of the same names.
namespace velmora::Lantrel
{
// Gives a canvas the camera of the object with this name, in whatever scene that is.
class CanvasCameraAssigner : public Component
{
public:
    static void Describe(Fields<CanvasCameraAssigner>& fields);

protected:
    void Awake() override;

private:
    Ref<Canvas> _canvas;
    std::string _cameraName;
};
}
