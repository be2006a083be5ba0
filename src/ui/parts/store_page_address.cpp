#include "engine/widgets/label.h"
#include "foundation/platform/app_store_page_redirector.h"

namespace velmora
{
namespace
{
// Writes out where the game can be had, for players whose desktop shows no pages of the web.
//
//     {"template": "NoteText", "StorePageAddress": {}}
class StorePageAddress : public Component
{
protected:
    void Awake() override
    {
        auto links = FindSettings<AppStoreLinksConfig>("store_links");
        Object().Require<Label>().SetText(links ? links->LinuxStoreURL : "");
    }
};
const RegisterComponent<StorePageAddress> StorePageAddressRegistered;
}
}
