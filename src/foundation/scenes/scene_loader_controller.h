#pragma once

#include "engine/container/container.h"
#include "engine/screens/ui_frame.h"
#include "engine/tweens/tween.h"
#include "foundation/scenes/scene_loader.h"

namespace velmora
{
// Nothing of the old scene moves or shows any more when a new one is loaded.
class SceneLoaderController : public IInitializable
{
public:
    SceneLoaderController(ISceneLoader& sceneLoader, Lazy<UIFrame> uiFrame)
        : _sceneLoader(sceneLoader)
        , _uiFrame(std::move(uiFrame))
    {
    }
    void Initialize() override { _sceneLoader.Executing.Add(this, &SceneLoaderController::OnExecuting); }

private:
    void OnExecuting()
    {
        Tweens::KillAll();
        if (auto* uiFrame = _uiFrame.TryGet())
            uiFrame->HideAll(false);
    }
    ISceneLoader& _sceneLoader;
    Lazy<UIFrame> _uiFrame;
};
}
