/*
 * Gathers the named values of one analytics event in a single record. Typed setters pick the
 * field's name and pass the value through Set to AddOrSetParameter, so they all share one rule:
 * the last value given for a name wins. Setters return the builder itself, which allows chains of
 * calls in any order. Build then makes a separate record and leaves the builder as it was, so more
 * can be added and built again.
 */
#pragma once

#include "analytics/analytics_value.h"
#include "analytics/server_log_fields.h"
#include "engine/text/text.h"
#include "engine/time/date_time.h"

#include <optional>
#include <string>
#include <utility>

namespace velmora
{
// Restricts the enumeration setters to enumerations. This is also what lets SetSubReason have one
// form for enumerations and one for text, as a string never matches the first.
template <class E>
concept IsEnum = std::is_enum_v<E>;

// What an event tells, before it is sent: whoever sends it may add to it on the way.
class AnalyticsEventParametersBuilder
{
    using Builder = AnalyticsEventParametersBuilder;
    using Text = std::optional<std::string>;

public:
    // A name that is there already keeps its place.
    Builder& AddOrSetParameter(const std::string& key, AnalyticsValue value)
    {
        // The index creates the entry if the name is new, and the assignment then replaces
        // whatever is there. Calling SetCoins(5) and later SetCoins(8) leaves a single entry with
        // 8.
        _parameters[key] = std::move(value);
        return *this;
    }
    // Works entry by entry through AddOrSetParameter, so values set earlier under the same names
    // are overwritten. Merge defaults first and set special values afterwards.
    Builder& AddOrSetParameters(const AnalyticsRecord& parameters);
    // This is the live record, not a copy: it still holds the empty values that Build leaves out,
    // later setters show through it, and it must not be used after the builder is gone.
    const AnalyticsRecord& Parameters() const { return _parameters; }
    // Looks for the name only. A parameter set to an empty value counts as set here, although it
    // will be missing from the built record.
    bool IsParameterSet(const std::string& key) const { return _parameters.Contains(key); }
    // Returns a value of its own, so changing the result does not change the builder. Ask
    // IsParameterSet when a missing name must be told from an empty value.
    AnalyticsValue GetParameterValue(const std::string& key) const;

    // Without what is empty.
    AnalyticsRecord Build() const;
    // A line each, for people to read.
    static std::string ConvertParametersToString(const AnalyticsRecord& parameters);

    // The header.
    Builder& SetType(std::string_view value);
    // The text goes through CamelCaseToUnderscore before it is stored, so reading the parameter
    // back may not give the same spelling as was passed in. SetType and SetErrorType do the same,
    // while the setters that take Text store it as given.
    Builder& SetBiEvent(std::string_view value);
    Builder& SetErrorType(std::string_view value);

    // Who plays.
    Builder& SetUserId(Text value) { return Set(ServerLogFields::UserId, std::move(value)); }
    // Text is optional, so a caller that may have no value can pass its optional on without
    // testing it. It is taken by value and moved along, which spares a copy when the argument is a
    // temporary.
    Builder& SetUserName(Text value) { return Set(ServerLogFields::UserName, std::move(value)); }
    Builder& SetABVersion(Text value) { return Set(ServerLogFields::AbVersion, std::move(value)); }
    Builder& SetUserLevel(int value) { return Set(ServerLogFields::UserLevel, value); }
    Builder& SetUserStars(int value) { return Set(ServerLogFields::UserStars, value); }
    // What the player owns has fields of its own, apart from those for what comes and goes further
    // down. SetUserCoins and SetCoins therefore do not overwrite each other.
    Builder& SetUserCoins(int value) { return Set(ServerLogFields::UserCoins, value); }
    Builder& SetUserLives(int value) { return Set(ServerLogFields::UserLives, value); }
    Builder& SetUserUnlimitedLives(int value) { return Set(ServerLogFields::UserUnlimitedLives, value); }
    Builder& SetUserColorBoosters(int value) { return Set(ServerLogFields::UserColorBoosters, value); }
    Builder& SetUserLineBoosters(int value) { return Set(ServerLogFields::UserLineBoosters, value); }
    Builder& SetUserColumnBoosters(int value) { return Set(ServerLogFields::UserColumnBoosters, value); }
    Builder& SetUserExtraSwap(int value) { return Set(ServerLogFields::UserExtraSwap, value); }
    Builder& SetUserSuperCharge(int value) { return Set(ServerLogFields::UserSuperCharge, value); }
    Builder& SetUserBagOfBlasts(int value) { return Set(ServerLogFields::UserBagOfBlasts, value); }

