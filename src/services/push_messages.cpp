/*
 * Watches a folder and turns each JSON file in it into one message for the listeners. Start hooks
 * the search to the end of each frame and to putting the application away, and LookForMessages
 * limits how often it really looks. The token comes first: from Start, or from the first look at
 * which the service can be reached.
 */
#include "services/push_messages.h"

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
PushMessage ReadMessage(const Json& json, const std::string& usualId)
{
    // Without an id the file's name serves: m1.json becomes "m1".
    return {.id = json.Get("id", usualId),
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
    FrameLoop::Ended.Add(this, &PushMessages::LookForMessages);
    Application::PutAway.Add(this, &PushMessages::LookForMessages);
    // This tells the token at once, so whoever wants it has to listen to TokenReceived before
    // Start.
    if (IsReachable())
        ReceiveToken();
}

void PushMessages::ReceiveToken()
{
    _hasToken = true;
    auto file = _folder / "token";
    // Made once and then read from the file, so this folder keeps its token over restarts.
    if (!std::filesystem::exists(file))
        WriteFile(file, Guid::Random().ToText());
    Tell("A push token arrives", TokenReceived, ReadText(file));
}

void PushMessages::LookForMessages()
{
    double now = Clock::Instance->SecondsSinceStart();
    if (now < _nextLook || !IsReachable())
        return;
    // At 12 seconds the next look is at 13, or at 17 when the service is slow. An unreachable
    // service doesn't move the time, so the search resumes as soon as it is back.
    _nextLook = now + (switches.isSlow ? ServiceSwitches::SlowSeconds : 1);
    if (!_hasToken)
        ReceiveToken();
    // With the error code a missing folder counts as an empty one instead of throwing.
    std::error_code none;
    for (auto& entry : std::filesystem::directory_iterator(_folder, none))
        if (entry.path().extension() == ".json")
            Tell("A push message arrives", [&] { Receive(entry.path()); });
}

void PushMessages::Receive(const std::filesystem::path& file)
{
    auto text = ReadText(file);
    // It arrives once, also when nobody can read it.
    if (!std::filesystem::remove(file))
        return;
    auto message = ReadMessage(Json::Parse(text, file.string()), file.stem().string());
    if (exportsDelivery)
        _log.Write("push", {{"delivered", message.id}});
    Tell("A push message arrives", MessageReceived, message);
}
}
