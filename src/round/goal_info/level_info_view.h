#pragma once

#include "engine/scene/component_type.h"
#include "engine/scene/template.h"
#include "game.h"
#include "level/file/level_goal_type.h"

#include <string>

namespace velmora
{
// What a level asks of the player: a picture, and the words for it. Before the level and after a lost one.
class LevelInfoView : public Component
{
public:
    static void Describe(Fields<LevelInfoView>& fields);
    class Factory;

    const std::string& Text() const { return _text; }

private:
    std::string _text;
};

class LevelInfoView::Factory
{
public:
    LevelInfoView& Create(const LevelGoalVO& goal) const;
};
}