    // Where, and for how long.
    Builder& SetSceneName(Text value) { return Set(ServerLogFields::SceneName, std::move(value)); }
    Builder& SetPrevSceneName(Text value) { return Set(ServerLogFields::PrevSceneName, std::move(value)); }
    // The type does not show the unit. UserActivityTracker passes whole milliseconds, rounded from
    // the exact time span.
    Builder& SetDuration(std::int64_t value) { return Set(ServerLogFields::Duration, value); }
    Builder& SetFrames(int value) { return Set(ServerLogFields::Frames, value); }
    Builder& SetProgress(int value) { return Set(ServerLogFields::Progress, value); }
    Builder& SetIndex(int value) { return Set(ServerLogFields::Index, value); }
    // The session's numbers are 64 bits wide, unlike the frames, progress and index above. Keep
    // the width when passing them on, since a value beyond about 2.1 billion does not fit in an
    // int.
    Builder& SetSessionId(std::int64_t value) { return Set(ServerLogFields::SessionId, value); }
    Builder& SetEngineSessionId(std::int64_t value) { return Set(ServerLogFields::EngineSessionId, value); }
    Builder& SetSessionTime(std::int64_t value) { return Set(ServerLogFields::SessionTime, value); }
    Builder& SetTotalSessionsTime(std::int64_t value) { return Set(ServerLogFields::TotalSessionsTime, value); }
    Builder& SetSessionCount(std::int64_t value) { return Set(ServerLogFields::SessionCount, value); }
    Builder& SetIsFirstSession(bool value) { return Set(ServerLogFields::IsFirstSession, value); }
    Builder& SetAutomatedScenarioRun(bool value) { return Set(ServerLogFields::AutomatedScenarioRun, value); }

    // The build and the machine.
    Builder& SetPlatform(Text value) { return Set(ServerLogFields::Platform, std::move(value)); }
    Builder& SetAppId(Text value) { return Set(ServerLogFields::AppId, std::move(value)); }
    Builder& SetAppVersion(Text value) { return Set(ServerLogFields::AppVersion, std::move(value)); }
    Builder& SetBuildTarget(Text value) { return Set(ServerLogFields::BuildTarget, std::move(value)); }
    Builder& SetBuildNumber(Text value) { return Set(ServerLogFields::BuildNumber, std::move(value)); }
    Builder& SetBuildDate(Text value) { return Set(ServerLogFields::BuildDate, std::move(value)); }
    Builder& SetVCSCommitId(Text value) { return Set(ServerLogFields::VcsCommitId, std::move(value)); }
    Builder& SetVCSBranchName(Text value) { return Set(ServerLogFields::VcsBranchName, std::move(value)); }
    Builder& SetIsDebug(bool value) { return Set(ServerLogFields::IsDebug, value); }
    Builder& SetDeviceModel(Text value) { return Set(ServerLogFields::DeviceModel, std::move(value)); }
    Builder& SetDeviceName(Text value) { return Set(ServerLogFields::DeviceName, std::move(value)); }
    Builder& SetDeviceUniqueId(Text value) { return Set(ServerLogFields::DeviceUniqueId, std::move(value)); }

    // What the machine can do. They find it out themselves.
    Builder& SetGraphicsDeviceName();
    Builder& SetOperatingSystem();
    Builder& SetProcessorType();
    Builder& SetMaxTextureSize();
    Builder& SetGraphicsMemorySize();
    Builder& SetSystemMemorySize();
    Builder& SetGraphicsShaderLevel();
    Builder& SetProcessorCount();
    Builder& SetSupportsShadows();
    Builder& SetResolution();
    Builder& SetSafeAreaResolution();
    Builder& SetDpi();
    Builder& SetMaxSDKScreenDensity();
    Builder& SetIs_ASTC_12x12();
    Builder& SetIs_ETC2_RGBA8();
    Builder& SetIs_ETC2_RGBA1();
    Builder& SetIs_ETC2_RGBA8Crunched();
    Builder& SetIs_ETC_RGB4();
    Builder& SetIs_ETC_RGB4Crunched();

    // Logs and errors.
    Builder& SetMessage(Text value) { return Set(ServerLogFields::Message, std::move(value)); }
    Builder& SetErrorMessage(Text value) { return Set(ServerLogFields::ErrorMessage, std::move(value)); }
    Builder& SetErrorStack(Text value) { return Set(ServerLogFields::ErrorStack, std::move(value)); }
    Builder& SetScriptName(Text value) { return Set(ServerLogFields::ScriptName, std::move(value)); }
    Builder& SetTaskName(Text value) { return Set(ServerLogFields::TaskName, std::move(value)); }
    // A std::string_view does not turn into Text by itself, so a caller that has one must build a
    // std::string first, as InputTracker does with the name of the touch phase.
    Builder& SetState(Text value) { return Set(ServerLogFields::State, std::move(value)); }
    // UserActivityTracker leaves this unset when no widget lay under the tap.
    Builder& SetAssetName(Text value) { return Set(ServerLogFields::AssetName, std::move(value)); }
    Builder& SetTriggeredBy(Text value) { return Set(ServerLogFields::TriggeredBy, std::move(value)); }

