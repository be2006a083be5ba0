#pragma once

#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// Where the system wants to be asked before a game may tell others who plays it, this asks.
class IAppTrackingTransparencyPermissionRequester
{
public:
    virtual ~IAppTrackingTransparencyPermissionRequester() = default;
    virtual bool IsAuthorizationTrackingStatusDetermined() const = 0;
    virtual Task<> RequestPermissionsAsync() = 0;
};

// Desktops don't.
class DefaultAppTrackingTransparencyPermissionRequester : public IAppTrackingTransparencyPermissionRequester
{
public:
    bool IsAuthorizationTrackingStatusDetermined() const override { return true; }
    Task<> RequestPermissionsAsync() override { return DoneTask(); }
};
}
