/*
 * Turns the JSON of a recipe into a SoundRecipe and works out how long it lasts. Load reads the
 * file and fills the fields that the Describe methods list; pitches, times, notes and instruments
 * have a FromJson of their own, and an instrument opens the file of another recipe. What can't be
 * read is thrown as a JsonError, to which Read adds the file. Played, PlayedAs and Length also
 * serve the synthesizer, so the length reckoned here and the sound made there have to follow the
 * same rules.
 */
#include "engine/sound/sound_recipe.h"

#include "engine/scene/settings.h"
#include "engine/text/text.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace engine
{
namespace
{
constexpr float LongestSound = 600; // seconds: a slip of the pen shouldn't fill the memory

std::optional<float> NoteToHertz(std::string_view text)
{
    // The place of a letter is its distance from C in semitones: E is 4, F is 5, B is 11. The
    // blanks stand for the black keys, so a blank as the first character would be found too and is
    // turned away below.
    constexpr std::string_view names = "C D EF G A B";
    auto step = text.empty() ? std::string_view::npos : names.find(text[0]);
    if (step == std::string_view::npos || text[0] == ' ')
        return {};
    auto semitone = static_cast<float>(step);
    text.remove_prefix(1);
    if (text.starts_with('#') || text.starts_with('b'))
    {
        semitone += text[0] == '#' ? 1 : -1;
        text.remove_prefix(1);
    }
    auto octave = ParseNumber<int>(text);
    if (!octave || *octave < 0 || *octave > 9)
        return {};
    // "A4" is 9 semitones above middle C: 261.6256 * 2^(9/12) = 440. "Cb4" gives -1 and so slips
    // into the octave below.
    return Pitch::MiddleC * std::exp2(static_cast<float>(*octave - 4) + semitone / 12);
}

std::optional<Json> ReadRecipe(std::string_view name)
{
    auto file = fmt::format("sounds/{}.json", name);
    auto text = ReadAsset(file);
    return text ? std::optional(Json::Parse(*text, "assets/" + file)) : std::nullopt;
}

template <class T>
T Read(const Json& json, std::string_view name)
{
    T value;
    detail::NoReferences linker;
    try
    {
        FieldValue(json, linker).Read(value);
    }
    catch (const JsonError& error)
    {
        throw JsonError(error.what(), fmt::format("assets/sounds/{}.json", name));
    }
    return value;
}
}

void FromJson(const Json& json, Pitch& pitch)
{
    auto hertz = json.IsString() ? NoteToHertz(json.As<std::string_view>()) : json.As<float>();
    if (!hertz || *hertz < 1 || *hertz > 20000)
        throw JsonError("expected a note like \"C4\" or a pitch from 1 to 20000, found " + json.Write());
    pitch.hertz = *hertz;
}

void FromJson(const Json& json, Seconds& seconds)
{
    seconds.value = json.As<float>();
    // Asked this way round, the check also refuses a value that isn't a number.
    if (!(seconds >= 0 && seconds <= LongestSound))
        throw JsonError(fmt::format("expected seconds from 0 to {}, found {}", LongestSound, json.Write()));
}

void FromJson(const Json& json, Instrument& instrument)
{
    auto name = json.As<std::string>();
    auto recipe = ReadRecipe(name);
    if (!recipe)
        throw JsonError("there is no sound \"" + name + "\"");
    // Its parts aren't wanted, so a recipe may also play itself.
    instrument.tones = Read<SoundRecipe>(Json::Object({{"tones", (*recipe)["tones"]}}), name).tones;
}

void FromJson(const Json& json, Notes& notes)
{
    // The beats run on from line to line. "C4 E4 G4:2 | - C4+E4+G4" puts notes at the beats 0, 1
    // and 2, rests at 4, has three notes at 5 and is 6 beats long.
    auto lines = json.IsString() ? std::vector{json.As<std::string>()} : json.As<std::vector<std::string>>();
    for (auto& line : lines)
        for (auto& word : Split(line, ' '))
        {
            if (word.empty() || word == "|")
                continue;
            auto colon = word.find(':');
            // A length that can't be read becomes 0 and fails the check below, as a written 0
            // does.
            auto beats = colon == std::string::npos ? 1 : ParseNumber<float>(word.substr(colon + 1)).value_or(0);
            if (!(beats > 0 && beats < 1000))
                throw JsonError("expected a note like \"C4:2\", found \"" + std::string(word) + "\"");
            // A rest adds no notes, but its beats still count: "-:2" moves what follows by two.
            if (word[0] != '-')
                for (auto& pitch : Split(word.substr(0, colon), '+'))
                    notes.all.push_back({notes.beats, beats, Json(pitch).As<Pitch>()});
            notes.beats += beats;
        }
}

void Tone::Describe(Fields<Tone>& fields)
{
    fields("wave", &Tone::wave)("pitch", &Tone::pitch)("to", &Tone::to)("glide", &Tone::glide);
    fields("volume", &Tone::volume)("at", &Tone::at)("attack", &Tone::attack)("decay", &Tone::decay);
    fields("sustain", &Tone::sustain)("held", &Tone::held)("release", &Tone::release);
    fields("vibrato", &Tone::vibrato)("tremolo", &Tone::tremolo);
}

Tone Tone::PlayedAs(const Notes::Note& note, float tempo) const
{
    Tone played = *this;
    // An octave above C4 this is 2: the pitch and the goal of its glide both double, which keeps
    // the interval between them, and a decay of 0.5 shrinks to 0.35.
    float higher = note.pitch.hertz / Pitch::MiddleC;
    played.pitch.hertz *= higher;
    if (played.to)
        played.to->hertz *= higher;
    played.decay.value /= std::sqrt(higher);
    played.held.value = note.beats * 60 / tempo;
    return played;
}

float Tone::Length() const
{
    // With a sustain the release starts when "held" is over, however far attack and decay have
    // come: held 1 and release 0.1 last 1.1 seconds. Without one, the tone is over when it has
    // decayed.
    return at + (sustain > 0 ? held + release : attack + decay);
}

void Part::Describe(Fields<Part>& fields)
{
    fields("instrument", &Part::instrument)("notes", &Part::notes)("times", &Part::times);
    fields("volume", &Part::volume)("pan", &Part::pan);
}

std::vector<Notes::Note> Part::Played() const
{
    std::vector<Notes::Note> played;
    for (int i = 0; i < times; i++)
        for (auto note : notes.all)
        {
            // The whole length of the notes is added, rests at the end included, so the repeats
            // stay in time.
            note.beat += notes.beats * static_cast<float>(i);
            played.push_back(note);
        }
    return played;
}

void SoundRecipe::Describe(Fields<SoundRecipe>& fields)
{
    fields("tones", &SoundRecipe::tones)("parts", &SoundRecipe::parts)("tempo", &SoundRecipe::tempo);
    fields("volume", &SoundRecipe::volume)("reverb", &SoundRecipe::reverb)("room", &SoundRecipe::room);
    fields("length", &SoundRecipe::length)("loops", &SoundRecipe::loops)("climb", &SoundRecipe::climb);
    fields("apart", &SoundRecipe::apart)("waits", &SoundRecipe::waits);
}

float SoundRecipe::Length() const
{
    if (length > 0)
        return length;
    float end = 0, beats = 0;
    for (auto& tone : tones)
        end = std::max(end, tone.Length());
    for (auto& part : parts)
    {
        beats = std::max(beats, part.notes.beats * static_cast<float>(part.times));
        for (auto& note : part.Played())
            for (auto& tone : part.instrument.tones)
                end = std::max(end, note.beat * 60 / tempo + tone.PlayedAs(note, tempo).Length());
    }
    // A loop with notes lasts just its beats, or it would stumble at the seam: 6 beats at tempo 90
    // are 4 seconds. What rings longer is for the synthesizer to carry over to the beginning.
    // Anything else gets time for the room to die away.
    return loops && beats > 0 ? beats * 60 / tempo : end + (reverb > 0 ? room.value : 0);
}

std::optional<SoundRecipe> SoundRecipe::Load(std::string_view name)
{
    auto json = ReadRecipe(name);
    if (!json)
        return {};
    auto recipe = Read<SoundRecipe>(*json, name);
    if (float seconds = recipe.Length(); !(seconds > 0 && seconds <= LongestSound))
        throw JsonError(fmt::format("it would last {} seconds", seconds), fmt::format("assets/sounds/{}.json", name));
    return recipe;
}
}
