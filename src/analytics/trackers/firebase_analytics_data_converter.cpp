/*
 * Turns a record into the parameters or user properties of the analytics SDK. Both ways go through
 * Gather, which drops ignored keys and joins the members of a group into one text, as the tables
 * at the top say. Event parameters are then checked against the limits of count and length, and
 * Convert makes a plain number or text of a single value. A user property goes through
 * TryConvertToUserPropertyValue, which checks its key and shortens its text. Nothing is kept
 * between calls; the tables are constant.
 */
#include "analytics/trackers/firebase_analytics_data_converter.h"

#include "analytics/server_log_fields.h"
#include "engine/base/log.h"
#include "engine/drawing/text.h"
#include "engine/text/numbers.h"
#include "foundation/text/naming_util.h"

#include <algorithm>

namespace velmora
{
using F = ServerLogFields;
using Converter = FirebaseAnalyticsDataConverter;

// Matched against the whole key. Several of these, such as the build fields and the player's
// boosters, are members of the groups for user properties below, so leaving them out of events
// doesn't keep them from being sent there. The tracker for errors works with a copy that lacks
// Message.
const std::vector<std::string_view> FirebaseAnalyticIgnoredEventsConfig::IgnoredEventParameters{F::Message,
                                                                                                F::BiEvent,
                                                                                                F::Platform,
                                                                                                F::AppVersion,
                                                                                                F::UserId,
                                                                                                F::Type,
                                                                                                F::SessionCount,
                                                                                                F::AppId,
                                                                                                F::PurchasedProduct,
                                                                                                F::SkuCurrencyRate,
                                                                                                F::DeviceModel,
                                                                                                F::IsDebug,
                                                                                                F::DeviceName,
                                                                                                F::DeviceUniqueId,
                                                                                                F::BuildTarget,
                                                                                                F::BuildNumber,
                                                                                                F::BuildDate,
                                                                                                F::VcsBranchName,
                                                                                                F::VcsCommitId,
                                                                                                F::UserName,
                                                                                                F::UserExtraSwap,
                                                                                                F::UserSuperCharge,
                                                                                                F::UserBagOfBlasts,
                                                                                                F::UserStars,
                                                                                                F::UserLives,
                                                                                                F::UserCoins,
                                                                                                F::UserLevel,
                                                                                                F::AbVersion,
                                                                                                F::UserColorBoosters,
                                                                                                F::UserLineBoosters,
                                                                                                F::UserColumnBoosters,
                                                                                                F::AutomatedScenarioRun,
                                                                                                F::SessionId,
                                                                                                F::IsFirstSession,
                                                                                                F::IsCheatAppInstalled,
                                                                                                F::Environment};

// Packs 31 possible fields into 7 parameters, where the limit for an event is 25. The place of a
// member in its list is the only thing that tells its value from the others, so a member put in
// the middle or taken out shifts the meaning of those after it for whoever splits the text.
const std::vector<FirebaseAnalyticGroupedEventsConfig::Group>
    FirebaseAnalyticGroupedEventsConfig::GroupedEventParameters{
        {"level", {F::LevelFileId, F::LevelFileRevision, F::Complexity}},
        {"shots",
         {F::InitialShotsCount, F::ExtraShotsCount, F::ShotsUsed, F::ShotsLeft, F::MoreMoves, F::MoreMovesFromAds}},
        {"bubbles", {F::InitialBubblesCount, F::BubblesCountLeft, F::BubblesFell, F::BubblesPopped}},
        {"goal", {F::LevelGoalType, F::GoalItemsLeft, F::LevelGoalTarget}},
        {"iteration", {F::IterationNumber, F::LevelFailedCount, F::StreakNumber, F::Cluster, F::Luckiness}},
        {"boosters",
         {F::MultiColorBooster, F::ColumnBlastBooster, F::LineBlastBooster, F::ExtraSwap, F::SuperCharge,
          F::BagOfBlasts, F::ChargeableBooster}},
        {"durations", {F::AimDuration, F::ShotDuration, F::ShotFrames}}};

// Ten fields become two properties. A joined text that goes through TryConvertToUserPropertyValue
// has to fit into 36 characters as a whole, so long values at the front of a group can push out
// those at the end.
const std::vector<FirebaseAnalyticGroupedEventsConfig::Group>
    FirebaseAnalyticGroupedEventsConfig::GroupedUserParameters{
        {"boosters",
         {F::UserColorBoosters, F::UserColumnBoosters, F::UserLineBoosters, F::UserExtraSwap, F::UserSuperCharge,
          F::UserBagOfBlasts}},
        {"build", {F::BuildNumber, F::VcsBranchName, F::VcsCommitId, F::BuildDate}}};

namespace
{
// True when the value holds one of the given kinds at this moment; nothing is converted.
template <class... Kinds>
bool IsOneOf(const AnalyticsValue& value)
{
    return (std::holds_alternative<Kinds>(value.Get()) || ...);
}

// Entries of no group first, then the groups in the order in which they were met.
Converter::Parameters Gather(const AnalyticsRecord& record,
                             const std::vector<FirebaseAnalyticGroupedEventsConfig::Group>& groups,
                             std::span<const std::string_view> ignored)
{
    Converter::Parameters parameters;
    // Pointers into the constant tables, which stay put. The set takes a group once, however many
    // of its members the record has.
    OrderedSet<const FirebaseAnalyticGroupedEventsConfig::Group*> met;
    for (auto& [key, value] : record)
    {
        // Comes before the search for a group, so an ignored key doesn't bring its group in.
        if (key.empty() || std::ranges::find(ignored, key) != ignored.end())
            continue;
        auto group = std::ranges::find_if(groups, [&](auto& one)
                                          { return std::ranges::find(one.members, key) != one.members.end(); });
        if (group == groups.end())
            parameters.emplace_back(key, value);
        else
            met.Add(&*group);
    }
    // One member found is enough to write the whole group. The values are looked up in the order
    // of the table, not of the record.
    for (auto* group : met)
    {
        std::string text;
        for (auto member : group->members)
        {
            auto* value = record.Find(member);
            // A missing member leaves its place empty but keeps its separator: a goal with type
            // "a", no items left and target 5 becomes "a;;5". Without that the later values would
            // move up.
            text += (member == group->members.front() ? "" : ";") +
                    (value ? Converter::ConvertToString(*value) : std::string());
        }
        parameters.emplace_back(group->name, text);
    }
    return parameters;
}

// Counts characters rather than bytes, so the cut can't split a letter that takes several bytes in
// UTF-8. A text of up to 36 characters comes back unchanged, with its dashes and spaces.
std::string Truncate(std::string_view key, const std::string& value)
{
    auto characters = Characters(value);
    if (characters.size() <= Converter::UserPropertyValueMaxLength)
        return value;
    // Gives up separators before content: 40 characters with 4 dashes among them become 36, and
    // nothing else is lost. What is still too long after this loses its end.
    std::erase_if(characters, [](char32_t one) { return one == '-' || one == '/' || one == ' '; });
    auto shorter = Utf8(characters.substr(0, Converter::UserPropertyValueMaxLength));
    LogWarning(
        "Exceed user property value lenght limit. Value will be truncated, key=\"{}\" value=\"{}->{}\", limit=\"{}\"",
        key, value, shorter, Converter::UserPropertyValueMaxLength);
    return shorter;
}
}

// Gathers the parameters and logs an error where they pass a limit. The checks change nothing: the
// caller gets the full list, also when it is too long. The event name serves the log alone.
Converter::Parameters Converter::ConverterEventParameters(std::string_view eventName, const AnalyticsRecord& record,
                                                          std::span<const std::string_view> ignored)
{
    auto& groups = FirebaseAnalyticGroupedEventsConfig::GroupedEventParameters;
    auto parameters = Gather(record, groups, ignored);
    using Group = FirebaseAnalyticGroupedEventsConfig::Group;
    // Looks at the joined texts only, found by the name of their group. 100 characters pass, 101
    // are logged.
    for (auto& [key, value] : parameters)
        if (std::ranges::find(groups, key, &Group::name) != groups.end() &&
            Characters(value.ToText()).size() > MaxEventParamLength)
            LogError("Sending {} parameter with more than {} characters. Parameter will be dropped", key,
                     MaxEventParamLength);
    if (parameters.size() > MaxEventParamsCount)
        LogError("Exceed fields count limit, event=\"{}\" count=\"{}/{}\"", eventName, parameters.size(),
                 MaxEventParamsCount);
    return parameters;
}

// Flags become 1 or 0, numbers stay numbers, and other values become text. An unset value gives
// nothing without a word, while a Json value gives nothing and logs an error.
std::optional<Json> Converter::Convert(const AnalyticsValue& value)
{
    if (IsOneOf<std::monostate>(value))
        return {};
    if (auto* flag = std::get_if<bool>(&value.Get()))
        return *flag ? 1 : 0;
    if (IsOneOf<std::int64_t, float, double>(value))
        return value;
    if (!IsOneOf<Json>(value))
        return value.ToText();
    LogError("Unsupported analytics parameter type, type=\"{}\"", "Json");
    return {};
}

// Goes through Convert first, so a flag reads "1" or "0" here too. What Convert refuses becomes an
// empty text, which keeps the places in a joined group right.
std::string Converter::ConvertToString(const AnalyticsValue& value)
{
    auto converted = Convert(value);
    if (!converted)
        return {};
    // Asks the original value for its kind, since the converted one is Json by now. Fractions get
    // three decimals, so 0.5 becomes "0.500", while whole numbers stay as they are.
    return IsOneOf<float, double>(value) ? ToFixed(converted->As<double>(), 3) : AnalyticsValue(*converted).ToText();
}

// Ignores no key: fields outside the groups keep their own name and value, and the rest are
// joined.
Converter::Parameters Converter::ConvertUserProperties(const AnalyticsRecord& record)
{
    return Gather(record, FirebaseAnalyticGroupedEventsConfig::GroupedUserParameters, {});
}

// Refuses an unset value silently and an unfit key with a warning. The key is passed by reference
// because it may be renamed, so the caller has to use it as it stands after the call.
std::optional<std::string> Converter::TryConvertToUserPropertyValue(std::string& key, const AnalyticsValue& value)
{
    if (std::holds_alternative<std::monostate>(value.Get()))
        return {};
    if (key.size() > UserPropertyKeyMaxLength || !NamingUtil::IsStartsWithLetter(key) ||
        !NamingUtil::IsAlphanumericOrUnderscore(key))
    {
        LogWarning("User property key is not valid and will not be set. Key should contain up to {} alphanumeric "
                   "characters or underscores and must start with an alphabetic character, key=\"{}\"",
                   UserPropertyKeyMaxLength, key);
        return {};
    }
    // Renamed after the check, so the check and its warning concern the caller's key, while a
    // warning from Truncate shows the new one.
    if (key == F::SessionId)
        key = F::EngineSessionId;
    return Truncate(key, ConvertToString(value));
}
}
