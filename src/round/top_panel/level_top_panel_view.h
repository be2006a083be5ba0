#pragma once

#include "engine/scene/component_type.h"
#include "engine/widgets/label.h"
#include "game.h"

namespace velmora
{
// The bar over the grid: which level it is, and what is left to do.
class LevelTopPanelView : public Component
{
public:
    static void Describe(Fields<LevelTopPanelView>& fields);

    // Its lower edge is where the play field begins.
    SceneObject& Background() const { return *_background; }
    SceneObject& GoalsContainer() const { return *_goalsContainer; }
    void SetLevel(int level);
    void SetGoalItemsLeft(int count);

private:
    Ref<SceneObject> _background;
    Ref<SceneObject> _goalsContainer;
    Ref<Label> _levelLabel;
    Ref<Label> _goalLabel;
    std::optional<int> _goalItemsLeft;
};
}
