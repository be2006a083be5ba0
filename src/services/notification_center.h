#pragma once

#include "engine/events/event.h"
#include "engine/outside/desktop_note.h"
#include "engine/time/date_time.h"

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace services
{
// A kind of notifications, as the player may know and mute it.
struct NotificationChannel
{
    std::string id;
    std::string name;
    std::string description;
};

struct Notification
{
    std::string channel;
    std::string title;
    std::string text;
    std::string icon; // assets/sprites/icons/NAME.svg
    engine::DateTime time;
    bool goesWhenOpened = false;
    std::string data; // comes back when the player opens it
};

enum class NotificationStatus
{
    Unavailable,
    Unknown,
    Scheduled,
    Delivered
};

// Reminds the player of something later, as a phone's system does: the desktop shows it when its time has come, if the
// game runs then, put away or not. All of them are kept in a file. One that came due while the game was closed comes
// with the next start.
class NotificationCenter
{
public:
    explicit NotificationCenter(std::filesystem::path file);
    ~NotificationCenter();

    // One has come due and is about to be shown. Who cancels it now keeps it from the player.
    engine::Event<int> Arrived;

    // A channel that exists keeps what it was made with.
    void AddChannel(const NotificationChannel& channel);
    const std::vector<NotificationChannel>& Channels() const { return _channels; }

    // Returns its number.
    int Schedule(Notification notification);
    // Also takes it from the screen.
    void Cancel(int id);
    void CancelAll();
    NotificationStatus StatusOf(int id) const;
    // The one that the player clicked on to come to the game, the latest.
    const std::optional<Notification>& LastOpened() const { return _lastOpened; }

    // Shows what is due, and looks what became of the others. It happens by itself while the program runs.
    void Update();

private:
    struct Entry
    {
        Notification notification;
        bool isDelivered = false;
        std::shared_ptr<engine::DesktopNote> note; // while the desktop shows it
    };
    void Load();
    void Save();
    void Deliver(int id);
    // A machine that slept for days wakes to several of a channel at once: the latest is enough.
    bool IsOutdated(const Notification& notification) const;
    void FollowNotes();

    std::filesystem::path _file;
    std::vector<NotificationChannel> _channels;
    std::map<int, Entry> _entries;
    std::optional<Notification> _lastOpened;
    int _lastId = 0;
    bool _isUnsaved = false;
};
}
