#pragma once

#include <string>

namespace engine
{
// What this machine is, for reports. It stays the same while the program runs.
struct Machine
{
    std::string name;   // as its owner calls it
    std::string model;  // as its maker calls it
    std::string id;     // the same in every run, and of no use to find the machine by
    std::string system; // "Debian GNU/Linux 12 (bookworm), Linux 6.1.0"
    std::string processor;
    int processorCount = 0;
    int memoryMegabytes = 0;

    static const Machine& This();
    // Less than a twentieth of the memory is free.
    static bool IsMemoryShort();
};

// What draws the game's pictures. The window finds it out when it opens.
struct GraphicsCard
{
    std::string name;
    int memoryMegabytes = 0; // 0 when it doesn't tell, or shares the machine's
    int maxTextureSize = 0;
    int shaderLevel = 0; // of its language: 450 for 4.50
    // Kinds of packed textures that it reads.
    bool hasAstc = false, hasEtc1 = false, hasEtc2 = false;

    static GraphicsCard InUse;
};
inline GraphicsCard GraphicsCard::InUse;
}
