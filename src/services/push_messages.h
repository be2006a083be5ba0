#pragma once

#include "engine/events/event.h"
#include "services/report_log.h"
#include "services/service_switches.h"

#include <optional>

namespace services
{
struct PushMessage
{
    std::string id;
    std::string type;
    std::optional<std::string> title; // of what the player saw of it
    bool isOpened = false;            // the player came to the game by it
    engine::OrderedMap<std::string, std::string> data;
};

// Stands in for the service that sends messages to players. Whoever wants to send one drops a file into the folder:
//
//     {"id": "m1", "title": "A new room is open", "opened": true, "data": {"trigger": "new_room"}}
//
// It arrives within a second while the game runs, put away or not, or else with the next start. While the service can't
// be reached it waits.
class PushMessages
{
public:
    PushMessages(std::filesystem::path folder, ReportLog& log);
    ~PushMessages();

    ServiceSwitches switches{"Push messages"};

    engine::Event<const std::string&> TokenReceived; // by which the service knows this machine
    engine::Event<const PushMessage&> MessageReceived;
    // Whether it is kept which messages arrived.
    bool exportsDelivery = false;

    // Begins to listen. Nothing arrives before.
    void Start();

private:
    bool IsReachable() const { return !switches.isOffline && !switches.fails && !switches.isSilent; }
    void ReceiveToken();
    void LookForMessages();
    void Receive(const std::filesystem::path& file);

    std::filesystem::path _folder;
    ReportLog& _log;
    bool _hasToken = false;
    double _nextLook = 0;
};
}
