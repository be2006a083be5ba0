/*
 * Moves its object to each place in turn, squashes it there and rests, over and over. Start
 * launches this as one coroutine that nobody waits for.
 */
#include "engine/tweens/sequence.h"
#include "engine/tweens/tweens.h"

#include "engine/scene/component_type.h"

namespace engine
{
namespace
{
// Hops from place to place for as long as it lives: one wait a line.
class Hopper : public Component
{
public:
    static void Describe(Fields<Hopper>& fields) { fields("places", &Hopper::_places); }

protected:
    void Start() override { Forget(HopAsync(Token())); }

private:
    Task<> HopAsync(CancellationToken token)
    {
        while (true)
            for (Vec2 place : _places)
            {
                // One place takes 0.5 + 0.4 + 0.2 = 1.1 seconds. Each wait gets the token, as the
                // loop has no end of its own.
                co_await Move(Object(), place, 0.5f, Space::Local).Ease(Ease::InOutQuad).AsTask(token);
                co_await PunchScale(Object(), {0.25f, -0.25f}, 0.4f, 3).AsTask(token);
                co_await Delay(0.2, token);
            }
    }

    std::vector<Vec2> _places;
};
const RegisterComponent<Hopper> Registered;
}
}
