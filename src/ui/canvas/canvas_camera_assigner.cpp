/*
 * Gives canvases the camera they are drawn with, taken from the container. One component chooses
 * between two cameras by an id from its template, the other uses the main one without asking. Both
 * require a Canvas on the same object.
 */
#include "ui/canvas/canvas_camera_assigner.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<CanvasCameraAssigner> CanvasCameraAssignerRegistered;
const RegisterComponent<MainCameraIntoCanvasAssigner> MainCameraIntoCanvasAssignerRegistered;
}

void CanvasCameraAssigner::Describe(Fields<CanvasCameraAssigner>& fields)
{
    fields("cameraId", &CanvasCameraAssigner::_cameraId);
}

// Both cameras are asked for whichever id is set, and Awake relies on them, so this must run
// before it.
void CanvasCameraAssigner::Construct(WithId<Ref<Camera>, CameraConfig::UICameraId> uiCamera,
                                     WithId<Ref<Camera>, CameraConfig::MainCameraId> mainCamera)
{
    _uiCamera = uiCamera;
    _mainCamera = mainCamera;
}

void CanvasCameraAssigner::Awake()
{
    Object().Require<Canvas>().SetCamera(&GetCamera());
}

Camera& CanvasCameraAssigner::GetCamera() const
{
    if (_cameraId == CameraConfig::MainCameraId)
        return *_mainCamera;
    if (_cameraId == CameraConfig::UICameraId)
        return *_uiCamera;
    // A mistyped id fails here with the object's path, instead of leaving a canvas without a
    // camera.
    throw std::out_of_range(fmt::format("\"{}\" asks for a camera \"{}\"", Object().Path(), _cameraId));
}

void MainCameraIntoCanvasAssigner::Construct(WithId<Ref<Camera>, CameraConfig::MainCameraId> mainCamera)
{
    // Nothing from the template is needed to choose, so the camera is set right here and not in
    // Awake.
    Object().Require<Canvas>().SetCamera(mainCamera.value.Get());
}
}
