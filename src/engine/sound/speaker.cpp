#include "engine/sound/speaker.h"

#include "engine/base/log.h"
#include "engine/loop/application.h"
#include "engine/sound/voice.h"

#include <SDL.h>

#include <chrono>
#include <future>
#include <thread>

namespace engine
{
namespace
{
constexpr int FramesAtOnce = 512; // about a hundredth of a second

void Fill(void*, Uint8* bytes, int size)
{
    Voice::MixAll({reinterpret_cast<AudioFrame*>(bytes), static_cast<std::size_t>(size) / sizeof(AudioFrame)});
}

// SDL waits until the device has taken its last sound. One that hangs may not keep the game from ending.
bool CloseInTime(SDL_AudioDeviceID device)
{
    std::packaged_task<void()> close([device] { SDL_CloseAudioDevice(device); });
    auto closed = close.get_future();
    std::thread(std::move(close)).detach();
    return closed.wait_for(std::chrono::seconds(2)) == std::future_status::ready;
}
}

Speaker::Speaker()
{
    SDL_AudioSpec wanted{
        .freq = SampleRate, .format = AUDIO_F32SYS, .channels = 2, .samples = FramesAtOnce, .callback = Fill};
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!_device)
    {
        LogInfo("Playing without sound: {}", SDL_GetError());
        return;
    }
    Voice::AreHeard = true;
    SDL_PauseAudioDevice(_device, 0);
    // A game that was put away is silent.
    Application::PauseChanged.Add(this, [this](bool isPaused) { SDL_PauseAudioDevice(_device, isPaused); });
}

Speaker::~Speaker()
{
    Voice::AreHeard = false;
    Application::PauseChanged.Remove(this);
    if (!_device || CloseInTime(_device))
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
}
}
