#pragma once

#include "engine/base/math.h"
#include "grid/grid_item.h"

namespace velmora
{
class IBubbleView;

// The moments of a level, as everybody in the game can hear them, with what comes along.
struct BubbleEvents
{
    static constexpr const char* FiredBubble = "FiredBubble";                               // GridItemType
    static constexpr const char* AnimatingLevelViewStarted = "AnimatingLevelViewStarted";   // bool: any is running
    static constexpr const char* AnimatingLevelViewFinished = "AnimatingLevelViewFinished"; // bool
    static constexpr const char* SnappedBubble = "SnappedBubble";                         // SnappedBubbleMessagePayload
    static constexpr const char* BubbleViewRemovedFromGrid = "BubbleViewRemovedFromGrid"; // GridItemId
    static constexpr const char* ChangingShooterBubble = "ChangingShooterBubble";
    static constexpr const char* ChangedShooterBubble = "ChangedShooterBubble"; // ChangedShooterBubbleMessagePayload
    static constexpr const char* SwappedShooterBubble = "SwappedShooterBubble"; // SwappedShooterBubbleMessagePayload
    static constexpr const char* Aiming = "Aiming";
    static constexpr const char* AimingPositionChanged = "AimingPositionChanged"; // std::optional<Vec2>
    static constexpr const char* AimingFinished = "AimingFinished";
    static constexpr const char* ReactionsFinished = "ReactionsFinished"; // ReactionsFinishedMessagePayload
    static constexpr const char* IntroFinished = "IntroFinished";
    static constexpr const char* LevelFailed = "LevelFailed";
    static constexpr const char* LevelSuccess = "LevelSuccess";
    static constexpr const char* LevelResult = "LevelResult"; // LevelResult
    static constexpr const char* BubbleTypesAmountChanged = "BubbleTypesAmountChanged";
    static constexpr const char* InteractionLocked = "InteractionLocked";
    static constexpr const char* InteractionUnlocked = "InteractionUnlocked";
    static constexpr const char* LevelFinished =
        "LevelFinished"; // LevelFinishedMessagePayload; none from the debug tools
    static constexpr const char* LevelQuitting = "LevelQuitting";
    static constexpr const char* StopAutoLevel = "StopAutoLevel";
};

// A shot has found its cell.
struct SnappedBubbleMessagePayload
{
    velmora::GridItemId GridItemId;
    Vec2Int GridCoordinates;
    velmora::GridItemType GridItemType{};
};

// All that a shot set off has come to rest.
struct ReactionsFinishedMessagePayload
{
    velmora::GridItemId GridItemId;
    GridItemType ItemType{};
    Vec2Int Coordinate;
};

struct LevelFinishedMessagePayload
{
    bool IsSuccess = false;
};

struct ChangedShooterBubbleMessagePayload
{
    IBubbleView* Bubble = nullptr;
};

// As they lay before, the front one first.
struct SwappedShooterBubbleMessagePayload
{
    IBubbleView* From = nullptr;
    IBubbleView* To = nullptr;
};
}
