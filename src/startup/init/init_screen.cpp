#include "engine/scene/component_type.h"
#include "engine/screens/ui_frame.h"
#include "startup/init/app_init_command.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
// The first scene: it shows the title, and starts the game.
class InitScreen : public Component
{
public:
    void Construct(UIFrame& frame, AppInitCommand& command)
    {
        _frame = frame;
        _command = &command;
    }

protected:
    void Start() override
    {
        _frame->OpenWindow(ScreenIds::InitWindow);
        Forget(StartGameAsync());
    }

private:
    Task<> StartGameAsync()
    {
        co_await NextFrame(Token());
        Forget(_command->ExecuteAsync());
    }

    Ref<UIFrame> _frame;
    AppInitCommand* _command = nullptr;
};
const RegisterComponent<InitScreen> InitScreenRegistered;
}
}
