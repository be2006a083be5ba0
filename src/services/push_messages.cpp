#include "services/push_messages.h"

#include "engine/base/log.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/outside/ids.h"
#include "engine/time/clock.h"

namespace services
{
using namespace engine;

namespace
{
PushMessage ReadMessage(const std::filesystem::path& file)
{
    auto json = Json::Parse(ReadText(file), file.string());
    return {.id = json.Get("id", file.stem().stem().string()),
            .type = json.Get("type", ""),
            .title = json.Get<std::optional<std::string>>("title"),
            .isOpened = json.Get("opened", false),
            .data = json.Get("data", OrderedMap<std::string, std::string>())};
}
}

PushMessages::PushMessages(std::filesystem::path folder, ReportLog& log)
    : _folder(std::move(folder))
    , _log(log)
{
}

PushMessages::~PushMessages()
{
    FrameLoop::Ended.Remove(this, &PushMessages::LookForMessages);
    Application::PutAway.Remove(this, &PushMessages::LookForMessages);
}

void PushMessages::Start()
{
    Forget(ReceiveTokenAsync());
    FrameLoop::Ended.Add(this, &PushMessages::LookForMessages);
    Application::PutAway.Add(this, &PushMessages::LookForMessages);
}

Task<> PushMessages::ReceiveTokenAsync()
{
    co_await switches.CheckAsync();
    auto file = _folder / "token";
    if (!std::filesystem::exists(file))
        WriteFile(file, Guid::Random().ToText());
    Tell("A push token arrives", TokenReceived, ReadText(file));
}

void PushMessages::LookForMessages()
{
    double now = Clock::Instance->SecondsSinceStart();
    if (now < _nextLook || switches.isOffline)
        return;
    _nextLook = now + 1;
    std::error_code none;
    for (auto& entry : std::filesystem::directory_iterator(_folder, none))
        if (entry.path().extension() == ".json")
        {
            // So that it arrives once, whatever happens.
            auto taken = entry.path().string() + ".received";
            std::filesystem::rename(entry.path(), taken, none);
            if (!none)
                Forget(ReceiveAsync(taken));
        }
}

Task<> PushMessages::ReceiveAsync(std::filesystem::path file)
{
    co_await switches.CheckAsync();
    auto message = ReadMessage(file);
    std::filesystem::remove(file);
    if (exportsDelivery)
        _log.Write("push", {{"delivered", message.id}});
    Tell("A push message arrives", MessageReceived, message);
}
}
