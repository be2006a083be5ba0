#include "engine/container/container.h"
#include "engine/scene/scene.h"
#include "foundation/scenes/scene_loader.h"
#include "lobby/scene/lobby_readiness.h"
#include "program/program.h"
#include "tests/engine/play_until.h"
#include "tests/engine/temporary_folder.h"
#include "tests/engine/test_window.h"

#include <gtest/gtest.h>

namespace velmora
{
namespace
{
// For developers: ready to use, though nobody has played here.
TEST(FirstScene, CanBeTheLobby)
{
    SetAssetsFolder(VELMORA_ASSETS);
    GameWindow();
    TemporaryFolder data;
    Options options;
    options.agree = true;
    options.data = data.Path();
    options.scene = SceneNames::Lobby;
    Game game(options);
    PlayUntil(
        []
        {
            auto* container = Scene::Newest().GetContainer();
            auto* readiness = container ? container->TryResolve<ILobbyReadiness>() : nullptr;
            return readiness && readiness->IsInitialized();
        });
    EXPECT_EQ(Scene::Newest().Name(), SceneNames::Lobby);
}
}
}
