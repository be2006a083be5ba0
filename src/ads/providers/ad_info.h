#pragma once

#include "game.h"

#include <cstdint>
#include <string>

namespace velmora
{
enum class AdFormat : std::int32_t
{
    Rewarded = 0,
    Interstitial = 1,
    Banner = 2,
    Mrec = 3 // a medium rectangle
};

// Where in the game an ad is offered or shown. Saved values and the network know it by its name.
enum class AdPlacement : std::int32_t
{
    Unavailable = 0,
    OutOfMoves = 1,
    LevelIntroFreeBoosters = 2,
    LevelFailed = 3,
    LevelFailedFreeBoosters = 4,
    LevelComplete = 5,
    LevelBottomBanner = 6,
    LevelFailedPopupMrec = 7,
    LevelCompletePopupMrec = 8,
    RefillLives = 9,
    TasksWindow = 10,
    InventoryPanelMultiColorBooster = 11,
    InventoryPanelLineBlastBooster = 12,
    InventoryPanelColumnBlastBooster = 13,
    HourlyBonus = 14
};

// How it went, for reports.
enum class AdStatus : std::int32_t
{
    Unknown = 0,
    Success = 1,
    Fail = 2
};

// An ad that was loaded or shown.
struct AdInfo
{
    std::string AdUnitIdentifier;
    velmora::AdFormat AdFormat{};
    std::string AdPlatform;
    std::string Currency;
    std::string NetworkName;
    std::string NetworkPlacement;
    AdPlacement Placement{};
    std::string CreativeIdentifier;
    double Revenue = 0; // of this one view
    std::string RevenuePrecision;
    std::int64_t LatencyMilliseconds = 0;
};

// Why one could not be loaded or shown.
struct AdErrorInfo
{
    std::string AdUnitIdentifier;
    velmora::AdFormat AdFormat{};
    std::string ErrorCode;
    std::string Message;
    std::int32_t MediatedNetworkErrorCode = 0;
    std::string MediatedNetworkErrorMessage;
    std::string AdLoadFailureInfo;
    std::int64_t LatencyMilliseconds = 0;
};
}
