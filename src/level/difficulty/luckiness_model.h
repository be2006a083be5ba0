#pragma once

#include "game.h"

#include <cstdint>
#include <map>

namespace velmora
{
// The choices that luck can bend.
enum class LuckinessFeatureType : std::int32_t
{
    RelocateNonFallingBubbles = 0,
    ShootToBubbles = 1,
    MergeClusters = 2,
    ShooterBubbles = 3
};

// How lucky the player is at the moment, from -1 to 1. It goes on from one level to the next.
class LuckinessModel
{
public:
    // The developer tools have set it: the game leaves it alone.
    bool IsOverwritten = false;

    float Luckiness() const { return _luckiness; }
    void SetLuckiness(float luckiness);

    float GetLuckinessMultiplier(LuckinessFeatureType type) const;
    void SetLuckinessMultiplier(LuckinessFeatureType type, float value) { _luckinessMultiplier[type] = value; }

private:
    float _luckiness = 0;
    std::map<LuckinessFeatureType, float> _luckinessMultiplier;
};
}
