#pragma once

#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "game.h"

namespace velmora
{
// How the level ended, and the way on.
class LevelResultPanel : public Component
{
public:
    static void Describe(Fields<LevelResultPanel>& fields);

    struct Words
    {
        std::string title;
        std::string text;
        std::string button;
    };
    // Until the player presses the button.
    Task<> ShowAsync(Words words, CancellationToken token);
    bool IsShown() const { return _popup->IsActiveSelf(); }

private:
    Ref<SceneObject> _backdrop;
    Ref<SceneObject> _popup;
    Ref<Label> _title;
    Ref<Label> _text;
    Ref<Button> _button;
    Ref<Label> _buttonText;
};
}
