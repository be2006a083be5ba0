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
}

struct AudioClip::Sound
{
    std::string name;
    SoundRecipe recipe;
    float length = recipe.Length();
    std::shared_future<Samples> content;
    double lastBegin = -ClimbsWithin;
    std::size_t step = 0;
};

AudioClip::AudioClip(std::string_view name)
{
    static std::map<std::filesystem::path, std::weak_ptr<Sound>> known;
    auto& entry = known[AssetPath(fmt::format("sounds/{}.json", name))];
    _sound = entry.lock();
    if (_sound)
        return;
    if (auto recipe = SoundRecipe::Load(name))
        entry = _sound = std::make_shared<Sound>(std::string(name), std::move(*recipe));
    else
        LogError("There is no sound \"{}\"", name);
}

const std::string& AudioClip::Name() const
{
    static const std::string none;
    return _sound ? _sound->name : none;
}

float AudioClip::Length() const
{
    return _sound ? _sound->length : 0;
}

std::shared_future<Samples> AudioClip::Content() const
{
    if (!_sound->content.valid())
    {
        std::packaged_task<Samples()> work([recipe = _sound->recipe] { return Synthesize(recipe); });
        _sound->content = work.get_future().share();
        std::thread(std::move(work)).detach(); // nobody waits for a tune that isn't wanted any more
    }
    return _sound->content;
}

std::optional<float> AudioClip::Climb() const
{
    double since = Time::RealNow - _sound->lastBegin;
    if (since < _sound->recipe.apart)
        return {};
    _sound->lastBegin = Time::RealNow;
    auto& climb = _sound->recipe.climb;
    if (climb.empty())
        return 1;
    _sound->step = since < ClimbsWithin ? std::min(_sound->step + 1, climb.size() - 1) : 0;
    return std::exp2(climb[_sound->step] / 12);
}
}
