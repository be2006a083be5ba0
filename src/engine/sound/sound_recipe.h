#pragma once

#include "engine/scene/fields.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// How the game's sounds are made. A recipe is a text, assets/sounds/NAME.json, and names only what it wants different:
//
//     {
//         "tones": [{"pitch": "C5", "decay": 0.3}, {"wave": "Noise", "pitch": 3000, "decay": 0.05, "volume": 0.1}],
//         "parts": [{"instrument": "instruments/marimba", "notes": "C4 E4 G4:2 | - C4+E4+G4"}],
//         "tempo": 90, "reverb": 0.2
//     }
namespace engine
{
enum class Wave
{
    Sine,
    Triangle,
    Noise // a rush around the pitch
};

// Oscillations a second, or a note: "C4", "F#5", "Bb3".
struct Pitch
{
    static constexpr float MiddleC = 261.6256f;
    float hertz = MiddleC;
};
void FromJson(const Json& json, Pitch& pitch);

// A time that can't be negative.
struct Seconds
{
    float value = 0;
    operator float() const { return value; }
};
void FromJson(const Json& json, Seconds& seconds);

// What an instrument plays. "E4" lasts a beat, "E4:2.5" longer, "-" is a rest, "C4+E4" sound together; "|" only helps
// to read. Long ones are a list of lines.
struct Notes
{
    struct Note
    {
        float beat = 0;
        float beats = 1;
        engine::Pitch pitch;
    };
    std::vector<Note> all;
    float beats = 0;
};
void FromJson(const Json& json, Notes& notes);

// A single oscillation. It swells during "attack" and dies away during "decay", down to the share "sustain" of its
// volume, if there is one; that lasts while it is "held", or as long as its note, and goes with "release".
struct Tone
{
    engine::Wave wave = Wave::Sine;
    engine::Pitch pitch;
    std::optional<engine::Pitch> to; // where the pitch glides
    Seconds glide{0.1f};
    float volume = 1;
    Seconds at; // when it begins
    Seconds attack{0.003f};
    Seconds decay{0.5f};
    float sustain = 0;
    Seconds held;
    Seconds release{0.1f};
    Vec2 vibrato; // times a second, and how many semitones
    Vec2 tremolo; // times a second, and which share of the volume

    static void Describe(Fields<Tone>& fields);
    // As a note of an instrument: higher ones die away sooner.
    Tone PlayedAs(const Notes::Note& note, float tempo) const;
    float Length() const;
};

// The tones of another recipe, to be played at any pitch. They are written down as they sound at C4.
struct Instrument
{
    std::vector<Tone> tones{Tone()};
};
void FromJson(const Json& json, Instrument& instrument);

struct Part
{
    engine::Instrument instrument;
    engine::Notes notes;
    int times = 1; // that the notes are played
    float volume = 1;
    float pan = 0; // -1 is left, 1 is right

    static void Describe(Fields<Part>& fields);
    // All notes with their repeats.
    std::vector<Notes::Note> Played() const;
};

struct SoundRecipe
{
    std::vector<Tone> tones;
    std::vector<Part> parts;
    float tempo = 120;  // beats a minute
    float volume = 1;   // of all sounds with 1 the loudest moment is equally loud
    float reverb = 0;   // how much of the room is heard
    Seconds room{1};    // how long it rings
    Seconds length;     // else as long as anything is heard
    bool loops = false; // its end rings on in its beginning
    // Played again soon, it sounds so many semitones higher: the pops of a wave climb a scale.
    std::vector<float> climb;
    Seconds apart{0.05f}; // begun sooner after the one before, it isn't heard: many at once would be noise
    Seconds waits;        // unless its turn comes within so many seconds: a wave that pops at once is heard as a row

    static void Describe(Fields<SoundRecipe>& fields);
    float Length() const;

    // Nothing when there is no such file. An error names the file and the field.
    static std::optional<SoundRecipe> Load(std::string_view name);
};
}
