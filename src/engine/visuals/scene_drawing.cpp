/*
 * Draws the running scenes once for each camera, walking every object tree depth first. An
 * object's visuals are begun, then drawn, and stay open on a shared stack while its children are
 * drawn; afterwards they are ended in reverse. A visual that throws is logged and its component
 * disabled, so the rest of the frame still gets drawn.
 */
#include "engine/visuals/scene_drawing.h"

#include "engine/base/log.h"
#include "engine/drawing/painter.h"
#include "engine/scene/scene.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/visual.h"

namespace engine
{
namespace
{
class SceneDrawer
{
public:
    SceneDrawer(Painter& painter, const Camera& camera)
        : _painter(painter)
        , _camera(camera)
    {
    }

    // `isOurs` is handed down: once a visual names this camera as its only one, the layer check is
    // skipped for the whole subtree.
    void Draw(const SceneObject& object, bool isOurs = false)
    {
        if (!object.IsActive())
            return;
        std::size_t first = _open.size();
        for (auto& component : object.Components())
            if (auto* visual = component->IsWorking() ? component->As<IVisual>() : nullptr)
            {
                if (const Camera* camera = visual->OnlyCamera())
                {
                    // Another camera's object is left out with all its children. Nothing has begun
                    // yet, so dropping the collected visuals is enough.
                    if (camera != &_camera)
                        return _open.resize(first);
                    isOurs = true;
                }
                _open.push_back(visual);
            }
        // This drops only the object's own visuals; its children are still visited and judged by
        // themselves.
        if (!isOurs && !_camera.Shows(object))
            _open.resize(first);
        DrawComponents(first);
        for (int i = 0, end = object.ChildCount(); i < end && _painter.SeesAnything(); i++)
            Draw(object.Child(i), isOurs);
        for (; _open.size() > first; _open.pop_back())
            Try(*_open.back(), &IVisual::EndDraw);
    }

private:
    void DrawComponents(std::size_t first)
    {
        // A visual that fails to begin leaves the stack, so it is neither drawn nor ended. One
        // that fails in Draw stays and is still ended.
        for (std::size_t i = first; i < _open.size();)
            if (Try(*_open[i], &IVisual::BeginDraw))
                i++;
            else
                _open.erase(_open.begin() + i);
        for (std::size_t i = first; i < _open.size(); i++)
            Try(*_open[i], &IVisual::Draw);
    }

    // What can't draw itself is switched off: it would fail again in every frame.
    bool Try(IVisual& visual, void (IVisual::*step)(Painter&))
    {
        try
        {
            (visual.*step)(_painter);
            return true;
        }
        catch (...)
        {
            auto& component = dynamic_cast<Component&>(visual);
            LogError("Drawing {} of \"{}\": {}", component.Type().name, component.Object().Path(),
                     Describe(std::current_exception()));
            component.SetEnabled(false);
            return false;
        }
    }

    Painter& _painter;
    const Camera& _camera;
    std::vector<IVisual*> _open; // begun and not ended
};
}

void DrawScenes(Painter& painter)
{
    bool screenIsClear = false;
    for (Camera* camera : Camera::All())
    {
        auto background = camera->Background();
        // A camera with a target doesn't touch the flag. Of those that draw to the screen only the
        // first must clear it; later ones lie over its picture.
        bool needsClearing = camera->Target() || !std::exchange(screenIsClear, true);
        if (!background && needsClearing)
            background = Color{0, 0, 0, camera->Target() ? 0.0f : 1.0f};
        painter.Begin(camera->GetView(), background, camera->Target().get());
        SceneDrawer drawer(painter, *camera);
        for (Scene* scene : Scene::All())
            if (scene->IsRunning())
                for (SceneObject* root : scene->Roots())
                    drawer.Draw(*root);
        painter.End();
    }
}
}
