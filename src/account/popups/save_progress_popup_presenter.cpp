#include "account/popups/save_progress_popup_presenter.h"

#include "engine/text/numbers.h"
#include "foundation/time/date_time_provider.h"
#include "ui/presenter_waits.h"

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
    if (!number)
        throw std::runtime_error("A save in the cloud has a text in place of a number");
    return *number;
}

int ReadSavedCount(const Json& value)
{
    return value.IsNull() ? 0 : ReadSavedNumber<int>(value);
}
}

Task<SaveProgressChoice> SaveProgressPopupPresenter::PromptUserRestoreSaveAsync(Json remoteUserSnapshot,
                                                                                CancellationToken token)
{
    auto properties = std::make_shared<SaveProgressPopupProperties>();
    properties->LocalSaveProgressPopupOptionViewProperties = DescribeLocal();
    properties->RemoteSaveProgressPopupOptionViewProperties = DescribeRemote(remoteUserSnapshot);
    co_await InstantiateAndOpenWindowAsync(properties);
    co_await WaitWindowClosedAsync(*this, std::move(token));
    auto* selected = properties->SelectedSaveProgressPopupOptionViewProperties;
    if (!selected)
        co_return SaveProgressChoice::None;
    co_return selected == &properties->RemoteSaveProgressPopupOptionViewProperties ? SaveProgressChoice::Remote
                                                                                   : SaveProgressChoice::Local;
}

// It is being played at this moment.
SaveProgressPopupOptionViewProperties SaveProgressPopupPresenter::DescribeLocal() const
{
    return {.Option = SaveProgressPopupOptionViewProperties::Local,
            .LastPlayedTime = DateTimeProvider::Instance->Now(),
            .UserId = _user.UserId().value_or("0"),
            .UserLevel = _user.UserLevel(),
            .UserCoins = _user.UserCoins(),
            .UserStars = _user.UserStars()};
}

SaveProgressPopupOptionViewProperties SaveProgressPopupPresenter::DescribeRemote(const Json& snapshot)
{
    auto ticks = ReadSavedNumber<std::int64_t>(snapshot["updated_at"]);
    if (!DateTime::IsInRange(ticks))
        throw std::runtime_error("A save in the cloud is from no time at all");
    auto& id = snapshot["UserId"];
    return {.Option = SaveProgressPopupOptionViewProperties::Remote,
            .LastPlayedTime = DateTime::FromTicks(ticks),
            .UserId = id.IsNull()     ? "0"
                      : id.IsString() ? id.As<std::string>()
                                      : id.Write(),
            .UserLevel = ReadSavedCount(snapshot["UserLevel"]),
            .UserCoins = ReadSavedCount(snapshot["UserCoins"]),
            .UserStars = ReadSavedCount(snapshot["UserStars"])};
}

void SaveProgressPopupPresenter::InitView()
{
    Listen(View()->Selected, &SaveProgressPopupPresenter::OnSelected);
}

void SaveProgressPopupPresenter::OnSelected(const SaveProgressPopupOptionViewProperties& option)
{
    auto choose = [this, &option, properties = Properties()]
    {
        properties->SelectedSaveProgressPopupOptionViewProperties = &option;
        Tell("A save is chosen", Selected, option);
        CloseWindow(true);
    };
    _selecting.emplace(std::move(choose), true);
    Tell("A save is being chosen", Selecting, *_selecting);
    _selecting->Dispose();
}
}
