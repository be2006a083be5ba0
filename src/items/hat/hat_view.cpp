/*
 * Registers the hat component, whose behaviour is all in its header.
 */
#include "items/hat/hat_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<HatView> HatViewRegistered;
}
}
