/*
 * Checks an editor level against the rules a good level must keep. Each rule is a class without
 * state that reads the model and returns a message, or nothing when the rule holds or doesn't
 * apply. Two of the goal rules share Collectibles, which counts cells by what they hold.
 * InstallValidator binds the rules as IRuleChecker, and ModelValidator takes them all from the
 * container.
 */
#include "grid/grid_item_types.h"
#include "level/characters/level_character_model.h"
#include "tools/editor/check/model_validator.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

namespace velmora
{
namespace
{
using Fault = std::optional<std::string>;

// Looks at the items of the cell whichever layer they are on, shown or hidden.
bool HoldsAny(const BubbleEditorVo& cell, const GridItemTypeSet& types)
{
    return std::ranges::any_of(cell.TypesIndices, [&](auto& item) { return types.Contains(item.Type); });
}

// A level without a list of fail conditions has none, so the answer is then false for each type.
bool HasFailCondition(const BubbleEditorModel& model, LevelFailConditionType type)
{
    return model.FailConditions &&
           std::ranges::count(*model.FailConditions, type, &LevelFailConditionPayload::LevelFailConditionType) > 0;
}

// In how many cells there is something to collect.
struct Collectibles
{
    explicit Collectibles(const BubbleEditorModel& model)
    {
        for (auto& cell : model.EditorBubbles)
        {
            // Each test adds 0 or 1, so a cell with two fruits counts once, while one with a fruit
            // and a hat adds to both counts.
            creatures += HoldsAny(cell, GridItemTypes::Creatures);
            fruits += HoldsAny(cell, GridItemTypes::Fruits);
            hats += HoldsAny(cell, GridItemTypes::Hats);
        }
    }
    // With 3 creatures, 0 fruits and 2 hats this gives 2.
    int Kinds() const { return (creatures > 0) + (fruits > 0) + (hats > 0); }

