/*
 * Turns a part of the time into a part of the change. Eased settles both ends, Linear and Flash
 * itself and splits the other eases into a family and a direction. In has only the "In" shape of
 * each family; "Out" mirrors it, and "InOut" joins two halves of it.
 */
#include "engine/animation/ease.h"

#include <array>
#include <cmath>
#include <numbers>

namespace engine
{
namespace
{
constexpr float Pi = std::numbers::pi_v<float>;

// Each family of eases, by its "In".
enum class Family
{
    // The order must match the groups of three in Ease, since Eased casts a quotient to this type.
    Sine,
    Quad,
    Cubic,
    Quart,
    Quint,
    Expo,
    Circ,
    Elastic,
    Back,
    Bounce,
    Flash
};

float FallAndBounce(float part)
{
    constexpr float Strength = 7.5625f, Step = 2.75f;
    // At 0.5 the second arc applies: 7.5625 * 0.002066 + 0.75 is about 0.7656.
    for (auto [end, middle, height] : {std::array{1.0f, 0.0f, 0.0f}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}})
        if (part < end / Step)
            return Strength * (part - middle / Step) * (part - middle / Step) + height;
    float rest = part - 2.625f / Step;
    return Strength * rest * rest + 0.984375f;
}

float ThereAndBack(float part)
{
    // Each third is one way: 0.4 gives a swing of 1.2, which is on the way back, so 0.8.
    float swing = part * 3, within = swing - std::floor(swing);
    return static_cast<int>(swing) % 2 ? 1 - within : within;
}

// As one half of an "InOut", Elastic and Back swing wider.
float In(Family family, float part, bool isHalf)
{
    switch (family)
    {
    case Family::Sine:
        return 1 - std::cos(part * Pi / 2);
    case Family::Quad:
        return part * part;
    case Family::Cubic:
        return part * part * part;
    case Family::Quart:
        return part * part * part * part;
    case Family::Quint:
        return part * part * part * part * part;
    case Family::Expo:
        return std::exp2(10 * (part - 1));
    case Family::Circ:
        return 1 - std::sqrt(1 - part * part);
    case Family::Elastic:
    {
        float period = isHalf ? 0.45f : 0.3f;
        return -std::exp2(10 * (part - 1)) * std::sin((part - 1 - period / 4) * 2 * Pi / period);
    }
    case Family::Back:
    {
        // The pull takes it below 0 first: halfway, with 1.70158, it is at about -0.088.
        float pull = 1.70158f * (isHalf ? 1.525f : 1);
        return part * part * ((pull + 1) * part - pull);
    }
    case Family::Bounce:
        return 1 - FallAndBounce(1 - part);
    case Family::Flash:
        return ThereAndBack(part) * part;
    }
    return part;
}
}

float Eased(Ease ease, float part)
{
    // The formulas alone don't meet both ends: Expo would give 2^-10 at 0.
    if (part <= 0 || part >= 1)
        return part <= 0 ? 0.0f : 1.0f;
    if (ease == Ease::Linear)
        return part;
    if (ease == Ease::Flash)
        return ThereAndBack(part);
    // OutBack is 25 places after InSine: 25 / 3 = 8 is Back, and the remainder 1 means "Out".
    int place = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
    auto family = static_cast<Family>(place / 3);
    switch (place % 3)
    {
    case 0:
        return In(family, part, false);
    case 1:
        return 1 - In(family, 1 - part, false);
    default:
        // InOutQuad at 0.75 gives 1 - 0.25 / 2 = 0.875.
        return part < 0.5f ? In(family, 2 * part, true) / 2 : 1 - In(family, 2 - 2 * part, true) / 2;
    }
}
}
