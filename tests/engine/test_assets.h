/*
 * Points the engine at a temporary folder for as long as the object lives, then back at the game's
 * assets.
 */
#pragma once

#include "engine/base/assets.h"
#include "tests/engine/temporary_folder.h"

#include <fstream>
#include <string_view>

namespace engine
{
// An assets folder of the test's own.
class TestAssets
{
public:
    TestAssets() { SetAssetsFolder(_folder.Path()); }
    ~TestAssets() { SetAssetsFolder(VELMORA_ASSETS); }

    void Write(std::string_view name, std::string_view text) const
    {
        auto path = _folder.Path() / name;
        // Names may contain folders, as in sounds/pop.json.
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path) << text;
    }

private:
    TemporaryFolder _folder;
};
}
