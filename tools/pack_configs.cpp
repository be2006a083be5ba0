// Packs the game's configuration as a server offers it: an archive for each folder of tables and levels, and the list
// with their fingerprints.
//
//     pack_configs OUTPUT FOLDER...
//
// Any web server can serve the output folder.
#include "engine/outside/digest.h"
#include "engine/outside/files.h"
#include "engine/outside/zip.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>

using namespace engine;
using std::filesystem::path;

namespace
{
std::string Pack(const path& folder)
{
    std::vector<path> files(std::filesystem::directory_iterator(folder), {});
    std::ranges::sort(files);
    OrderedMap<std::string, std::string> contents;
    for (auto& file : files)
        contents.Add(file.filename(), ReadFile(file));
    return MakeZip(contents);
}
}

int main(int count, char** words)
{
    try
    {
        if (count < 3)
            throw std::invalid_argument("It needs a folder to write and folders to pack");
        OrderedMap<std::string, std::string> output;
        std::string list = "file_name,hash\n";
        for (int i = 2; i < count; i++)
        {
            auto name = path(words[i]).filename().string() + ".zip";
            auto archive = Pack(words[i]);
            list += name + "," + Sha256(archive) + "\n";
            output.Add(name, std::move(archive));
        }
        output.Add("hash.csv", list);
        WriteFolder(words[1], output);
        return 0;
    }
    catch (const std::exception& error)
    {
        std::fprintf(stderr, "pack_configs: %s\n", error.what());
        return 1;
    }
}
