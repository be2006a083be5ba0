#pragma once

#include "engine/tweens/tween.h"
#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "ui/lobby/hidable_panel.h"

namespace velmora
{
// The coins counter, with a plus to buy some. Coins that the player wins fly to its icon.
class CoinsTopPanel : public HidablePanel
{
public:
    enum class Location
    {
        LeftTop = 0,
        MiddleTop = 1
    };
    static void Describe(Fields<CoinsTopPanel>& fields);

    SceneObject& Icon() const { return *_icon; }
    Button& PlusButton() const { return *_plusButton; }
    SceneObject& PlusButtonHolder() const { return *_plusButtonHolder; }
    void SetCount(int value);
    // Lets the number run there.
    void CountTo(int value);
    void SetLocation(Location location);

private:
    void Show(int value);

    Ref<Label> _counter;
    Ref<SceneObject> _icon;
    Ref<Button> _plusButton;
    Ref<SceneObject> _plusButtonHolder;
    // Objects that stand where the panel can be.
    Ref<SceneObject> _leftTop;
    Ref<SceneObject> _middleTop;
    Tween _counting;
    int _shown = 0;
};
}
