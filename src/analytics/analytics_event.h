/*
 * Lists the events that can be tracked and the kinds of record that carry them. Each entry has its
 * number written out, so moving a line changes no value. The names matter as much as the numbers:
 * renaming an entry changes the text that EnumName yields for it.
 */
#pragma once

#include "game.h"

#include <cstdint>

namespace velmora
{
// What the makers of the game want to know of. It is sent by name.
enum class AnalyticsEvent : std::int32_t
{
    // The values run from 0 to 72 without a gap, so the next free one is 73.
    AppInitFinished = 0,
    DayOneRetention = 1,
    DialogScriptFinished = 2,
    DialogScriptStarted = 3,
    DialogSkipped = 4,
    DownloadAssetsCompleted = 5,
    DownloadAssetsFailed = 6,
    DownloadAssetsStarted = 7,
    EnterNamePopupHid = 8,
    EnterNamePopupShowed = 9,
    FinishedCalculatePossibleTapEdges = 10,
    FiredBubble = 11,
    FiringBubble = 12,
    GoodsEarned = 13,
    GoodsSpent = 14,
    Init = 15,
    IntroFinished = 16,
    // The number in a name is not its value: Level10 is 17 and Level100 is 25.
    Level10 = 17,
    Level15 = 18,
    Level20 = 19,
    Level25 = 20,
    Level30 = 21,
    Level35 = 22,
    Level40 = 23,
    Level50 = 24,
    Level100 = 25,
    Level10_24H = 26,
    Level15_24H = 27,
    Level20_24H = 28,
    Level25_24H = 29,
    Level30_24H = 30,
    Level35_24H = 31,
    Level40_24H = 32,
    Level50_24H = 33,
    Level100_24H = 34,
    Session10Min = 35,
    Session20Min = 36,
    Session30Min = 37,
    Session40Min = 38,
    Session50Min = 39,
    LevelFail = 40,
    LevelQuit = 41,
    LevelStart = 42,
    LevelSuccess = 43,
    LevelRetired = 44,
    LevelTutorialStepCompleted = 45,
    LevelTutorialStepStarting = 46,
    LoadingProgressChanged = 47,
    LobbyShown = 48,
    Login = 49,
    PaymentResult = 50,
    PopupClicked = 51,
    PopupClosed = 52,
    PopupOpened = 53,
    SceneLoaded = 54,
    // InputTracker sends this for both the start and the end of a touch.
    // UserActivityTrackProjectResetter compares its name with a record's message, so that this
    // event does not pass for an answer.
    ScreenTap = 55,
    ShooterBubbleConsuming = 56,
    ShooterBubbleSwapped = 57,
    Signup = 58,
    StartedCalculatePossibleTapEdges = 59,
    TaskChoiceConfirmed = 60,
    TaskComplete = 61,
    UserMessage = 62,
    JoinedRace = 63,
    FinishedRace = 64,
    LiveEvent = 65,
    PaymentSuccess = 66,
    DayThreeRetention = 67,
    AdLoading = 68,
    AdLoaded = 69,
    AdDisplayStart = 70,
    AdDisplayFinish = 71,
    AdRevenuePaid = 72
};

// Which kind of record a report is. It is sent by name.
enum class ServerLogType : std::int32_t
{
    Bi = 0, // an event
    ClientLog = 1,
    ClientError = 2,
    EditorLog = 3
};
}
