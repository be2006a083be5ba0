#pragma once

#include "engine/scene/settings.h"
#include "game.h"

#include <memory>
#include <string>

namespace velmora
{
// Shows the player where to get a newer version of the game.
class IAppStorePageRedirector
{
public:
    virtual ~IAppStorePageRedirector() = default;
    virtual void RedirectToAppPageOnStore() = 0;
};

// Where the game can be had, from assets/settings/store_links.json. Empty where there is no such page.
struct AppStoreLinksConfig
{
    std::string LinuxStoreURL;
    static void Describe(Fields<AppStoreLinksConfig>& fields) { fields("linux", &AppStoreLinksConfig::LinuxStoreURL); }
};

class AppStorePageRedirector : public IAppStorePageRedirector
{
public:
    void RedirectToAppPageOnStore() override;
};
}
