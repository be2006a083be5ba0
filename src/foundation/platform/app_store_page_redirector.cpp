#include "foundation/platform/app_store_page_redirector.h"

#include "engine/base/log.h"
#include "engine/outside/open_url.h"

namespace velmora
{
void AppStorePageRedirector::RedirectToAppPageOnStore()
{
    auto links = FindSettings<AppStoreLinksConfig>("store_links");
    if (!links || links->LinuxStoreURL.empty())
    {
        LogWarning("Can't show store page. Platform (Linux) is not supported");
        return;
    }
    LogInfo("Redirecting to application store page");
    OpenUrl(links->LinuxStoreURL);
}
}
