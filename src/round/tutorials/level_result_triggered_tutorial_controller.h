#pragma once

#include "engine/container/container.h"
#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "game.h"

namespace velmora
{
// Has something to say after a shot that left the level open.
class ILevelResultTutorialStepHandler
{
public:
    virtual ~ILevelResultTutorialStepHandler() = default;
    // True: it says it now, and nobody else does.
    virtual bool TryHandle() = 0;
};

// Asks them all after each such shot, in the order of their binding.
class LevelResultTriggeredTutorialController : public IInitializable
{
public:
    explicit LevelResultTriggeredTutorialController(All<ILevelResultTutorialStepHandler> handlers)
        : _levelResultTutorialStepHandlers(std::move(handlers))
    {
    }
    void Initialize() override;

private:
    void OnLevelResult(const Message& message);

    All<ILevelResultTutorialStepHandler> _levelResultTutorialStepHandlers;
};
}
