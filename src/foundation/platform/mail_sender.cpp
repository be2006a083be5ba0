#include "foundation/platform/mail_sender.h"

#include "engine/outside/open_url.h"
#include "engine/text/text.h"

namespace velmora
{
void MailSender::SendEmail(const std::string& email, const std::string& subject, const std::string& body)
{
    // An address holds one "@" that means itself.
    OpenUrl("mailto:" + ReplaceAll(EscapeUrl(email), "%40", "@") + "?subject=" + EscapeUrl(subject) +
            "&body=" + EscapeUrl(body));
}
}
