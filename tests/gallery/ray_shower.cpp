/*
 * Each frame casts a ray from its object, follows it through its bounces and hands the corner
 * points to a line renderer.
 */
#include "engine/physics/casts.h"
#include "engine/scene/layer_mask.h"
#include "engine/tasks/time.h"
#include "engine/visuals/line_renderer.h"

namespace engine
{
namespace
{
// Sweeps a ray to and fro and shows how it bounces off what it meets, like the aim's line.
class RayShower : public Component
{
public:
    static void Describe(Fields<RayShower>& fields)
    {
        fields("layers", &RayShower::_layers)("line", &RayShower::_line);
    }

protected:
    void Update() override
    {
        Vec2 at = Object().Position();
        // Swings between -60 and 60 degrees around straight up, once to and fro in about 6.3
        // seconds.
        Vec2 direction = Rotated({0, 1}, 60 * static_cast<float>(std::sin(Time::Now)));
        std::vector points{at};
        for (int bounces = 0; bounces < 3; bounces++)
        {
            auto hit = Casts::Ray(at, direction, Farthest, _layers.bits);
            // The next ray starts from here. Without a hit the line is two points, 4 units apart;
            // three hits make four points.
            points.push_back(at = hit ? hit.centroid : at + direction * Farthest);
            if (!hit)
                break;
            direction = Reflected(direction, hit.normal);
        }
        _line->SetPositions(points);
    }

private:
    static constexpr float Farthest = 4;
    LayerMask _layers;
    Ref<LineRenderer> _line;
};
const RegisterComponent<RayShower> Registered;
}
}
