#pragma once

#include "engine/sound/synthesizer.h"

#include <future>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine
{
// A sound of the game, by its name: "bubbles/pop" is made as assets/sounds/bubbles/pop.json says (sound_recipe.h
// tells how). Copies are cheap and equal. One that doesn't exist is an error in the log, and silence.
class AudioClip
{
public:
    AudioClip() = default;
    explicit AudioClip(std::string_view name);

    explicit operator bool() const { return _sound != nullptr; }
    bool operator==(const AudioClip&) const = default;

    const std::string& Name() const;
    // In seconds.
    float Length() const;

    // They are made on a thread of their own when first asked for, and stay; those of a tune as long as somebody holds
    // it.
    std::shared_future<Samples> Content() const;
    // How the clip sounds that is played now: the pops of a wave climb a scale, one after the other. Nothing when it
    // would follow too closely on the one before.
    struct Turn
    {
        float pitch = 1;
        float wait = 0; // seconds
    };
    std::optional<Turn> TakeTurn() const;

private:
    struct Sound;
    std::shared_ptr<Sound> _sound;
};
}
