/*
 * Binds a scene's main camera in the container in two ways: under an id, for those who ask for a
 * camera by its role, and wrapped in a CameraModel, for those who ask by type.
 */
#include "ui/canvas/camera_installer.h"

#include "ui/canvas/camera_model.h"
#include "ui/canvas/canvas_camera_assigner.h"

namespace velmora
{
namespace
{
const RegisterComponent<CameraInstaller> CameraInstallerRegistered;
}

void CameraInstaller::Describe(Fields<CameraInstaller>& fields)
{
    fields("mainCamera", &CameraInstaller::_mainCamera);
}

void CameraInstaller::InstallBindings(Container& container)
{
    container.BindInstance(_mainCamera).Id(CameraConfig::MainCameraId);
    container.BindInstance(CameraModel(_mainCamera));
}
}
