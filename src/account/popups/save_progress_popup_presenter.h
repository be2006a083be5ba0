#pragma once

#include "account/cloud_save/user_service.h"
#include "account/popups/save_progress_popup.h"
#include "account/user_model.h"
#include "engine/data/json.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
enum class SaveProgressChoice
{
    None, // the player closed the window
    Local,
    Remote
};

// Lets the player choose between the progress on this machine and the one that their account has.
class SaveProgressPopupPresenter : public BaseWindowPresenter<SaveProgressPopup, SaveProgressPopupProperties>
{
public:
    SaveProgressPopupPresenter(UIFrame& frame, const IUserModel& user, const IPlayerPrefsRepository& preferences)
        : BaseWindowPresenter(frame, ScreenIds::SaveProgressPopup)
        , _user(user)
        , _preferences(preferences)
    {
    }

    // The player picks one. Who holds or vetoes it keeps the window open; the reference lives until the next pick.
    Event<IDeferredInvocation&> Selecting;
    Event<const SaveProgressPopupOptionViewProperties&> Selected;

    // Takes the account's record as it is in the cloud. One that isn't readable is an error. Who doesn't ask any more
    // takes the window along.
    Task<SaveProgressChoice> PromptUserRestoreSaveAsync(Json remoteUserSnapshot, CancellationToken token);

    // In the player's words: the save that they don't pick.
    std::string DescribeLoss() const;

protected:
    void InitView() override;

private:
    SaveProgressPopupOptionViewProperties DescribeLocal() const;
    static SaveProgressPopupOptionViewProperties DescribeRemote(const Json& snapshot);
    void OnSelected(const SaveProgressPopupOptionViewProperties& option);

    const IUserModel& _user;
    const IPlayerPrefsRepository& _preferences;
    const SaveProgressPopupOptionViewProperties* _picked = nullptr;
    std::optional<DeferredInvocation> _selecting;
};
}
