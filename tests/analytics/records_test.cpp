/*
 * Checks how analytics records are built, reduced for the SDK and named for windows. A builder
 * collects parameters in order, and the converter turns them into event values or user properties,
 * joining related ones with semicolons. Words flattens the pairs into one line, so a single
 * comparison covers keys, values and order. For windows, PopupEventBuilder derives name, type and
 * trigger, while BiIdProvider lets a registered decorator replace an id.
 */
#include "analytics/analytics_event_parameters_builder.h"
#include "analytics/trackers/firebase_analytics_data_converter.h"
#include "analytics/windows/bi_id_provider.h"
#include "analytics/windows/popup_event_builder.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::HasSubstr;
using testing::IsEmpty;

namespace
{
using Builder = AnalyticsEventParametersBuilder;
using Converter = FirebaseAnalyticsDataConverter;

// "key=value key=value"
template <class Pairs>
std::string Words(const Pairs& pairs)
{
    std::string text;
    for (auto& [key, value] : pairs)
        text += (text.empty() ? "" : " ") + key + "=" + AnalyticsValue(value).ToText();
    return text;
}

TEST(Records, KeepTheirOrderAndLoseWhatIsEmpty)
{
    Builder builder;
    // Build drops null and "", though IsParameterSet still knows of user_name; a space and a 0 are
    // kept. The second SetCoins replaces the value where it stood, so coins stays in front.
    builder.SetUserName(std::nullopt).SetCoins(1).SetTrigger("").SetState(" ").SetCoins(2).SetLives(0);
    EXPECT_TRUE(builder.IsParameterSet("user_name"));
    EXPECT_EQ(Words(builder.Build()), "coins=2 state=  lives=0");
    EXPECT_EQ(Builder::ConvertParametersToString(Builder().SetCoins(2).SetLevelId(3).Parameters()),
              "\ncoins     =  2\nlevel_id  =  3");
}

TEST(Records, GoToTheSdkInFewerAndShorterValues)
{
    std::string problems;
    auto listener = NoteLog(problems, Severity::Info);
    Builder builder;
    builder.SetMessage("LevelSuccess")
        .AddOrSetParameter("shots_left", 5)
        .SetTapToShoot(true)
        .AddOrSetParameter("aim_duration", 0.5f)
        .SetCoordinate({3, 5})
        .AddOrSetParameter("initial_shots_count", 30)
        .AddOrSetParameter("shots_used", 25)
        .AddOrSetParameter("extra_shots_count", 0)
        .SetUserCoins(7);
    auto parameters = Converter::ConverterEventParameters("LevelSuccess", builder.Build(),
                                                          FirebaseAnalyticIgnoredEventsConfig::IgnoredEventParameters);
    // The places in shots are fixed, whatever the order of the calls: initial 30, extra 0, used
    // 25, left 5, then two empty ones. Message and user coins don't get through.
    EXPECT_EQ(Words(parameters), "tap_to_shoot=true coordinate=(3, 5) shots=30;0;25;5;; durations=0.500;;");
    EXPECT_EQ(*Converter::Convert(true), Json(1));
    EXPECT_EQ(Converter::ConvertToString(true), "1");
    EXPECT_THAT(problems, IsEmpty());

    Builder tooMany;
    // <= makes one more than the limit of 25. All 26 still come out, and the excess is just
    // logged.
    for (int i = 0; i <= Converter::MaxEventParamsCount; i++)
        tooMany.AddOrSetParameter("key" + std::to_string(i), i);
    EXPECT_EQ(Converter::ConverterEventParameters("LevelFail", tooMany.Build(), {}).size(), 26u);
    EXPECT_THAT(problems, HasSubstr("Exceed fields count limit, event=\"LevelFail\" count=\"26/25\""));
}

TEST(Records, PropertiesOfThePlayerAreCutToWhatFits)
{
    struct Case
    {
        std::string key, value, setAs, text;
    };
    // 40 characters, four of them separators. Without those it is 36, the longest user property
    // value Firebase takes; the short "a-b c/d" keeps its separators.
    std::string forty = "12345678-1234 1234/1234-1234567890123456";
    for (auto& [key, value, setAs, text] :
         std::vector<Case>{{"user_name", "a-b c/d", "user_name", "a-b c/d"},
                           {"session_id", "7", "engine_session_id", "7"},
                           {"device_unique_id", forty, "device_unique_id", "123456781234123412341234567890123456"}})
    {
        // The converter may rename the property through its argument, as it does with session_id,
        // so it gets a copy to change.
        auto name = key;
        EXPECT_EQ(Converter::TryConvertToUserPropertyValue(name, value), text);
        EXPECT_EQ(name, setAs);
    }
    // Refused are names that are empty, start with a digit, hold a space or, at 30 characters,
    // exceed the 24 Firebase allows.
    for (std::string key : {"", "1st", "a b", "much_too_long_for_any_property"})
        EXPECT_EQ(Converter::TryConvertToUserPropertyValue(key, "x"), std::nullopt) << key;

    // Kept by value, since the builder that starts the chain is gone when this statement ends.
    auto build = Builder().SetBuildDate("today").SetBuildNumber("12").SetVCSBranchName("main").SetCoins(1);
    // Number, branch, a place left empty, then the date.
    EXPECT_EQ(Words(Converter::ConvertUserProperties(build.Parameters())), "coins=1 build=12;main;;today");
}

struct Renamer : IBiIdProvider
{
    bool IsApplicable(const std::string& windowId) const override { return windowId == "NewAreaPopup"; }
    std::string GetBiId(const std::string&) const override { return "unlock_room_001"; }
};

TEST(Records, OfWindowsNameThemAndTheirKind)
{
    struct Case
    {
        const char* id;
        PopupOpeningTrigger trigger;
        const char* words;
    };
    // A capital inside the id gets an underscore even after an existing one: Window_Hard gives
    // window__hard. An id of no known kind has the type none.
    for (auto& [id, trigger, words] :
         {Case{"DailyBonusPopup", PopupOpeningTrigger::Unknown,
               "popup_name=daily_bonus_popup popup_type=bonus trigger=unknown"},
          Case{"LevelFailedWindow_Hard", PopupOpeningTrigger::LivesButton,
               "popup_name=level_failed_window__hard popup_type=info trigger=lives_button"},
          Case{"SomethingElse", PopupOpeningTrigger::SalesPopUp,
               "popup_name=something_else popup_type=none trigger=sales_pop_up"}})
        EXPECT_EQ(Words(PopupEventBuilder::GetNew(id, id, trigger).Parameters()), words);

    std::string problems;
    auto listener = NoteLog(problems);
    BiIdProvider names;
    Renamer one, other;
    names.RegisterProviderDecorator(one);
    EXPECT_EQ(names.GetBiId("NewAreaPopup"), "unlock_room_001");
    EXPECT_EQ(names.GetBiId("TasksWindow"), "TasksWindow");
    names.RegisterProviderDecorator(other);
    // Both decorators apply now. Neither is preferred: the id comes back unchanged and the clash
    // is logged.
    EXPECT_EQ(names.GetBiId("NewAreaPopup"), "NewAreaPopup");
    EXPECT_THAT(problems, HasSubstr("Multiple decorations not supported windowId=NewAreaPopup"));
}
}
