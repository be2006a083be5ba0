#pragma once

#include "engine/events/message_dispatcher.h"
#include "engine/scene/scene_object.h"
#include "game.h"

#include <functional>
#include <map>
#include <string>

namespace velmora
{
// Lets a scene object hear messages until it is destroyed, without anybody having to take the listener away.
class MessageDispatcherRegistrar : public Component
{
public:
    using Handler = std::function<void(const Message&)>;

    // One handler for each message and object.
    static void AddAutoDisposedListener(SceneObject& object, std::string messageType, Handler handler);
    void Register(std::string messageType, Handler handler);

protected:
    void OnDestroy() override { _register.clear(); }

private:
    std::map<std::string, Disposable> _register;
};
}
