#pragma once

#include "account/user_model.h"
#include "services/ads/ad_network.h"

#include <cstdlib>

namespace velmora
{
// The account's key is nobody else's business: it comes from the machine that runs the game, never from its files.
struct MaxSdkConfig
{
    static std::string SdkKey()
    {
        const char* key = std::getenv("VELMORA_ADS_SDK_KEY");
        return key ? key : "";
    }
};

// Starts the network in the first scene with ads.
class MaxSdkInitializer : public IInitializable
{
public:
    MaxSdkInitializer(services::AdNetwork& sdk, const IUserModel& user)
        : _sdk(sdk)
        , _user(user)
    {
    }
    void Initialize() override
    {
        if (!_sdk.IsInitialized())
            _sdk.Initialize(MaxSdkConfig::SdkKey(), _user.UserId().value_or(""));
    }

private:
    services::AdNetwork& _sdk;
    const IUserModel& _user;
};
}
