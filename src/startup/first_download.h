#pragma once

#include "account/user_model.h"
#include "config/remote/remote_configs_downloader.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Brings the configuration up to date when the program starts. Nobody signs in yet, so the player is known at once.
class FirstDownload : public IInitializable
{
public:
    FirstDownload(IRemoteConfigsDownloader& downloader, UserInitialisationModel& userInitialisation,
                  CancellationToken lifetimeToken)
        : _downloader(downloader)
        , _userInitialisation(userInitialisation)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override
    {
        _userInitialisation.IsInitialised = true;
        Forget(_downloader.DownloadConfigsAsync(_lifetimeToken));
    }

private:
    IRemoteConfigsDownloader& _downloader;
    UserInitialisationModel& _userInitialisation;
    CancellationToken _lifetimeToken;
};
}
