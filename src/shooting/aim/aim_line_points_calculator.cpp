#include "shooting/aim/aim_line_points_calculator.h"

#include "engine/physics/casts.h"
#include "engine/physics/collider.h"
#include "grid/scene_names.h"

namespace velmora
{
namespace
{
constexpr float CastDistance = 2 * IBubbleGameSettings::CameraSize;
constexpr int Obstacles = Layers::Mask(Layers::Bounds, Layers::BubbleGame);
// An almost level aim would go from wall to wall for ever.
constexpr int MostReflections = 12;
}

void AimLinePointsCalculator::Calculate(Vec2 startPosition, Vec2 touchPosition, std::vector<Vec2>& resultsPoints)
{
    float radius = _settings.ShooterRadius() * _sizes.BubbleSize();
    Vec2 direction = (touchPosition - startPosition).Normalized();
    bool isLimited = _limiter.ReflectionsAmount != AimLimiterModel::Unlimited;
    int reflections = isLimited ? _limiter.ReflectionsAmount : MostReflections;
    resultsPoints.assign(1, startPosition);
    for (int i = 0; i <= reflections; i++)
    {
        auto hit = Casts::Circle(resultsPoints[i], radius, direction, CastDistance, Obstacles);
        if (!hit || Dot(direction, hit.centroid - resultsPoints[i]) <= 0)
            break;
        resultsPoints.push_back(hit.centroid);
        if (hit.collider->Object().Tag() == Tags::Bubble)
            break;
        direction = Reflected(direction, hit.normal);
    }
    if (resultsPoints.size() == 1)
        resultsPoints.push_back(startPosition + direction * CastDistance);
}
}
