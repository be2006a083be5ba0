/*
 * Gives effect tests a running scene, templates written from JSON and a record of what is logged.
 * Build stores the text as a template and instantiates it, and the typed Build also picks a
 * component. The destructor ends what a test leaves running, since tweens and waits don't belong
 * to the fixture.
 */
#pragma once

#include "animation/effect.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/tasks/waits.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/test_assets.h"

#include <gmock/gmock.h>

namespace velmora
{
// A scene for effects that a test writes as templates, and what goes wrong there.
class EffectStage : public testing::Test
{
protected:
    EffectStage()
    {
        AddAssetsFolder(VELMORA_ASSETS);
        scene.Run();
    }
    ~EffectStage() override
    {
        // Comes before the scene is cleared, so that nothing still running reaches an object that
        // is gone.
        Tweens::KillAll();
        Waits::CancelAll();
        scene.Clear();
        ObjectLoop::DestroyPending();
    }

    SceneObject& Build(std::string_view json)
    {
        // The number keeps a second Build from overwriting the first template and appears in
        // messages, as in Test2(Clone).
        auto name = "Test" + std::to_string(++count);
        assets.Write("templates/" + name + ".json", json);
        return Instantiate(name);
    }
    template <class T>
    T& Build(std::string_view json)
    {
        return Build(json).Require<T>();
    }
    // Reading also empties it, so a check sees what was logged since the last one.
    std::string Problems() { return std::exchange(problems, ""); }
    static float X(const SceneObject& object, const char* child) { return object.Find(child)->LocalPosition().x; }

    TestAssets assets;
    Scene scene{"Effects"};
    int count = 0;
    std::string problems;
    LogListener listener = NoteLog(problems);
};
}
