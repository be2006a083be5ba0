#include "services/accounts.h"

#include "engine/base/log.h"
#include "engine/outside/files.h"
#include "engine/outside/ids.h"
#include "engine/outside/secrets.h"
#include "engine/tasks/worker.h"
#include "engine/text/text.h"

#include <algorithm>

namespace services
{
using namespace engine;
using enum AccountError::Reason;

namespace
{
Json ReadJsonFile(const std::filesystem::path& file)
{
    return std::filesystem::exists(file) ? Json::Parse(ReadText(file), file.string()) : Json::Object();
}

// The same address however it was typed.
std::string Normalize(std::string_view email)
{
    return ToLower(Trim(email));
}

std::optional<Account> FindAccount(const Json& accounts, std::string_view provider, std::string_view email)
{
    for (auto& [id, account] : accounts.Members())
        if (account.Get("provider", "") == provider && account.Get("email", "") == email)
            return Account{id, {std::string(provider)}, std::string(email)};
    return {};
}
}

Accounts::Accounts(const CloudFolder& cloud, All<IdentityProvider> identityProviders,
                   std::filesystem::path signedInFile)
    : _file(cloud.path / "accounts.json")
    , _signedInFile(std::move(signedInFile))
    , _identityProviders(std::move(identityProviders))
{
    try
    {
        auto known = ReadJsonFile(_signedInFile);
        if (known.Size() > 0)
            _current = Account{known.Get<std::string>("id"), known.Get("providers", std::vector<std::string>()),
                               known.Get("email", "")};
    }
    catch (const std::exception& error)
    {
        LogError("Who is signed in can't be read: {}", error.what());
    }
}

// Another game may have written it since.
Json Accounts::ReadAll() const
{
    return ReadJsonFile(_file);
}

void Accounts::SetCurrent(std::optional<Account> account)
{
    if (account == _current)
        return;
    auto known = Json::Object();
    if (account)
        known = Json::Object({{"id", account->id}, {"providers", account->providers}, {"email", account->email}});
    WriteFile(_signedInFile, known.Write(4));
    _current = std::move(account);
    StateChanged();
}

Task<> Accounts::SignInAsGuestAsync()
{
    co_await switches.CheckAsync();
    if (!_current || !_current->providers.empty())
        SetCurrent(Account{.id = Guid::Random().ToText()});
}

Task<> Accounts::SignInAsync(Credential credential)
{
    co_await switches.CheckAsync();
    SetCurrent(co_await FindAsync(std::move(credential)));
}

Task<Account> Accounts::FindAsync(Credential credential)
{
    if (credential.provider == PasswordProvider)
        co_return co_await FindByPasswordAsync(std::move(credential));
    co_return FindByToken(credential);
}

Task<Account> Accounts::FindByPasswordAsync(Credential credential)
{
    auto accounts = ReadAll();
    auto account = FindAccount(accounts, PasswordProvider, Normalize(credential.email));
    auto digest = account ? accounts[account->id].Get("password", "") : "";
    bool isRight = co_await RunOnWorker([digest, password = std::move(credential.password)]
                                        { return IsPassword(password, digest); });
    if (!isRight)
        throw AccountError(WrongCredential, "The address or the password is wrong");
    co_return *account;
}

// Whoever comes for the first time gets an account.
Account Accounts::FindByToken(const Credential& credential)
{
    auto provider = std::ranges::find(_identityProviders, credential.provider, &IdentityProvider::Id);
    auto email = provider == _identityProviders.end() ? std::nullopt
                                                      : (*provider)->Redeem(credential.idToken, credential.rawNonce);
    if (!email)
        throw AccountError(WrongCredential, "Nobody vouches for this token");
    auto accounts = ReadAll();
    if (auto account = FindAccount(accounts, credential.provider, Normalize(*email)))
        return *account;
    Account account{Guid::Random().ToText(), {credential.provider}, Normalize(*email)};
    accounts.Set(account.id, Json::Object({{"provider", credential.provider}, {"email", account.email}}));
    WriteFile(_file, accounts.Write(4));
    return account;
}

Task<> Accounts::CreateUserAsync(std::string email, std::string password)
{
    co_await switches.CheckAsync();
    email = Normalize(email);
    if (!IsEmailAddress(email))
        throw AccountError(InvalidEmail, "This is no e-mail address");
    if (FindAccount(ReadAll(), PasswordProvider, email))
        throw AccountError(EmailAlreadyInUse, "There is an account with this address");
    if (password.size() < ShortestPassword)
        throw AccountError(WeakPassword, "The password is too short");
    auto digest = co_await RunOnWorker([password = std::move(password)] { return DigestPassword(password); });
    // Another game may have been as fast.
    auto accounts = ReadAll();
    if (FindAccount(accounts, PasswordProvider, email))
        throw AccountError(EmailAlreadyInUse, "There is an account with this address");
    accounts.Set(Guid::Random().ToText(),
                 Json::Object({{"provider", PasswordProvider}, {"email", email}, {"password", digest}}));
    WriteFile(_file, accounts.Write(4));
}
}
