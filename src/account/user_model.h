/*
 * Keeps who the player is, their level, stars, coins and a few flags in the preferences, and
 * raises events for many of the changes. Stars and coins have two values: the saved one, which
 * counts at once, and the visible one, which leaves out changes still on their way. Such a change
 * is locked and saved, then offered to the listeners of the Changing event, and told by the
 * Changed event when its deferred call runs. The current segments are held in memory instead.
 */
#pragma once

#include "engine/time/date_time.h"
#include "foundation/invocation/deferred_invocation.h"
#include "foundation/preferences/player_prefs_repository.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace velmora
{
// The player: who it is, how far it got, what it owns. Whoever shows stars or coins can hold a change back until its
// animation has played.
class IUserModel
{
public:
    virtual ~IUserModel() = default;

    // Before: a listener may hold what is shown, or veto new stars at once. With the new stars, or with how many coins
    // come or go.
    Event<IDeferredInvocation&, int> UserStarsChanging;
    Event<IDeferredInvocation&, int> UserCoinsChanging;
    // After: the new value and the one before.
    Event<int, int> UserStarsChanged;
    Event<int, int> UserLevelChanged;
    Event<int, int> UserCoinsChanged;
    // Carries the amount that was asked for, not the new total, and comes after SetUserStars has
    // returned.
    Event<int> UserStarsAddedFromAds;
    // This and the two below are raised with the new text, after it is saved, and not when the
    // same text is set again.
    Event<const std::string&> UserIdChanged;
    Event<const std::string&> UserABGroupChanged;
    Event<const std::string&> UserNameChanged;

    // Empty when no id has been saved, which differs from an empty text.
    virtual std::optional<std::string> UserId() const = 0;
    virtual void SetUserId(const std::string& id) = 0;
    virtual std::optional<std::string> UserName() const = 0;
    virtual void SetUserName(const std::string& name) = 0;
    virtual std::optional<std::string> UserAvatarGuid() const = 0;
    // Raises no event, unlike the id, the name and the group, so whoever shows the avatar must
    // read it again.
    virtual void SetUserAvatarGuid(const std::string& guid) = 0;
    virtual std::optional<std::string> UserABGroup() const = 0;
    virtual void SetUserABGroup(const std::string& group) = 0;
    virtual int UserLevel() const = 0;
    virtual void SetUserLevel(int level) = 0;
    // The saved total, with the stars whose animation is still to come. Use this one to decide
    // what the player can afford.
    virtual int UserStars() const = 0;
    // What counters show: without the stars that are still on their way.
    virtual int UserStarsVisible() const = 0;
    // Takes the new total, not a difference. After a veto the old total is saved again, so the
    // caller can't assume that the new one stands.
    virtual void SetUserStars(int stars) = 0;
    // Throws when the amount is zero or negative.
    virtual void AddUserStarsFromAds(int amount) = 0;
    virtual int UserCoins() const = 0;
    // What counters show: without the coins that are still on their way.
    virtual int UserCoinsVisible() const = 0;
    // Takes a difference, so a negative amount takes coins away. Listeners can delay what is
    // shown, but the saved total has changed by then.
    virtual void AddUserCoins(int amount) = 0;
    // Counts from the saved coins, not the visible ones. With 150 saved and 100 visible, setting
    // 200 adds 50.
    void SetUserCoins(int coins) { AddUserCoins(coins - UserCoins()); }
    // Only the first one is ever kept.
    virtual std::optional<DateTime> FirstSignUpDateTime() const = 0;
    // Does nothing once a moment is saved.
    virtual void SetFirstSignUpDateTime(std::optional<DateTime> moment) = 0;
    virtual const std::vector<std::string>& Segments() const = 0;
    virtual void SetSegments(std::vector<std::string> segments) = 0;
    // Upper and lower case are the same here.
    virtual bool HasSegment(std::string_view segment) const = 0;
    // Empty when none were ever saved, so that a first run can be told from a list that was saved.
    virtual std::optional<std::vector<std::string>> PreviousSegments() const = 0;
    virtual void SetPreviousSegments(const std::vector<std::string>& segments) = 0;
    virtual bool IsIntroPlayed() const = 0;
    virtual void SetIsIntroPlayed(bool played) = 0;
    virtual bool IsUserNameEntered() const = 0;
    virtual void SetIsUserNameEntered(bool entered) = 0;
    virtual int ConsequentiallyClosedTaskWindows() const = 0;
    virtual void SetConsequentiallyClosedTaskWindows(int count) = 0;
};

struct UserSegments
{
    static constexpr const char* NonPayer = "Non_Payer";
    static constexpr const char* DaysPlayed1 = "days_played_1";
    // Matches by prefix and, unlike HasSegment, by case: "days_played_7" passes, "Days_Played_7"
    // doesn't.
    static bool IsDaysPlayedSegment(std::string_view segment) { return segment.starts_with("days_played_"); }
};

// What a new player begins with.
struct UserModelDefaultValues
{
    static constexpr int Level = 1;
    static constexpr int Stars = 0;
    static constexpr int Coins = 1000;
    static std::vector<std::string> Segments() { return {UserSegments::NonPayer, UserSegments::DaysPlayed1}; }
};

// True once the start-up knows who plays.
struct UserInitialisationModel
{
    bool IsInitialised = false;
};

// Every value is read from the saved state each time, so that a restored one counts at once.
class UserModel : public IUserModel
{
public:
    // The names are saved under this key as one text, joined by commas.
    static constexpr const char* PreviousSegmentsKey = "PreviousSegments";

    explicit UserModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    std::optional<std::string> UserId() const override { return _preferences.TryGetString("UserId"); }
    void SetUserId(const std::string& id) override { SetText("UserId", id, UserIdChanged); }
    std::optional<std::string> UserName() const override { return _preferences.TryGetString("UserName"); }
    void SetUserName(const std::string& name) override { SetText("UserName", name, UserNameChanged); }
    std::optional<std::string> UserAvatarGuid() const override { return _preferences.TryGetString("UserAvatar"); }
    void SetUserAvatarGuid(const std::string& guid) override { _preferences.SetString("UserAvatar", guid); }
    std::optional<std::string> UserABGroup() const override { return _preferences.TryGetString("UserABGroup"); }
    void SetUserABGroup(const std::string& group) override { SetText("UserABGroup", group, UserABGroupChanged); }
    int UserLevel() const override { return _preferences.GetInt("UserLevel"); }
    void SetUserLevel(int level) override;
    int UserStars() const override { return _preferences.GetInt("UserStars"); }
    // Losing stars works the same way with a negative lock: from 10 to 6 the lock is -4, and 6 + 4
    // still shows 10.
    int UserStarsVisible() const override { return UserStars() - _lockedStars; }
    void SetUserStars(int stars) override;
    void AddUserStarsFromAds(int amount) override;
    int UserCoins() const override { return _preferences.GetInt("UserCoins"); }
    int UserCoinsVisible() const override { return UserCoins() - _lockedCoins; }
    void AddUserCoins(int amount) override;
    std::optional<DateTime> FirstSignUpDateTime() const override { return _preferences.TryGetDateTime("FirstSignUp"); }
    void SetFirstSignUpDateTime(std::optional<DateTime> moment) override;
    // A reference to the model's own list, so the next SetSegments changes what the caller sees.
    // Copy it to compare old with new.
    const std::vector<std::string>& Segments() const override { return _segments; }
    void SetSegments(std::vector<std::string> segments) override { _segments = std::move(segments); }
    bool HasSegment(std::string_view segment) const override;
    std::optional<std::vector<std::string>> PreviousSegments() const override;
    void SetPreviousSegments(const std::vector<std::string>& segments) override;
    bool IsIntroPlayed() const override { return _preferences.GetBoolean("IsIntroPlayed", false); }
    void SetIsIntroPlayed(bool played) override { _preferences.SetBoolean("IsIntroPlayed", played); }
    bool IsUserNameEntered() const override { return _preferences.GetBoolean("IsUserNameEntered", false); }
    void SetIsUserNameEntered(bool entered) override { _preferences.SetBoolean("IsUserNameEntered", entered); }
    int ConsequentiallyClosedTaskWindows() const override
    {
        return _preferences.GetInt("ConsequentiallyClosedTaskWindows");
    }
    void SetConsequentiallyClosedTaskWindows(int count) override
    {
        _preferences.SetInt("ConsequentiallyClosedTaskWindows", count);
    }

private:
    // Saves and tells a text if it differs from the saved one. The key also serves as the
    // description given to Tell.
    void SetText(const std::string& key, const std::string& text, const Event<const std::string&>& changed);

    IPlayerPrefsRepository& _preferences;
    // Not saved: the list is empty in a new model until SetSegments is called, and a restored save
    // doesn't change it.
    std::vector<std::string> _segments;
    // The sum of the star changes that are not shown yet. Several can be held at once, so each
    // adds its own amount and later takes off just that amount, in whatever order they finish. It
    // isn't saved, so a new model shows the full total.
    int _lockedStars = 0;
    // The same for coins. It must change together with the saved total, or the counters would jump
    // before the animation.
    int _lockedCoins = 0;
};
}
