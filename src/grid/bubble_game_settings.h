#pragma once

#include "engine/drawing/sprite.h"
#include "engine/scene/template.h"
#include "grid/grid_item_type.h"

#include <vector>

namespace velmora
{
class BubbleView;

// How one kind of grid item looks and plays.
struct BubbleSettings
{
    GridItemType Type = GridItemType::Empty;
    Color BaseColor;
    int LowestMatch = 3; // so many of them together pop
    engine::Template<BubbleView> Template;
    engine::Template<> OverrideEffectTemplate; // instead of the usual effect when it pops
    engine::Sprite Sprite;                     // its picture in panels

    static void Describe(Fields<BubbleSettings>& fields);
};

// What the designers set for the whole bubble game.
class IBubbleGameSettings
{
public:
    static constexpr float CameraSize = 9.6f;

    virtual ~IBubbleGameSettings() = default;

    virtual const std::vector<BubbleSettings>& Bubbles() const = 0;
    // Nothing for a type without settings.
    virtual const BubbleSettings* GetBubbleSettingsByType(GridItemType type) const = 0;

    // How large a shot is while it flies, beside a bubble of the grid: a little smaller, so that it fits through gaps.
    virtual float ShotColliderScale() const = 0;
    virtual void SetShotColliderScale(float scale) = 0;
    float ShooterRadius() const { return ShotColliderScale() * 0.5f; }
    // When the finger slips to another cell so many seconds before it lifts, the shot goes where it aimed before.
    virtual float AimingCorrectionDelta() const = 0;
    virtual void SetAimingCorrectionDelta(float seconds) = 0;
    // World units a second.
    virtual float ShootingSpeedMultiplier() const = 0;
};

// For the game's own robots: shots that fly so many times faster.
struct ShootStaticSettings
{
    static inline int ShootSpeedMultiplier = 1;
};

// As authored.
class BubbleGameSettings : public IBubbleGameSettings
{
public:
    static void Describe(Fields<BubbleGameSettings>& fields);

    const std::vector<BubbleSettings>& Bubbles() const override { return _bubbles; }
    const BubbleSettings* GetBubbleSettingsByType(GridItemType type) const override;
    float ShotColliderScale() const override { return _shotColliderScale; }
    void SetShotColliderScale(float scale) override { _shotColliderScale = scale; }
    float AimingCorrectionDelta() const override { return _aimingCorrectionDelta; }
    void SetAimingCorrectionDelta(float seconds) override { _aimingCorrectionDelta = seconds; }
    float ShootingSpeedMultiplier() const override
    {
        return _shootingSpeedMultiplier * static_cast<float>(ShootStaticSettings::ShootSpeedMultiplier);
    }

private:
    std::vector<BubbleSettings> _bubbles;
    float _shotColliderScale = 0.8f;
    float _aimingCorrectionDelta = 0.1f;
    float _shootingSpeedMultiplier = 30;
};
}
