#pragma once

#include "engine/scene/component_type.h"
#include "engine/widgets/label.h"
#include "game.h"

namespace velmora
{
// The awning over the grid: which level it is, and what is left to do. Helper characters may stand on it.
class LevelTopPanelView : public Component
{
public:
    static void Describe(Fields<LevelTopPanelView>& fields);

    SceneObject& CharactersContainer() const { return *_charactersContainer; }
    // Where goals are shown: usually at the right, or one at the left, or one that hangs below the middle.
    SceneObject& GoalsContainer() const { return *_goalsContainer; }
    SceneObject& GoalsContainerLeft() const { return *_goalsContainerLeft; }
    SceneObject& GoalsContainerBottomCenter() const { return *_goalsContainerBottomCenter; }
    // Its lower edge is where the play field begins.
    SceneObject& BackgroundRectTransform() const { return *_backgroundRectTransform; }
    // Holds the panels that count something down, in its middle.
    SceneObject& RootTransform() const { return *_rootTransform; }
    // A second one takes the place of the level's name.
    void AddToMiddle(SceneObject& panel);
    // Levels that are played for points have a background of their own.
    SceneObject& RegularBackground() const { return *_regularBackground; }
    SceneObject& ScoreBackground() const { return *_scoreBackground; }
    // The level's name and its goals.
    SceneObject& Labels() const { return *_labels; }
    // All but the characters.
    SceneObject& ElementsRectTransform() const { return *_elementsRectTransform; }
    float CharactersOffsetY() const { return _charactersOffsetY; }

    void SetLevel(int level) { SetTitle("Level " + std::to_string(level)); }
    void SetTitle(std::string title) { _levelLabel->SetText(std::move(title)); }
    // For what hangs below it: the play field begins so much lower.
    void MakeRoomBelow(float height);

private:
    Ref<SceneObject> _charactersContainer;
    Ref<SceneObject> _goalsContainer;
    Ref<SceneObject> _goalsContainerLeft;
    Ref<SceneObject> _goalsContainerBottomCenter;
    Ref<SceneObject> _backgroundRectTransform;
    Ref<SceneObject> _rootTransform;
    Ref<SceneObject> _regularBackground;
    Ref<SceneObject> _scoreBackground;
    Ref<SceneObject> _labels;
    Ref<SceneObject> _elementsRectTransform;
    float _charactersOffsetY = 125;
    Ref<Label> _levelLabel;
};
}
