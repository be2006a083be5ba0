#include "foundation/input/game_input.h"

namespace velmora
{
std::shared_ptr<IGameInput> GameInput::Instance = std::make_shared<GameInput>();
}
