#pragma once

#include "account/auth/i_auth_service.h"

namespace velmora
{
struct OfflineModePlayerPrefsKeys
{
    // With any value, the game runs without accounts from its next start on.
    static constexpr const char* EnableOfflineModePrefsKey = "EnableOfflineMode";
};

class OfflineModeUserInfo : public IAuthUserInfo
{
public:
    std::string UserId() const override { return Mock; }
    std::string DisplayName() const override { return Mock; }
    std::string Email() const override { return Mock; }
    std::optional<std::string> PhotoUrl() const override { return {}; }
    std::string ProviderId() const override { return Mock; }

private:
    static constexpr const char* Mock = "MockString";
};

// For developers who want to play without any account: there is somebody, and nothing is ever saved elsewhere.
class OfflineModeAuthService : public IAuthService
{
public:
    bool IsAuthenticatedWithProvider() const override { return false; }
    bool IsAuthenticated() const override { return false; }
    bool IsAnonymous() const override { return false; }
    const IAuthUserInfo* CurrentUser() const override { return &_user; }
    std::vector<AuthProviderType> Providers() const override { return {}; }
    Task<> WaitReadyAsync() override { return DoneTask(); }
    Task<> SignInAsGuestAsync(bool) override { return DoneTask(); }
    Task<> SignInWithProviderAsync() override { return DoneTask(); }
    Task<> SignOutAsync() override { return DoneTask(); }

private:
    OfflineModeUserInfo _user;
};
}
