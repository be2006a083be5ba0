#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/context_queries.h"
#include "round/characters/diz/diz_character_throw_grid_item_action_vo.h"
#include "tests/actions/scripted_random.h"
#include "tests/grid/picture.h"
#include "tests/grid/test_level.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <sstream>
#include <string>
#include <vector>

// The rules of the game as a table of pictures: the grid before, with the touched cell in brackets, and what happens
// then. See Picture for how a grid is drawn. An action reads
//
//     0: SequentialPop 1_1 0_0 1_0 by 1_1, match
//
// its step, its kind, the cells of its items, the cells of what set it off. Items keep the name of the cell they
// stood in before the shot; where a cell has layers, the item's type is added: 1_1.Cloud. The Trigger, which begins
// every shot, isn't written; when a rule took it away, the first line says "no Trigger".
namespace velmora
{
struct Play
{
    const char* Name;
    const char* Grid;
    const char* Actions;            // a line each
    std::deque<double> Random = {}; // what the game draws, see ScriptedRandom
    int CellingRow = -1;
};

class ActionsText
{
public:
    explicit ActionsText(const BubblesGameFieldRepository& before)
        : _before(before)
    {
    }

    std::string Of(const ActionList& actions) const
    {
        std::string text;
        bool isTriggered = false;
        for (auto& action : actions)
            if (action->ActionType == BubbleActionType::Trigger)
                isTriggered = true;
            else
                text += Of(*action) + "\n";
        return isTriggered ? text : "no Trigger\n" + text;
    }

    std::string Of(const BubblesActionVo& action) const
    {
        auto text = fmt::format("{}: {}", action.Order(), EnumName(action.ActionType));
        for (auto id : action.GridItemIds)
            text += " " + NameOf(id);
        text += Details(action);
        if (!action.TriggeredGridItemIds.empty())
            text += " by";
        for (auto id : action.TriggeredGridItemIds)
            text += " " + NameOf(id);
        if (IsDestroySilently(action))
            text += ", silent";
        if (action.IsMatch)
            text += ", match";
        return text;
    }

private:
    std::string NameOf(GridItemId id) const
    {
        auto cell = _before.TryGetCoordinate(id);
        if (!cell)
            return "?" + ToString(id);
        auto name = BubbleGridUtils::IdFromGridCoordinates(*cell);
        return _before.GetGridItems(*cell).size() < 2 ? name
                                                      : fmt::format("{}.{}", name, EnumName(_before.GetType(id)));
    }

    template <class Values>
    static std::string To(const Values& values)
    {
        std::string text = " to";
        for (auto value : values)
            if constexpr (std::is_enum_v<decltype(value)>)
                text += fmt::format(" {}", EnumName(value));
            else
                text += " " + BubbleGridUtils::IdFromGridCoordinates(value);
        return text;
    }

    std::string Details(const BubblesActionVo& action) const
    {
        switch (action.ActionType)
        {
        case BubbleActionType::Relocate:
            return To(static_cast<const RelocateBubbleActionVo&>(action).NewGridCoordinates);
        case BubbleActionType::RelocateGroup:
            return To(std::vector{static_cast<const RelocateGroupActionVo&>(action).NewCoordinates.at(0)});
        case BubbleActionType::ProjectileMovement:
            return To(static_cast<const ProjectileMovementBubbleActionVo&>(action).TargetCoordinates);
        case BubbleActionType::ChangeGridItemType:
            return To(static_cast<const ChangeGridItemTypeActionVo&>(action).ChangeToGridItemTypes);
        case BubbleActionType::ChangeGridItemColor:
            return To(static_cast<const ChangeColorActionVo&>(action).ChangeToGridItemColors);
        case BubbleActionType::PaintAndChangeGridItemType:
        {
            auto& paint = static_cast<const PaintAndChangeGridItemTypeActionVo&>(action);
            return To(paint.ChangeToGridItemTypes) + " from " + NameOf(paint.PainterGridItemId);
        }
        case BubbleActionType::Add:
        {
            std::string text;
            for (auto& [position, types] : static_cast<const AddGridItemActionVo&>(action).Payload)
            {
                text += " " + BubbleGridUtils::IdFromGridCoordinates(position);
                for (auto type : types)
                    text += fmt::format("+{}", EnumName(type));
            }
            return text;
        }
        case BubbleActionType::DizCharacterThrowGridItemType:
        {
            std::vector<GridItemType> types;
            for (auto& item : static_cast<const DizCharacterThrowGridItemActionVo&>(action).ReplaceToGridItems)
                types.push_back(item.Type);
            return To(types);
        }
        default:
            return "";
        }
    }

    const BubblesGameFieldRepository& _before;
};

// Shoots at the grid with these rules in force. The rules are bound once, so a case also tells that they remember
// nothing of the case before.
inline void ExpectPlays(All<IBubbleMatcher> rules, const std::vector<Play>& plays)
{
    struct Shown : IGameFieldSource
    {
        BubblesGameFieldRepository CreateGameField() const override { return Field->Clone(); }
        const BubblesGameFieldRepository* Field = nullptr;
    } shown;
    DestroyableBubblesConfig destroyable;
    BubbleActionsContextAnalyzer contextAnalyzer(destroyable, std::move(rules));
    BubbleActionsAnalyzer analyzer(contextAnalyzer, shown, destroyable, {});

    for (auto& play : plays)
    {
        SCOPED_TRACE(play.Name);
        Picture before(play.Grid, play.CellingRow);
        shown.Field = &before.Field;
        ScriptedRandom random(play.Random);

        std::string expected;
        std::istringstream lines(play.Actions);
        for (std::string line; std::getline(lines, line);)
            if (auto start = line.find_first_not_of(' '); start != line.npos)
                expected += line.substr(start) + "\n";
        EXPECT_EQ(ActionsText(before.Field).Of(analyzer.Analyze(before.Touched)), expected);
    }
}
}
