/*
 * Checks how Json reads typed values, writes text, words its errors and merges documents. Reward
 * and Fruit stand in for a feature's own types: FromJson and ToJson let the tests read and store
 * them like built-in ones, also inside vectors. ErrorOf turns a thrown JsonError into text, so
 * that one table can compare many failures. Each test builds its own documents and shares no state
 * with the others.
 */
#include "engine/data/json.h"
#include "engine/data/merge.h"

#include <gmock/gmock.h>

#include <limits>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace
{
// The gap between the values shows that 5 is read as the value of Pear and not as a position in
// the list.
enum class Fruit : int
{
    Apple = 0,
    Pear = 5
};

struct Reward
{
    Fruit kind{};
    int amount = 0;
    bool operator==(const Reward&) const = default;
};

// The kind must be there, since it is read without a default, while a missing amount counts as 1:
// {"kind": "apple"} becomes Apple with 1.
void FromJson(const Json& json, Reward& reward)
{
    reward.kind = json.Get<Fruit>("kind");
    reward.amount = json.Get("amount", 1);
}

Json ToJson(const Reward& reward)
{
    return Json::Object({{"kind", reward.kind}, {"amount", reward.amount}});
}

// A read that succeeds by mistake yields "no error", which matches none of the expected messages,
// so the case fails. Exceptions of other types pass through to the test framework.
std::string ErrorOf(auto action)
{
    try
    {
        action();
    }
    catch (const JsonError& error)
    {
        return error.what();
    }
    return "no error";
}

TEST(Json, ReadsWhatFeaturesAskFor)
{
    // The number under "last" is 2^53 + 1, which a double can't hold, so it survives only if whole
    // numbers don't pass through floating point.
    auto json = Json::Parse(R"({"width": 11, "speed": 0.1, "name": "Größe \u00e9", "on": true, "none": null,
        "place": [1, 2.5], "tint": "#ff000080", "ids": [3, 1, 2], "last": 9007199254740993,
        "rewards": [{"kind": "Pear", "amount": 3}, {"kind": "apple"}, {"kind": 5}], "prices": {"b": 1, "a": 2}})");
    EXPECT_EQ(json.Get<int>("width"), 11);
    EXPECT_EQ(json.Get("speed", 1.0f), 0.1f);
    EXPECT_EQ(json["name"].As<std::string_view>(), "Größe é");
    EXPECT_TRUE(json["on"].As<bool>());
    // A member that is null gives the default, just as an absent one does.
    EXPECT_EQ(json.Get("none", 7), 7);
    EXPECT_EQ(json.Get("absent", "x"), "x");
    EXPECT_EQ(json["none"].As<std::optional<int>>(), std::nullopt);
    EXPECT_EQ(json["place"].As<Vec2>(), (Vec2{1, 2.5f}));
    // The fourth pair of digits is the opacity: 80 in hexadecimal is 128, hence 128 / 255.
    EXPECT_EQ(json["tint"].As<Color>(), (Color{1, 0, 0, 128 / 255.0f}));
    EXPECT_THAT(json["ids"].As<std::vector<int>>(), ElementsAre(3, 1, 2));
    EXPECT_EQ(json["last"].As<std::int64_t>(), 9007199254740993);
    // An enumeration may be given by name in either case or by number, so "Pear" and 5 are the
    // same kind.
    EXPECT_THAT(json["rewards"].As<std::vector<Reward>>(),
                ElementsAre(Reward{Fruit::Pear, 3}, Reward{Fruit::Apple, 1}, Reward{Fruit::Pear, 1}));
    EXPECT_EQ((json["prices"].As<OrderedMap<std::string, int>>().begin()->first), "b");
    // An index past the end gives null, and so does a member of that null, so long paths can be
    // followed without checks between.
    EXPECT_TRUE(json["rewards"][9]["kind"].IsNull());
    EXPECT_EQ(*json.FindIgnoringCase("WIDTH"), Json(11));
}

