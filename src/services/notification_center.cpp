/*
 * Keeps scheduled notifications by number and moves them from waiting to delivered to gone. Update
 * drives this at the end of each frame and when the application is put away: it delivers what is
 * due, looks at what the player did with the desktop notes, and saves if something changed.
 * Listeners of Arrived run in the middle of a delivery and may change the entries, so the loops
 * collect numbers first and look them up again.
 */
#include "services/notification_center.h"

#include "engine/base/assets.h"
#include "engine/base/log.h"
#include "engine/data/json.h"
#include "engine/drawing/screen.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/time/clock.h"

using namespace engine;

namespace services
{
namespace
{
constexpr auto Program = "Velmora";

// Gives an empty text for no name or a missing file, so the note goes without an icon. The path is
// absolute, so it doesn't depend on the working directory of whoever reads it.
std::string IconPath(const std::string& name)
{
    auto path = name.empty() ? std::filesystem::path() : AssetPath("sprites/icons/" + name + ".svg");
    return std::filesystem::exists(path) ? std::filesystem::absolute(path).string() : "";
}
}

NotificationCenter::NotificationCenter(std::filesystem::path file)
    : _file(std::move(file))
{
    // Loaded before the handlers are added, so that an update finds the entries of the last run.
    // One that came due in between is delivered by the first update.
    Load();
    FrameLoop::Ended.Add(this, &NotificationCenter::Update);
    Application::PutAway.Add(this, &NotificationCenter::Update);
}

NotificationCenter::~NotificationCenter()
{
    FrameLoop::Ended.Remove(this, &NotificationCenter::Update);
    Application::PutAway.Remove(this, &NotificationCenter::Update);
    Save();
}

void NotificationCenter::AddChannel(const NotificationChannel& channel)
{
    if (std::ranges::find(_channels, channel.id, &NotificationChannel::id) != _channels.end())
        return;
    _channels.push_back(channel);
    _isUnsaved = true;
}

int NotificationCenter::Schedule(Notification notification)
{
    // Update compares with the UTC clock, so the time is converted once, here.
    notification.time = notification.time.ToUtc();
    // Numbers start at 1 and the last one is saved with the entries, so a cancelled number isn't
    // given out again after a restart.
    _entries[++_lastId] = {std::move(notification)};
    _isUnsaved = true;
    return _lastId;
}

void NotificationCenter::Cancel(int id)
{
    // The entry leaves the map before its note is taken away. An unknown number does nothing, so
    // cancelling twice does no harm.
    auto entry = _entries.extract(id);
    if (!entry)
        return;
    if (auto& note = entry.mapped().note)
        note->TakeAway();
    _isUnsaved = true;
}

void NotificationCenter::CancelAll()
{
    // Cancel removes the first entry each time, which is what ends this loop.
    while (!_entries.empty())
        Cancel(_entries.begin()->first);
}

// A delivered entry keeps that status until it is cancelled; after that its number is unknown.
NotificationStatus NotificationCenter::StatusOf(int id) const
{
    auto entry = _entries.find(id);
    return entry == _entries.end()     ? NotificationStatus::Unknown
           : entry->second.isDelivered ? NotificationStatus::Delivered
                                       : NotificationStatus::Scheduled;
}

void NotificationCenter::Update()
{
    DateTime now = Clock::Instance->UtcNow();
    // Delivering calls listeners that may schedule or cancel, which would disturb a loop over the
    // map itself.
    std::vector<int> due;
    for (auto& [id, entry] : _entries)
        if (!entry.isDelivered && entry.notification.time <= now)
            due.push_back(id);
    for (int id : due)
        Deliver(id);
    FollowNotes();
    Save();
}

void NotificationCenter::Deliver(int id)
{
    // A listener of an earlier notification in the same round may have cancelled this one.
    auto entry = _entries.find(id);
    if (entry == _entries.end())
        return;
    // Marked before anybody is told, so an update called by a listener doesn't deliver it a second
    // time.
    entry->second.isDelivered = true;
    _isUnsaved = true;
    Tell("A notification arrives", Arrived, id);
    // The listener may have erased the entry, which would leave the old iterator dangling. An
    // entry that isn't shown for one of the reasons below still counts as delivered.
    entry = _entries.find(id);
    if (entry == _entries.end() || !Screen::IsSeen || IsOutdated(entry->second.notification))
        return;
    auto& notification = entry->second.notification;
    entry->second.note =
        std::make_shared<DesktopNote>(Program, notification.title, notification.text, IconPath(notification.icon));
}

// Looks for a later one of the same channel that is also due. With 9:00, 10:00 and 11:00 in one
// channel at 10:30, the first is outdated by the second, but the second isn't by the third, which
// still waits. The strict comparison keeps an entry from outdating itself, and of two with equal
// times both are shown.
bool NotificationCenter::IsOutdated(const Notification& notification) const
{
    return std::ranges::any_of(_entries,
                               [&, now = Clock::Instance->UtcNow()](auto& entry)
                               {
                                   auto& other = entry.second.notification;
                                   return other.channel == notification.channel && notification.time < other.time &&
                                          other.time <= now;
                               });
}

void NotificationCenter::FollowNotes()
{
    std::vector<int> gone;
    for (auto& [id, entry] : _entries)
    {
        // Entries without a note, waiting or no longer on the screen, count as shown and are
        // skipped.
        auto fate = entry.note ? entry.note->GetFate() : DesktopNote::Fate::Shown;
        if (fate == DesktopNote::Fate::Shown)
            continue;
        // Dropped first, so that Cancel below doesn't take away a note that has already gone.
        entry.note = nullptr;
        if (fate == DesktopNote::Fate::Opened)
        {
            _lastOpened = entry.notification;
            Application::BringToFront();
        }
        // An opened one without goesWhenOpened stays as delivered. Erasing waits until the loop
        // over the map is done.
        if (fate == DesktopNote::Fate::Dismissed || entry.notification.goesWhenOpened)
            gone.push_back(id);
    }
    for (int id : gone)
        Cancel(id);
}

void NotificationCenter::Load()
{
    if (!std::filesystem::exists(_file))
        return;
    try
    {
        auto json = Json::Parse(ReadText(_file), _file.string());
        _lastId = json.Get<int>("lastId");
        for (auto& channel : json["channels"].Items())
            _channels.push_back({channel.Get<std::string>("id"), channel.Get<std::string>("name"),
                                 channel.Get<std::string>("description")});
        // Notes aren't kept in the file, so one delivered in an earlier run comes back without a
        // note and isn't shown again.
        for (auto& one : json["notifications"].Items())
            _entries[one.Get<int>("id")] = {{.channel = one.Get<std::string>("channel"),
                                             .title = one.Get<std::string>("title"),
                                             .text = one.Get<std::string>("text"),
                                             .icon = one.Get<std::string>("icon"),
                                             .time = one.Get<DateTime>("time"),
                                             .goesWhenOpened = one.Get<bool>("goesWhenOpened"),
                                             .data = one.Get<std::string>("data")},
                                            one.Get<bool>("isDelivered")};
    }
    catch (const std::exception& error)
    {
        LogWarning("The notifications of before are lost: {}", error.what());
    }
}

void NotificationCenter::Save()
{
    // The flag is cleared before writing, so a failure is logged once and not at each frame; the
    // next change tries again.
    if (!std::exchange(_isUnsaved, false))
        return;
    auto channels = Json::Array(), notifications = Json::Array();
    for (auto& channel : _channels)
        channels.Add(Json::Object({{"id", channel.id}, {"name", channel.name}, {"description", channel.description}}));
    for (auto& [id, entry] : _entries)
    {
        auto& one = entry.notification;
        notifications.Add(Json::Object({{"id", id},
                                        {"channel", one.channel},
                                        {"title", one.title},
                                        {"text", one.text},
                                        {"icon", one.icon},
                                        {"time", one.time},
                                        {"goesWhenOpened", one.goesWhenOpened},
                                        {"data", one.data},
                                        {"isDelivered", entry.isDelivered}}));
    }
    try
    {
        WriteFile(
            _file,
            Json::Object({{"lastId", _lastId}, {"channels", channels}, {"notifications", notifications}}).Write(1));
    }
    catch (const std::exception& error)
    {
        LogWarning("The notifications can't be kept: {}", error.what());
    }
}
}
