#pragma once

#include "game.h"

#include <string>
#include <string_view>

namespace velmora
{
// Begins a mail in the player's mail program; they send it.
class IMailSender
{
public:
    virtual ~IMailSender() = default;
    virtual void SendEmail(const std::string& email, const std::string& subject, const std::string& body) = 0;
};

class MailSender : public IMailSender
{
public:
    void SendEmail(const std::string& email, const std::string& subject, const std::string& body) override;
};
}
