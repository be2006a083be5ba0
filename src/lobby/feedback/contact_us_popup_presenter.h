/*
 * Declares what the contact window needs: the choice of the support address, the presenter that
 * acts on the chosen issue, and the window shown after a deletion request. The contact presenter
 * drives the other two, while the request itself is left to PersonalDataDeletion.
 */
#pragma once

#include "account/user_model.h"
#include "config/common/common_remote_config.h"
#include "config/targeting/config_availability.h"
#include "foundation/platform/mail_sender.h"
#include "lobby/feedback/contact_us_popup.h"
#include "lobby/feedback/personal_data_deletion.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Where mails to support go: the game's own address, from assets/settings/support.json, unless a setting names another.
class ContactUsConfig
{
public:
    // Also named in the warning about a malformed value.
    static constexpr const char* ContactUsEmailKey = "ContactUsEmail";

    explicit ContactUsConfig(const ICommonRemoteConfig& config)
        : _config(config)
    {
    }
    // Works the address out at each call and keeps no copy, so a changed setting counts from the
    // next call on. Empty when neither source has one.
    std::string ContactUsEmail() const;

private:
    const ICommonRemoteConfig& _config;
};

// Tells that the player's data will be deleted.
class DeletePersonalDataPopupPresenter : public BaseWindowPresenter<>
{
public:
    // Has no behaviour of its own beyond the choice of screen; the contact presenter opens it.
    explicit DeletePersonalDataPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::DeletePersonalDataPopup)
    {
    }
};

// Begins a mail to support, which tells them who writes and with which version.
class ContactUsPopupPresenter : public BaseWindowPresenter<ContactUsPopup>
{
public:
    ContactUsPopupPresenter(UIFrame& frame, const ContactUsConfig& config, const IUserModel& user,
                            const IAppVersionModel& appVersion, IMailSender& mailSender, PersonalDataDeletion& deletion,
                            DeletePersonalDataPopupPresenter& deletePersonalData)
        : BaseWindowPresenter(frame, ScreenIds::ContactUsPopup)
        , _config(config)
        , _user(user)
        , _appVersion(appVersion)
        , _mailSender(mailSender)
        , _deletion(deletion)
        , _deletePersonalData(deletePersonalData)
    {
    }

protected:
    void InitView() override;

private:
    // Handles every kind of issue; deletion is the one that ends without a mail.
    void OnIssueButtonClicked(ContactUsIssueType issue);
    // Reads the user id and version at the time of the click, not when the window opened.
    std::string WriteBody() const;

    const ContactUsConfig& _config;
    const IUserModel& _user;
    const IAppVersionModel& _appVersion;
    IMailSender& _mailSender;
    // Takes over the request, so sending it doesn't depend on this window staying open.
    PersonalDataDeletion& _deletion;
    DeletePersonalDataPopupPresenter& _deletePersonalData;
};
}