    // A level and its shots.
    Builder& SetLevelId(int value) { return Set(ServerLogFields::LevelId, value); }
    Builder& SetLevelFileId(Text value) { return Set(ServerLogFields::LevelFileId, std::move(value)); }
    Builder& SetLevelFileRevision(Text value) { return Set(ServerLogFields::LevelFileRevision, std::move(value)); }
    // The activity trackers pass a cell of the screen here, not pixels. On a screen 1000 pixels
    // wide a cell is 100 wide, so x = 260 gives 2.6 and is rounded to 3. Because of the rounding,
    // x = 980 gives 10, so columns run from 0 to 10.
    Builder& SetCoordinate(Vec2Int value) { return Set(ServerLogFields::Coordinate, value); }
    Builder& SetLevelGoalTarget(int value) { return Set(ServerLogFields::LevelGoalTarget, value); }
    Builder& SetLevelFailedCount(int value) { return Set(ServerLogFields::LevelFailedCount, value); }
    Builder& SetIterationNumber(int value) { return Set(ServerLogFields::IterationNumber, value); }
    Builder& SetGoalItemsLeft(int value) { return Set(ServerLogFields::GoalItemsLeft, value); }
    Builder& SetTapToShoot(bool value) { return Set(ServerLogFields::TapToShoot, value); }
    Builder& SetAimHasBounce(bool value) { return Set(ServerLogFields::AimHasBounce, value); }
    // The field is StreakNumber, not a name like the setter's. To read it back or test for it, use
    // the field's constant.
    Builder& SetWinStreak(int value) { return Set(ServerLogFields::StreakNumber, value); }
    Builder& SetLevelScore(int value) { return Set(ServerLogFields::LevelScore, value); }
    Builder& SetBubblesScore(int value) { return Set(ServerLogFields::BubblesScore, value); }
    Builder& SetClearBoardScore(int value) { return Set(ServerLogFields::ClearBoardScore, value); }
    Builder& SetTimeLeftScore(int value) { return Set(ServerLogFields::TimeLeftScore, value); }
    Builder& SetLevelStars(int value) { return Set(ServerLogFields::LevelStars, value); }
    Builder& SetTimeLeft(float value) { return Set(ServerLogFields::TimeLeft, value); }
    // Stored under Cluster, without the word probability.
    Builder& SetClusterProbability(float value) { return Set(ServerLogFields::Cluster, value); }
    // Stored under MaxGridY, so the setter and the field differ in name here as well.
    Builder& SetGridY(int value) { return Set(ServerLogFields::MaxGridY, value); }

    // What comes and goes.
    Builder& SetPriceCoins(int value) { return Set(ServerLogFields::PriceCoins, value); }
    // A double, since a price in dollars has cents; the price in coins above is a whole number.
    Builder& SetPriceUsd(double value) { return Set(ServerLogFields::PriceUsd, value); }
    Builder& SetMoreMoves(int value) { return Set(ServerLogFields::MoreMoves, value); }
    Builder& SetCoins(int value) { return Set(ServerLogFields::Coins, value); }
    Builder& SetLives(int value) { return Set(ServerLogFields::Lives, value); }
    Builder& SetUnlimitedLives(int value) { return Set(ServerLogFields::UnlimitedLives, value); }
    Builder& SetMultiColorBooster(int value) { return Set(ServerLogFields::MultiColorBooster, value); }
    Builder& SetChargeableBooster(int value) { return Set(ServerLogFields::ChargeableBooster, value); }
    Builder& SetLineBlastBooster(int value) { return Set(ServerLogFields::LineBlastBooster, value); }
    Builder& SetColumnBlastBooster(int value) { return Set(ServerLogFields::ColumnBlastBooster, value); }
    Builder& SetExtraSwap(int value) { return Set(ServerLogFields::ExtraSwap, value); }
    Builder& SetSuperCharge(int value) { return Set(ServerLogFields::SuperCharge, value); }
    Builder& SetBagOfBlasts(int value) { return Set(ServerLogFields::BagOfBlasts, value); }
    Builder& SetTournamentTickets(int value) { return Set(ServerLogFields::TournamentTickets, value); }