TEST(Json, WritesWhatItReads)
{
    auto json = Json::Object({{"z", 1}, {"a", Json::Array({0.1f, 2.0, true, nullptr})}, {"empty", Json::Array()}});
    json.Set("text", "a\"b\\\n").Set("reward", Reward{Fruit::Pear, 2}).Set("ids", std::vector{4, 5});
    // Members keep the order in which they were added. 2.0 keeps its decimal so that it stays a
    // fraction when read again, and an enumeration is written as its number.
    EXPECT_EQ(json.Write(), R"({"z":1,"a":[0.1,2.0,true,null],"empty":[],"text":"a\"b\\\n",)"
                            R"("reward":{"kind":5,"amount":2},"ids":[4,5]})");
    EXPECT_EQ(Json::Parse(json.Write(2)), json);
    EXPECT_EQ(Json::Object({{"a", Json::Array({1})}}).Write(2), "{\n  \"a\": [\n    1\n  ]\n}");
    // JSON has no way to write NaN.
    EXPECT_EQ(Json(std::numeric_limits<double>::quiet_NaN()).Write(), "null");
    // The byte ff is never valid in UTF-8, and yet the text written must be readable again.
    EXPECT_NO_THROW(Json::Parse(Json("broken \xff").Write()));
    EXPECT_TRUE(json.Remove("z"));
    EXPECT_FALSE(json.Find("z"));
}

TEST(Json, SaysWhereSomethingIsWrong)
{
    auto json = Json::Parse(R"({"rewards": [{"kind": "Pear"}, {"kind": "Plum"}], "big": 300, "text": "12"})");
    // Each message begins with the path to the bad value, such as rewards[1].kind, or with the
    // document's name and the position in it.
    struct
    {
        std::function<void()> read;
        const char* message;
    } cases[] = {
        {[&] { json.Get<std::vector<Reward>>("rewards"); },
         "rewards[1].kind: expected the name of a known value, found \"Plum\""},
        {[&] { json.Get<std::uint8_t>("big"); }, "big: expected a whole number from 0 to 255, found 300"},
        {[&] { json.Get<int>("text"); }, "text: expected a whole number, found \"12\""},
        {[&] { json.Get<float>("missing"); }, "missing: expected a number, found nothing"},
        {[&] { json["big"].As<Color>(); }, "expected a list, found 300"},
        {[&] { Json("#12345g").As<Color>(); }, "expected a colour"},
        {[&] { Json(0.5).As<int>(); }, "expected a whole number, found 0.5"},
        {[&] { Json(1e300).As<float>(); }, "expected a smaller number"},
        {[&] { Json::Parse("{\n  \"a\": 1,\n  oops}", "level_7.json"); }, "level_7.json:3:3: syntax error"},
        {[&] { Json::Parse("", "empty.json"); }, "empty.json:1:1: "},
        {[&] { Json::Parse("[1e999]", "big.json"); }, "big.json:1:"},
        {[&] { Json::Parse("\"\xff\"", "latin.json"); }, "latin.json:1:"},
        {[&] { Json::Parse(std::string(100'000, '['), "deep.json"); }, "deep.json: nested deeper than 200 levels"},
    };
    for (auto& [read, message] : cases)
        EXPECT_THAT(ErrorOf(read), HasSubstr(message));
}

TEST(Json, KeepsShortNumbersThroughFloats)
{
    // 16777217 is 2^24 + 1 and already becomes 16777216 as a float; 3.4028235e38 is the largest
    // float. The comparison is exact, so each must be written with enough digits.
    for (float value : {0.1f, 1 / 3.0f, 16777217.0f, 1e-30f, 3.4028235e38f})
        EXPECT_EQ(Json::Parse(Json(value).Write()).As<float>(), value);
}

TEST(Json, ChangesMergeIntoADocument)
{
    auto document =
        Json::Parse(R"({"coins": 5, "init": {"terms": {"agreed": 1}, "tips": 3}, "name": "Ada", "old": 1})");
    auto changes =
        Json::Parse(R"({"init": {"terms": {"seen": true}}, "name": {"first": "Ada"}, "old": null, "new": {}})");
    // DeletedMember removes a member, whereas a plain null in the changes is stored as null, as
    // "old" shows.
    changes.Set("coins", DeletedMember);
    changes.Find("init")->Set("tips", DeletedMember);
    // The marker must not end up in the document, even where the whole object is new: "new"
    // arrives empty.
    changes.Find("new")->Set("nothing", DeletedMember);
    Merge(document, changes);
    EXPECT_EQ(document.Write(),
              R"({"init":{"terms":{"agreed":1,"seen":true}},"name":{"first":"Ada"},"old":null,"new":{}})");
}
}
