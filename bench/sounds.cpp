/*
 * Goes through the recipes in the assets' sounds folder, turns each into samples and prints a row
 * of figures for it. A recipe's name is its path within that folder without the extension, and the
 * same name serves to load it, to label its row and to place its WAV file. Loading is timed
 * together with the synthesis; measuring the level and writing the file are not.
 */
#include "engine/base/assets.h"
#include "engine/sound/audio_frame.h"
#include "engine/sound/sound_recipe.h"
#include "engine/sound/synthesizer.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <fstream>

// What every sound of the game takes to make, and how loud it gets. With a folder as argument it also writes them
// there, as WAV files to listen to.
using namespace engine;

namespace
{
// Writes the first bytes of the value as they lie in memory. WAV wants the lowest byte first, so
// this relies on a little-endian machine, and bytes mustn't exceed the value's size.
void Write(std::ostream& file, auto value, int bytes)
{
    file.write(reinterpret_cast<const char*>(&value), bytes);
}

void WriteWav(const std::filesystem::path& path, const Samples& samples)
{
    std::filesystem::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    auto size = static_cast<std::uint32_t>(samples.size() * 2);
    file << "RIFF";
    // What follows this field: 4 bytes for WAVE, 24 for the format chunk, 8 for the head of the
    // data, and the samples.
    Write(file, size + 36, 4);
    file << "WAVEfmt ";
    // The format chunk: its length of 16, plain PCM, two channels, the rate, bytes a second, 4
    // bytes for a pair of samples, 16 bits for one.
    for (auto [value, bytes] :
         {std::pair(16u, 4), {1, 2}, {2, 2}, {SampleRate, 4}, {SampleRate * 4, 4}, {4, 2}, {16, 2}})
        Write(file, value, bytes);
    file << "data";
    Write(file, size, 4);
    file.write(reinterpret_cast<const char*>(samples.data()), size);
}
}

int main(int count, char** words)
{
    SetAssetsFolder(VELMORA_ASSETS);
    std::filesystem::path sounds = VELMORA_ASSETS "/sounds";
    std::vector<std::string> names;
    for (auto& file : std::filesystem::recursive_directory_iterator(sounds))
        if (file.path().extension() == ".json")
            names.push_back(std::filesystem::relative(file.path(), sounds).replace_extension());
    // Directories are listed in no fixed order; sorted rows can be compared between runs.
    std::ranges::sort(names);
    fmt::print("{:40}{:>9}{:>9}{:>9}{:>9}\n", "sound", "seconds", "peak dB", "RMS dB", "made ms");
    for (auto& name : names)
    {
        auto begin = std::chrono::steady_clock::now();
        auto samples = Synthesize(*SoundRecipe::Load(name));
        std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - begin;
        double peak = 0, power = 0;
        for (auto sample : samples)
        {
            // Full scale is 1, so a sample of 16384 counts as 0.5, about -6 dB. Silence comes out
            // as minus infinity.
            peak = std::max(peak, std::abs(sample / 32768.));
            power += sample / 32768. * (sample / 32768.);
        }
        auto decibels = [](double level) { return 20 * std::log10(level); };
        // Samples of both channels lie in one row, hence the half.
        fmt::print("{:40}{:9.2f}{:9.1f}{:9.1f}{:9.1f}\n", name, samples.size() / 2. / SampleRate, decibels(peak),
                   decibels(std::sqrt(power / static_cast<double>(samples.size()))), took.count());
        if (count > 1)
            WriteWav(std::filesystem::path(words[1]) / (name + ".wav"), samples);
    }
}
