#include "account/notifications/notifications_controller.h"
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "services/notification_center.h"

namespace velmora
{
namespace
{
// Brings into the project the reminders. Features register theirs as they begin, so they begin after them.
class NotificationsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (container.Has<services::NotificationCenter>())
            container.Bind<DesktopNotificationsController>().As<INotificationsController>().Order(-2).IfFree();
        else
            container.Bind<EditorNotificationsController>().As<INotificationsController>().IfFree();
    }
};
const RegisterNamed<IInstaller, NotificationsInstaller> NotificationsInstallerRegistered;
}
}
