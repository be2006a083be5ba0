#include "engine/physics/body.h"

namespace engine
{
namespace
{
// Sets a body flying as soon as it is there.
class Kick : public Component
{
public:
    static void Describe(Fields<Kick>& fields) { fields("velocity", &Kick::_velocity); }

protected:
    void Start() override { Object().Require<Body>().Push(_velocity); }

private:
    Vec2 _velocity;
};
const RegisterComponent<Kick> Registered;
}
}