    // Tasks, events and messages.
    Builder& SetTaskId(const Guid& value) { return Set(ServerLogFields::TaskId, value); }
    Builder& SetTaskChoiceId(const Guid& value) { return Set(ServerLogFields::TaskChoiceId, value); }
    Builder& SetSeasonId(const Guid& value) { return Set(ServerLogFields::SeasonId, value); }
    Builder& SetTasksAvailable(int value) { return Set(ServerLogFields::TasksAvailable, value); }
    Builder& SetTrigger(Text value) { return Set(ServerLogFields::Trigger, std::move(value)); }
    Builder& SetChannel(Text value) { return Set(ServerLogFields::Channel, std::move(value)); }
    Builder& SetSubChannel(Text value) { return Set(ServerLogFields::SubChannel, std::move(value)); }
    Builder& SetMessageID(Text value) { return Set(ServerLogFields::MessageId, std::move(value)); }
    Builder& SetMessageName(Text value) { return Set(ServerLogFields::MessageName, std::move(value)); }
    Builder& SetMessageStatus(Text value) { return Set(ServerLogFields::MessageStatus, std::move(value)); }
    Builder& SetJoinedRaceLevel(int value) { return Set(ServerLogFields::JoinedRaceLevel, value); }
    Builder& SetPlaceFinished(int value) { return Set(ServerLogFields::PlaceFinished, value); }
    Builder& SetLiveEventStep(int value) { return Set(ServerLogFields::LiveEventStep, value); }
    Builder& SetCollectedBubbles(int value) { return Set(ServerLogFields::CollectedBubbles, value); }
    Builder& SetLoginType(Text value) { return Set(ServerLogFields::LoginType, std::move(value)); }
    Builder& SetTournamentId(Text value) { return Set(ServerLogFields::TournamentId, std::move(value)); }

    // Enumerations that other folders know.
    Builder& SetGridItemType(IsEnum auto value) { return Set(ServerLogFields::GridItemType, value); }
    // Stores the name just as EnumName gives it, whereas the reason, currency and live event
    // setters below change it to snake case. Making them alike would change the values that are
    // sent.
    Builder& SetLevelGoalType(IsEnum auto value) { return Set(ServerLogFields::LevelGoalType, EnumName(value)); }
    // Being a template, it takes any enumeration without this header including its definition. The
    // compiler therefore cannot tell a wrong enumeration from the right one, and the caller has to
    // pick it.
    Builder& SetReason(IsEnum auto value) { return Set(ServerLogFields::Reason, InSnakeCase(value)); }
    Builder& SetSubReason(IsEnum auto value) { return Set(ServerLogFields::SubReason, InSnakeCase(value)); }
    Builder& SetCurrency(IsEnum auto value) { return Set(ServerLogFields::Currency, InSnakeCase(value)); }
    Builder& SetLiveEventName(IsEnum auto value) { return Set(ServerLogFields::LiveEventName, InSnakeCase(value)); }
    Builder& SetLiveEventState(IsEnum auto value) { return Set(ServerLogFields::LiveEventState, InSnakeCase(value)); }
    // Stores the text unchanged. It writes the same field as the form for enumerations, so the
    // later call of the two wins, and a caller who wants snake case must pass it that way.
    Builder& SetSubReason(Text value) { return Set(ServerLogFields::SubReason, std::move(value)); }
    // Joins the type's name and the amount with a colon, so an amount of 3 ends in ":3". There is
    // one field for it, so a second call replaces the first pack instead of adding another.
    Builder& SetCardsPack(IsEnum auto type, int amount)
    {
        return Set(ServerLogFields::CardsPack, InSnakeCase(type) + ":" + std::to_string(amount));
    }

    // Kept as text with the month first, so 03/05 is the fifth of March. The value is formatted as
    // it comes, with no change of time zone here.
    Builder& SetJoinedRaceTime(DateTime value);
    // The scores are joined in the order given and are not sorted, so the caller's order is what
    // the report shows.
    Builder& SetLeaderboardResults(const std::vector<int>& scores);

private:
    // The common way in for the typed setters. Taking AnalyticsValue as the parameter lets
    // numbers, texts, identifiers and coordinates convert at the call, so a new setter needs only
    // a field's name and a type that AnalyticsValue accepts.
    Builder& Set(const char* key, AnalyticsValue value) { return AddOrSetParameter(key, std::move(value)); }
    // Depends on the enumerator's name, so renaming an enumerator changes what the setters using
    // this send.
    static std::string InSnakeCase(IsEnum auto value) { return CamelCaseToUnderscore(EnumName(value)); }

    // Holds everything that was set, empty values too; they are dropped only in the copy that
    // Build makes.
    AnalyticsRecord _parameters;
};
}
