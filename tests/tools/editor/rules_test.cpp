/*
 * Checks which faults the editor finds in a level. Each case is a piece of JSON that is read,
 * turned into the editor's model and given to ModelValidator, and the faults it finds are joined
 * into one text and compared with the expected one. An empty text means that the level keeps the
 * rules.
 */
#include "tests/tools/editor/maker.h"
#include "tools/editor/check/model_validator.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(LevelRules, TellWhatIsWrong)
{
    // Shared by all cases, since ToEditorModel puts each level in the place of the one before.
    Maker maker;
    auto faultsOf = [&](const std::string& json)
    {
        BubbleEditorModelMapper::ToEditorModel(BubbleEditorModelMapper::ReadLevel("{" + json + "}", "test"),
                                               maker.Level());
        std::string faults;
        // Cuts each fault after its first line, or after the first cell if it lists cells below
        // "cell:", which is 6 characters long with its line break. Where that is not found, npos +
        // 6 wraps round to 5, and the search for the line break starts there.
        for (auto& fault : InEditor<ModelValidator>().FindFaults())
            faults += (faults.empty() ? "" : "|") + fault.substr(0, fault.find('\n', fault.find("cell:\n") + 6));
        return faults;
    };
    // These pieces end in a comma, so that a case can put further fields behind them.
    const std::string clear = R"("goals": [{"LevelGoalType": "CleaAllBubbles"}], )";
    const std::string collect = R"("goals": [{"LevelGoalType": "CollectBubbles"}], )";
    const std::string bonus = R"("goals": [{"LevelGoalType": "BonusLevel"}], )";
    // An empty list turns OutOfShots off. Leaving the field out keeps it on, which is why a bonus
    // level without this piece has a fault.
    const std::string noShots = R"("failConditions": [], )";
    const std::string oneKind =
        "If the goal is collect - there is one (and only one) of unicorns, fruit, or hat in a level";
    const std::string noKind =
        "If the goal is clear-all, lead-bird or bonus-level - there are no unicorns, fruit, or hat in the level.";
    const std::string cover = "Can't place restricted bubbles on empty cell:\n";
    // Many cases come in pairs that differ in one thing. A rock beside the first bubble is on the
    // top line, but enough commas move it to the next row. In "62;64,2;62;64" both cells have the
    // same covers, and only 0_0 is named, as 1_0 has a bubble beneath them. The last case breaks
    // two rules, and "|" parts its faults.
    struct
    {
        std::string level, faults;
    } cases[] = {
        {clear + R"("bubbles": "0,,,,,,,,,,6")", ""},
        {clear + R"("bubbles": "0,6")", "Should not be rocks on the top line of the level"},
        {collect + R"("bubbles": "18,18,37")", oneKind},
        {collect + R"("bubbles": "18,18,0")", ""},
        {collect + R"("bubbles": "0")", oneKind},
        {clear + R"("bubbles": "18")", noKind},
        {R"("goals": [{"LevelGoalType": "MaxScore"}], "bubbles": "27")", ""},
        {clear + R"("characterIds": ["Diz"], "bubbles": "0")", "Diz Character should have at least one checkpoint"},
        {clear + R"("characterIds": ["Vodid"], "bubbles": "0")", ""},
        {bonus + noShots + R"("bubbles": "0")", "If the goal is bonus-level - there should be Coins in a level"},
        {bonus + noShots + R"("bubbles": "89")", ""},
        {bonus + R"("bubbles": "89")", "OutOfShots should be FALSE when BonusLevel of RowsCountExceeded is TRUE"},
        {clear + noShots + R"("bubbles": "0")", "OutOfShots should be TRUE. Did you forget to turn it on?"},
        {clear + R"("failConditions": [{"LevelFailConditionType": "RowsCountExceeded"}], "bubbles": "0")", ""},
        {clear + R"("bubbles": "62;64,2;62;64")", cover + "0_0 - IceHalf, Poisoned"},
        {clear + R"("bubbles": "0;63")", "Can't place Ice top part without bottom one. Check coordinates: 0_0"},
        {clear + R"("bubbles": "63")",
         cover + "0_0 - IceFull|Can't place Ice top part without bottom one. Check coordinates: 0_0"},
    };
    for (auto& one : cases)
        EXPECT_EQ(faultsOf(one.level), one.faults) << one.level;
}
}
}
