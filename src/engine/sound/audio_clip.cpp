/*
 * Turns a name into a sound that all clips of that name share, with its recipe, its samples and
 * the time it last began. The recipe is read when the first clip is made, the samples only when
 * Content() is first called. Content() and TakeTurn() need a clip that exists, while Name() and
 * Length() also answer for an empty one.
 */
#include "engine/sound/audio_clip.h"

#include "engine/base/assets.h"
#include "engine/base/log.h"
#include "engine/sound/sound_recipe.h"
#include "engine/tasks/time.h"

#include <cmath>
#include <filesystem>
#include <map>
#include <thread>

namespace engine
{
namespace
{
constexpr double ClimbsWithin = 0.5; // seconds after the one before
constexpr float LongestKept = 10;    // seconds: tunes would take most of the memory

struct KnownRecipe
{
    explicit KnownRecipe(SoundRecipe read)
        : recipe(std::move(read))
    {
    }
    SoundRecipe recipe;
    // Must stay declared after the recipe, from which it is computed.
    float length = recipe.Length();
};
}

struct AudioClip::Sound
{
    std::string name;
    std::shared_ptr<const KnownRecipe> read;
    std::shared_future<Samples> content;
    double lastBegin = -ClimbsWithin;
    std::size_t step = 0;
};

AudioClip::AudioClip(std::string_view name)
{
    // Every level plays the same sounds, so what was read and made stays.
    struct Known
    {
        std::shared_ptr<const KnownRecipe> read;
        std::weak_ptr<Sound> sound;
        // Holds short sounds for good; a longer one lives only as long as a clip does, and just
        // its recipe stays.
        std::shared_ptr<Sound> kept;
    };
    static std::map<std::filesystem::path, Known> known;
    auto& [read, sound, kept] = known[AssetPath(fmt::format("sounds/{}.json", name))];
    _sound = sound.lock();
    if (_sound)
        return;
    if (!read)
    {
        auto recipe = SoundRecipe::Load(name);
        if (!recipe)
        {
            LogError("There is no sound \"{}\"", name);
            return;
        }
        read = std::make_shared<KnownRecipe>(std::move(*recipe));
    }
    sound = _sound = std::make_shared<Sound>(std::string(name), read);
    if (read->length <= LongestKept)
        kept = _sound;
}

const std::string& AudioClip::Name() const
{
    static const std::string none;
    return _sound ? _sound->name : none;
}

float AudioClip::Length() const
{
    return _sound ? _sound->read->length : 0;
}

std::shared_future<Samples> AudioClip::Content() const
{
    if (!_sound->content.valid())
    {
        // The task shares the recipe, so it can finish after the last clip is gone.
        std::packaged_task<Samples()> work([read = _sound->read] { return Synthesize(read->recipe); });
        _sound->content = work.get_future().share();
        std::thread(std::move(work)).detach(); // nobody waits for a tune that isn't wanted any more
    }
    return _sound->content;
}

std::optional<AudioClip::Turn> AudioClip::TakeTurn() const
{
    auto& recipe = _sound->read->recipe;
    // With apart at 0.05, a clip that last began at 10.00 and is asked for at 10.02 begins at
    // 10.05, after a wait of 0.03. If that is more than the recipe waits, the turn is refused and
    // the last beginning stays as it was.
    double begin = std::max(Time::RealNow, _sound->lastBegin + recipe.apart);
    double wait = begin - Time::RealNow;
    if (wait > recipe.waits)
        return {};
    double since = begin - std::exchange(_sound->lastBegin, begin);
    Turn turn{.wait = static_cast<float>(wait)};
    if (recipe.climb.empty())
        return turn;
    // Stays on the last step once the scale is climbed: three entries give steps 0, 1, 2, 2, until
    // a pause of half a second starts again at 0.
    _sound->step = since < ClimbsWithin ? std::min(_sound->step + 1, recipe.climb.size() - 1) : 0;
    // An entry of 0 gives pitch 1, one of 12 gives 2.
    turn.pitch = std::exp2(recipe.climb[_sound->step] / 12);
    return turn;
}
}
