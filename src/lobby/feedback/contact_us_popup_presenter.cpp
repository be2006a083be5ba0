/*
 * Lets the player turn to support from the contact window. A click either begins a mail, with the
 * issue as subject and a prepared body, or, for personal data, files a deletion request and opens
 * the window that confirms it. The address is looked up anew each time, from the remote setting
 * first and the game's own settings after it.
 */
#include "lobby/feedback/contact_us_popup_presenter.h"

#include "engine/base/log.h"
#include "engine/scene/settings.h"

#include <cctype>

namespace velmora
{
namespace
{
constexpr auto ProductName = "Velmora";
constexpr auto DescribeProblemLine = "\n\nPlease describe the issue you are facing and attach a screenshot if you can:";
constexpr auto SeparationLine = "\n\n\n\n\n----------------------";
constexpr auto DoNotEraseLine = "\nPlease do not erase this:";

struct SupportConfig
{
    std::string Email;
    static void Describe(Fields<SupportConfig>& fields) { fields("email", &SupportConfig::Email); }
};

// "ReportABug" -> "Report A Bug"
std::string ToWords(std::string_view name)
{
    std::string words;
    // Unsigned, because std::isupper is undefined for negative values other than EOF.
    for (unsigned char letter : name)
    {
        // The first letter gets no space before it. Every later capital does, so "ID" would become
        // "I D".
        if (std::isupper(letter) && !words.empty())
            words += ' ';
        words += static_cast<char>(letter);
    }
    return words;
}
}

std::string ContactUsConfig::ContactUsEmail() const
{
    auto email = _config.GetValue<std::string>(ContactUsEmailKey, "");
    // An address from the setting wins. An empty setting falls through silently, a malformed one
    // with a warning; without support settings either, the result is empty.
    if (IsEmailAddress(email))
        return email;
    if (!email.empty())
        LogWarning("The setting {} is no address of one person: \"{}\"", ContactUsEmailKey, email);
    auto support = FindSettings<SupportConfig>("support");
    return support ? support->Email : "";
}

void ContactUsPopupPresenter::InitView()
{
    View()->ShowAddress(_config.ContactUsEmail());
    Listen(View()->IssueButtonClicked, &ContactUsPopupPresenter::OnIssueButtonClicked);
}

void ContactUsPopupPresenter::OnIssueButtonClicked(ContactUsIssueType issue)
{
    if (issue == ContactUsIssueType::DeletePersonalData)
    {
        // The request is made at every click, even while the window is up; only the opening is
        // held back then.
        _deletion.Request();
        if (!_deletePersonalData.IsWindowOpenOrOpening())
            Forget(_deletePersonalData.TryInstantiateAndOpenWindowAsync());
        return;
    }
    auto body = WriteBody();
    LogInfo("{}", body);
    _mailSender.SendEmail(_config.ContactUsEmail(), ToWords(EnumName(issue)), body);
}

std::string ContactUsPopupPresenter::WriteBody() const
{
    return fmt::format("Thank you so much for helping us make {} better!", ProductName) + DescribeProblemLine +
           SeparationLine + DoNotEraseLine + "\nUserId: " + _user.UserId().value_or("") +
           fmt::format("\nApplication Version: {}", _appVersion.AppVersion().ToString());
}
}
