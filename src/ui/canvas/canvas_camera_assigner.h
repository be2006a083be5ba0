#pragma once

#include "engine/container/container.h"
#include "engine/visuals/camera.h"
#include "engine/widgets/canvas.h"
#include "game.h"

#include <string>

namespace velmora
{
// The ids of the two cameras in the container: the scene's own, and the one that shows windows over it.
struct CameraConfig
{
    static constexpr char MainCameraId[] = "Main";
    static constexpr char UICameraId[] = "UI";
};

// Gives the canvas on its object the camera that its template names.
class CanvasCameraAssigner : public Component
{
public:
    static void Describe(Fields<CanvasCameraAssigner>& fields);
    void Construct(WithId<Ref<Camera>, CameraConfig::UICameraId> uiCamera,
                   WithId<Ref<Camera>, CameraConfig::MainCameraId> mainCamera);

protected:
    void Awake() override;

private:
    Camera& GetCamera() const;

    std::string _cameraId;
    Ref<Camera> _mainCamera;
    Ref<Camera> _uiCamera;
};

// Gives the canvas on its object the scene's own camera.
class MainCameraIntoCanvasAssigner : public Component
{
public:
    void Construct(WithId<Ref<Camera>, CameraConfig::MainCameraId> mainCamera);
};
}
