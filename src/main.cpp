/*
 * Reads the command line, then plays and returns the game's exit code or prints the help; a
 * standard exception becomes a message on stderr and exit code 1.
 */
#include "engine/base/assets.h"
#include "program/program.h"

#include <cstdio>

int main(int count, char** words)
{
    try
    {
        engine::SetAssetsFolder(VELMORA_ASSETS);
        auto options = velmora::Options::Read({words + 1, words + count});
        if (!options.help)
            return velmora::Play(options);
        std::fputs(velmora::Options::Help.data(), stdout);
        return 0;
    }
    catch (const std::exception& error)
    {
        std::fprintf(stderr, "velmora: %s\n", error.what());
        return 1;
    }
}
