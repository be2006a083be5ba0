/*
 * Keeps a list of the enabled cameras and answers from it which of them draw, and in what order.
 * OnEnable and OnDisable maintain the list. Main and Touched both pick from the sorted copy that
 * All makes, so the order is decided in one place.
 */
#include "engine/visuals/camera.h"

#include "engine/drawing/screen.h"

namespace engine
{
namespace
{
const RegisterComponent<Camera> CameraRegistered;
std::vector<Camera*> Working;
}

void Camera::Describe(Fields<Camera>& fields)
{
    fields("size", &Camera::_size)("order", &Camera::_order)("background", &Camera::_background);
    fields("layers", &Camera::_layers)("aboveInterface", &Camera::_aboveInterface);
}

Camera* Camera::Main()
{
    for (Camera* camera : All())
        if (!camera->_target)
            return camera;
    return nullptr;
}

std::vector<Camera*> Camera::All()
{
    auto cameras = Working;
    // False sorts before true, so cameras with a target come first, then those with the lower
    // order. Equal ones keep the order in which they were enabled.
    std::ranges::stable_sort(cameras, {},
                             [](const Camera* camera) { return std::pair(!camera->_target, camera->_order); });
    return cameras;
}

std::vector<Camera*> Camera::Touched()
{
    auto cameras = All();
    std::erase_if(cameras, [](const Camera* camera) { return camera->_target || camera->_aboveInterface; });
    return cameras;
}

View Camera::GetView() const
{
    return {Object().Position(), _size, Object().Angle(), Pixels()};
}

Vec2 Camera::Pixels() const
{
    return _target ? Vec2{static_cast<float>(_target->size.x), static_cast<float>(_target->size.y)} : Screen::Size;
}

Vec2 Camera::WorldToViewport(Vec2 world) const
{
    Vec2 pixels = Pixels(), screen = WorldToScreen(world);
    return {screen.x / pixels.x, screen.y / pixels.y};
}

void Camera::OnEnable()
{
    Working.push_back(this);
}

void Camera::OnDisable()
{
    std::erase(Working, this);
}
}