    int creatures = 0, fruits = 0, hats = 0;
};

class ShouldNotBeRocksAtTheTopRule : public IRuleChecker
{
public:
    Fault Check(const BubbleEditorModel& model) const override
    {
        // The underscore matters: an id ending in "_10" doesn't match. The first rock found ends
        // the search.
        for (auto& cell : model.EditorBubbles)
            if (cell.Coordinate.ends_with("_0") && HoldsAny(cell, {GridItemType::Rock}))
                return "Should not be rocks on the top line of the level";
        return {};
    }
};

class ShouldBeOnlyOneKindOfCollectiblesRule : public IRuleChecker
{
public:
    Fault Check(const BubbleEditorModel& model) const override
    {
        Collectibles found(model);
        // No collectibles at all is a fault here just as two kinds are, but only under the collect
        // goal.
        if (!model.HasGoal(LevelGoalType::CollectBubbles) || found.Kinds() == 1)
            return {};
        return fmt::format("If the goal is collect - there is one (and only one) of unicorns, fruit, or hat in a "
                           "level\nIn current stage we have:\n- {} creatures\n- {} fruits\n- {} hats",
                           found.creatures, found.fruits, found.hats);
    }
};

class ShouldBeRightGoalCollectiblesRule : public IRuleChecker
{
public:
    Fault Check(const BubbleEditorModel& model) const override
    {
        using enum LevelGoalType;
        Collectibles found(model);
        // One such goal is enough, even beside a collect goal, so a level with both CollectBubbles
        // and LeadUp fails as soon as it has a fruit.
        bool isWithoutCollecting = model.HasGoal(CleaAllBubbles) || model.HasGoal(LeadUp) || model.HasGoal(BonusLevel);
        if (!isWithoutCollecting || found.Kinds() == 0)
            return {};
        return fmt::format("If the goal is clear-all, lead-bird or bonus-level - there are no unicorns, fruit, or hat "
                           "in the level.\nIn current stage we have:\n- {} creatures\n- {} fruits\n- {} hats",
                           found.creatures, found.fruits, found.hats);
    }
};

class DizCharacterConfigurationRuleChecker : public IRuleChecker
{
public:
    Fault Check(const BubbleEditorModel& model) const override
    {
        auto& checkpoints = model.DizCharacterProgressionConfig;
        // A missing list and an empty one are the same fault. For another character the list isn't
        // looked at.
        if (model.CharacterId() != EnumName(CharacterId::Diz) || (checkpoints && !checkpoints->empty()))
            return {};
        return "Diz Character should have at least one checkpoint";
    }
};

class ShouldBeCoinsOnBonusLevelRule : public IRuleChecker
{
public:
    Fault Check(const BubbleEditorModel& model) const override
    {
        // One cell with a coin is enough to pass, which is why the message can have its 0 as fixed
        // text.
        auto holdsCoins = [](auto& cell) { return HoldsAny(cell, GridItemTypes::Coins); };
        if (!model.HasGoal(LevelGoalType::BonusLevel) || std::ranges::any_of(model.EditorBubbles, holdsCoins))
            return {};
        return "If the goal is bonus-level - there should be Coins in a level\nIn current stage we have: 0 coins\n";
    }
};

// Covers need something to cover.
class ShouldNotBeRestrictedOnEmptyCellBubbles : public IRuleChecker
{
public:
    Fault Check(const BubbleEditorModel& model) const override
    {
        std::string cells;
        for (auto& cell : model.EditorBubbles)
        {
            // One item outside Covers is enough to accept the cell. IceFull with IceHalf alone is
            // listed; with a Rock beside them it isn't.
            if (!std::ranges::all_of(cell.TypesIndices, [](auto& item) { return Covers.Contains(item.Type); }))
                continue;
            std::vector<std::string_view> names;
            for (auto& item : cell.TypesIndices)
                names.push_back(EnumName(item.Type));
            // Each listed cell adds text, so an empty string afterwards means that no cell broke
            // the rule.
            cells += fmt::format("{}{} - {}", cells.empty() ? "" : "\n", cell.Coordinate, fmt::join(names, ", "));
        }
        if (cells.empty())
            return {};
        return "Can't place restricted bubbles on empty cell:\n" + cells;
    }

private:
    static constexpr GridItemTypeSet Covers =
        GridItemTypeSet{GridItemType::Poisoned,    GridItemType::IceFull,   GridItemType::IceHalf,
                        GridItemType::ChainRight,  GridItemType::ChainLeft, GridItemType::GolemClosed,
                        GridItemType::GolemOpened, GridItemType::Otter,     GridItemType::Cloud,
                        GridItemType::Snowflake} |
        GridItemTypes::ClosedBoxes;
};

class ShouldNotBeIceFullWithoutIceHalfRule : public IRuleChecker
{
public:
    Fault Check(const BubbleEditorModel& model) const override
    {
        // These views point into the model's own strings, which outlive this call.
        std::vector<std::string_view> cells;
        // The other way round passes this rule: IceHalf may be there without IceFull.
        for (auto& cell : model.EditorBubbles)
            if (HoldsAny(cell, {GridItemType::IceFull}) && !HoldsAny(cell, {GridItemType::IceHalf}))
                cells.push_back(cell.Coordinate);
        if (cells.empty())
            return {};
        return fmt::format("Can't place Ice top part without bottom one. Check coordinates: {}",
                           fmt::join(cells, ", "));
    }
};

class OutOfShotsFailConditionPresenceRule : public IRuleChecker
{
public:
    Fault Check(const BubbleEditorModel& model) const override
    {
        bool endsWithShots = HasFailCondition(model, LevelFailConditionType::OutOfShots);
        bool endsOtherwise = HasFailCondition(model, LevelFailConditionType::RowsCountExceeded) ||
                             model.HasGoal(LevelGoalType::BonusLevel);
        // Exactly one of the two must hold. RowsCountExceeded together with OutOfShots is a fault,
        // and so is a level with neither.
        if (endsWithShots != endsOtherwise)
            return {};
        return endsWithShots ? "OutOfShots should be FALSE when BonusLevel of RowsCountExceeded is TRUE"
                             : "OutOfShots should be TRUE. Did you forget to turn it on?";
    }
};
}

void InstallValidator(Container& container)
{
    // A new rule has no effect until it is bound here as IRuleChecker.
    container.Bind<ModelValidator>();
    container.Bind<ShouldNotBeRocksAtTheTopRule>().As<IRuleChecker>();
    container.Bind<ShouldBeOnlyOneKindOfCollectiblesRule>().As<IRuleChecker>();
    container.Bind<ShouldBeRightGoalCollectiblesRule>().As<IRuleChecker>();
    container.Bind<DizCharacterConfigurationRuleChecker>().As<IRuleChecker>();
    container.Bind<ShouldBeCoinsOnBonusLevelRule>().As<IRuleChecker>();
    container.Bind<ShouldNotBeRestrictedOnEmptyCellBubbles>().As<IRuleChecker>();
    container.Bind<ShouldNotBeIceFullWithoutIceHalfRule>().As<IRuleChecker>();
    container.Bind<OutOfShotsFailConditionPresenceRule>().As<IRuleChecker>();
}
}
