#include "ui/canvas/named_camera_assigner.h"

#include "engine/visuals/camera.h"

#include <fmt/format.h>

namespace velmora::Lantrel
{
namespace
{
const RegisterComponent<CanvasCameraAssigner> CanvasCameraAssignerRegistered;
}

void CanvasCameraAssigner::Describe(Fields<CanvasCameraAssigner>& fields)
{
    fields("canvas", &CanvasCameraAssigner::_canvas)("cameraName", &CanvasCameraAssigner::_cameraName);
}

void CanvasCameraAssigner::Awake()
{
    for (Camera* camera : Camera::All())
        if (camera->Object().Name() == _cameraName)
            return _canvas->SetCamera(camera);
    throw std::out_of_range(fmt::format("\"{}\" asks for a camera \"{}\"", Object().Path(), _cameraName));
}
}
