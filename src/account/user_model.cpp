/*
 * Writes changes of the player's values to the preferences and tells the listeners. A value that
 * stays the same raises no event for texts, level and stars. Stars and coins are saved first and
 * locked by the same amount, so that counters stand still until a deferred call unlocks them.
 */
#include "account/user_model.h"

#include "engine/text/text.h"
#include "foundation/values/balance.h"

#include <algorithm>
#include <stdexcept>

namespace velmora
{
void UserModel::SetText(const std::string& key, const std::string& text, const Event<const std::string&>& changed)
{
    // A key that was never saved differs even from an empty text, so the first empty one is saved
    // and told.
    if (_preferences.TryGetString(key) == text)
        return;
    _preferences.SetString(key, text);
    Tell(key, changed, text);
}

void UserModel::SetUserLevel(int level)
{
    int previous = UserLevel();
    if (level == previous)
        return;
    _preferences.SetInt("UserLevel", level);
    Tell("The player's level changes", UserLevelChanged, level, previous);
}

// The stars are the player's at once; only what is shown waits.
void UserModel::SetUserStars(int stars)
{
    int before = UserStars();
    if (stars == before)
        return;
    int added = stars - before;
    // From 10 stars to 13, this locks 3 and the total becomes 13, so 10 stay visible. The deferred
    // call unlocks the 3 and tells 13 and 10.
    _lockedStars += added;
    _preferences.SetInt("UserStars", stars);
    DeferredInvocation commit(
        [this, added]
        {
            int shownBefore = UserStarsVisible();
            _lockedStars -= added;
            Tell("The player's stars change", UserStarsChanged, UserStarsVisible(), shownBefore);
        },
        true);
    Disposable release([&] { commit.Dispose(); });
    Tell("The player's stars change", UserStarsChanging, commit, stars);
    if (!commit.IsCancelled())
        return;
    // A veto takes back both the lock and the saved total, so the visible stars never moved.
    _lockedStars -= added;
    _preferences.SetInt("UserStars", before);
}

void UserModel::AddUserStarsFromAds(int amount)
{
    if (amount <= 0)
        throw std::invalid_argument("Stars from ads must be positive, value=\"" + std::to_string(amount) + "\"");
    // Added in 64 bits, so that the sum can't overflow before AsBalance gets it.
    SetUserStars(AsBalance(std::int64_t{UserStars()} + amount));
    Tell("The player gets stars from ads", UserStarsAddedFromAds, amount);
}

// The coins are the player's at once; only what is shown waits.
void UserModel::AddUserCoins(int amount)
{
    int before = UserCoins();
    int after = AsBalance(std::int64_t{before} + amount);
    // What AsBalance returns may differ from the plain sum, so the lock and the events use the
    // change that really took place.
    amount = after - before;
    _lockedCoins += amount;
    _preferences.SetInt("UserCoins", after);
    Invoke([&](IDeferredInvocation& commit) { Tell("The player's coins change", UserCoinsChanging, commit, amount); },
           [this, amount]
           {
               // Told before the unlock, so that the visible coins are still the old ones: 100
               // plus 50 tells 150 and 100. A listener that asks for UserCoinsVisible here still
               // gets 100.
               Tell("The player's coins change", UserCoinsChanged, UserCoins(), UserCoinsVisible());
               _lockedCoins -= amount;
           });
}

void UserModel::SetFirstSignUpDateTime(std::optional<DateTime> moment)
{
    if (!FirstSignUpDateTime())
        _preferences.SetDateTime("FirstSignUp", moment);
}

bool UserModel::HasSegment(std::string_view segment) const
{
    return std::ranges::any_of(_segments, [&](auto& own) { return EqualIgnoringCase(own, segment); });
}

std::optional<std::vector<std::string>> UserModel::PreviousSegments() const
{
    auto text = _preferences.TryGetString(PreviousSegmentsKey);
    if (!text)
        return {};
    auto names = Split(*text, ',');
    return std::vector<std::string>(names.begin(), names.end());
}

void UserModel::SetPreviousSegments(const std::vector<std::string>& segments)
{
    std::string text;
    // The comma separates the names for PreviousSegments, so a name with a comma in it would come
    // back as two.
    for (std::size_t i = 0; i < segments.size(); i++)
        text += (i ? "," : "") + segments[i];
    _preferences.SetString(PreviousSegmentsKey, text);
}
}
