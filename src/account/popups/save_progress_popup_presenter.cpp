/*
 * Prompts for one of two saves and returns the choice. The local entry comes from the user model
 * and preferences, the remote one from the cloud record, which is read in full before the window
 * opens, so a bad record throws without showing anything. A pick goes through a deferred call that
 * listeners may hold or veto; when it runs, it stores the address of the picked entry in the
 * properties and closes the window, and the waiting prompt turns that address into the result.
 */
#include "account/popups/save_progress_popup_presenter.h"

#include "engine/text/numbers.h"
#include "foundation/time/date_time_provider.h"
#include "ui/presenter_waits.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
// Numbers may be kept as texts.
template <class T>
T ReadSavedNumber(const Json& value)
{
    if (!value.IsString())
        return value.As<T>();
    auto number = ParseNumber<T>(value.As<std::string>());
    // A text that doesn't parse throws rather than counting as zero, which would show the player a
    // false save.
    if (!number)
        throw std::runtime_error("A save in the cloud has a text in place of a number");
    return *number;
}

int ReadSavedCount(const Json& value)
{
    // A count that the record lacks is zero, but one that is there and unreadable still throws.
    return value.IsNull() ? 0 : ReadSavedNumber<int>(value);
}

DateTime ReadSavedMoment(const Json& value)
{
    auto ticks = ReadSavedNumber<std::int64_t>(value);
    // Checked before FromTicks, since the ticks come from saved data and can be any 64-bit number.
    if (!DateTime::IsInRange(ticks))
        throw std::runtime_error("A save is from no time at all");
    return DateTime::FromTicks(ticks);
}

std::string Count(int amount, const char* one, const char* many)
{
    // An amount of 1 gives "1 coin", while 0 and 2 give "0 coins" and "2 coins".
    return fmt::format("{} {}", WithThousands(amount), amount == 1 ? one : many);
}
}

Task<SaveProgressChoice> SaveProgressPopupPresenter::PromptUserRestoreSaveAsync(Json remoteUserSnapshot,
                                                                                CancellationToken token)
{
    auto properties = std::make_shared<SaveProgressPopupProperties>();
    properties->LocalSaveProgressPopupOptionViewProperties = DescribeLocal();
    properties->RemoteSaveProgressPopupOptionViewProperties = DescribeRemote(remoteUserSnapshot);
    co_await InstantiateAndOpenWindowAsync(properties, {}, token);
    // Takes the window along when the wait ends by cancellation or an error. After a normal close
    // the window is no longer open, and this does nothing.
    Disposable close(
        [this]
        {
            if (IsWindowOpen())
                CloseWindow(true);
        });
    co_await WaitWindowClosedAsync(*this, std::move(token));
    auto* selected = properties->SelectedSaveProgressPopupOptionViewProperties;
    if (!selected)
        co_return SaveProgressChoice::None;
    // Compares addresses, not contents: two saves with the same figures must still be told apart.
    co_return selected == &properties->RemoteSaveProgressPopupOptionViewProperties ? SaveProgressChoice::Remote
                                                                                   : SaveProgressChoice::Local;
}

SaveProgressPopupOptionViewProperties SaveProgressPopupPresenter::DescribeLocal() const
{
    auto lastPlayed = _preferences.TryGetString(UserService::LastPlayedKey);
    return {.Option = SaveProgressPopupOptionViewProperties::Local,
            .LastPlayedTime = lastPlayed ? ReadSavedMoment(*lastPlayed) : DateTimeProvider::Instance->Now(),
            .UserId = _user.UserId().value_or("0"),
            .UserLevel = _user.UserLevel(),
            .UserCoins = _user.UserCoins(),
            .UserStars = _user.UserStars()};
}

SaveProgressPopupOptionViewProperties SaveProgressPopupPresenter::DescribeRemote(const Json& snapshot)
{
    // Read even when the last played time is there, so an unreadable update time fails the prompt
    // either way.
    auto updatedAt = ReadSavedMoment(snapshot[UserService::UpdatedAtKey]);
    auto& lastPlayed = UserService::FindLastPlayed(snapshot);
    auto& id = snapshot["UserId"];
    return {.Option = SaveProgressPopupOptionViewProperties::Remote,
            .LastPlayedTime = lastPlayed.IsNull() ? updatedAt : ReadSavedMoment(lastPlayed),
            .UserId = id.IsNull()     ? "0"
                      : id.IsString() ? id.As<std::string>()
                                      : id.Write(),
            .UserLevel = ReadSavedCount(snapshot["UserLevel"]),
            .UserCoins = ReadSavedCount(snapshot["UserCoins"]),
            .UserStars = ReadSavedCount(snapshot["UserStars"])};
}

std::string SaveProgressPopupPresenter::DescribeLoss() const
{
    auto properties = Properties();
    if (!properties)
        return "The save that you didn't choose will be gone for good.";
    auto& local = properties->LocalSaveProgressPopupOptionViewProperties;
    // Anything but the local entry counts as a remote pick, so before a pick the local save is
    // described as the lost one.
    bool isLocalPicked = _picked == &local;
    auto& lost = isLocalPicked ? properties->RemoteSaveProgressPopupOptionViewProperties : local;
    return fmt::format("Level {} with {} and {}, {}, will be gone for good.", lost.UserLevel,
                       Count(lost.UserCoins, "coin", "coins"), Count(lost.UserStars, "star", "stars"),
                       isLocalPicked ? "as saved in your account" : "as saved on this device");
}

void SaveProgressPopupPresenter::InitView()
{
    Listen(View()->Selected, &SaveProgressPopupPresenter::OnSelected);
}

void SaveProgressPopupPresenter::OnSelected(const SaveProgressPopupOptionViewProperties& option)
{
    auto choose = [this, &option, properties = Properties()]
    {
        // Stored before the window closes, because the prompt reads it as soon as the wait is
        // over.
        properties->SelectedSaveProgressPopupOptionViewProperties = &option;
        Tell("A save is chosen", Selected, option);
        CloseWindow(true);
    };
    // Set before Selecting is raised, so that its listeners can already call DescribeLoss for this
    // pick.
    _picked = &option;
    // A member rather than a local, as a listener may hold it after this method has returned.
    _selecting.emplace(std::move(choose), true);
    Tell("A save is being chosen", Selecting, *_selecting);
    // Gives up this method's own hold. With no other hold and no veto, the choice goes through
    // here.
    _selecting->Dispose();
}
}
