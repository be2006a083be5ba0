/*
 * Keeps the e-mail popup open until it yields a credential. SignInAsync opens the window, listens
 * for its button and waits for it to close. A click starts TryAsync, which asks for a new account,
 * leaves the credential in a member and closes the window. SignInAsync then hands that credential
 * out, or ends as cancelled if the window closed without one.
 */
#include "account/auth/email_password_sign_in_provider.h"

#include "engine/base/log.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
std::string TellPlayer(const std::exception& error)
{
    using enum services::AccountError::Reason;
    auto* known = dynamic_cast<const services::AccountError*>(&error);
    if (known && known->reason == InvalidEmail)
        return "This is no e-mail address. Please look at it again.";
    if (known && known->reason == WeakPassword)
        return fmt::format("A password needs {} letters or more.", services::Accounts::ShortestPassword);
    return "We couldn't reach your account. Please try again.";
}
}

Task<services::Credential> EmailPasswordSignInProvider::SignInAsync()
{
    _credential.reset();
    _attempt = {}; // the one before may still wait, in a window that has gone
    co_await _popup.InstantiateAndOpenWindowAsync(nullptr, {}, _lifetimeToken);
    _popup.ContinueButtonClicked.Add(this, &EmailPasswordSignInProvider::OnContinueClick);
    // Takes the listener off on every way out, also when the wait below throws.
    Disposable listening([this] { _popup.ContinueButtonClicked.Remove(this); });
    co_await WaitWindowClosedAsync(_popup, _lifetimeToken);
    if (!_credential)
        throw OperationCancelled();
    // The exchange leaves the member empty, so the password doesn't wait there for the next
    // sign-in.
    co_return *std::exchange(_credential, {});
}

// The window stays until there is an account.
void EmailPasswordSignInProvider::OnContinueClick(IDeferredInvocation& closing)
{
    closing.Cancel();
    // Clicks during a running attempt are dropped, so one window never has two requests under way.
    if (_attempt && !_attempt.IsDone())
        return;
    _attempt = TryAsync();
    Forget(_attempt);
}

Task<> EmailPasswordSignInProvider::TryAsync()
{
    auto view = _popup.View();
    view->ShowNote("One moment…");
    try
    {
        auto credential = co_await TrySignUpUserAsync(view->UserEmail(), view->Password());
        // The player may have changed their mind meanwhile.
        if (!view || !view->IsWindowOpen())
            co_return;
        // Stored before the window closes, because SignInAsync goes on from the closing and looks
        // for it.
        _credential = std::move(credential);
        _popup.CloseWindow(true);
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        LogError("{}", error.what());
        if (view)
            view->ShowNote(TellPlayer(error));
    }
}

Task<services::Credential> EmailPasswordSignInProvider::TrySignUpUserAsync(std::string email, std::string password)
{
    try
    {
        co_await _accounts.CreateUserAsync(email, password);
    }
    catch (const services::AccountError& error)
    {
        // An address that is taken is no failure here: the credential goes out as it would for a
        // new account. Other reasons travel on to TryAsync, which shows them in the window.
        if (error.reason != services::AccountError::Reason::EmailAlreadyInUse)
            throw;
    }
    co_return services::Credential{
        .provider = services::Accounts::PasswordProvider, .email = email, .password = password};
}
}
