#pragma once

#include "animation/tweens/transformation_effects.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"
#include "rooms/model/rooms_config.h"

namespace velmora
{
// One task in the list: its picture, its name, and a button that says how many stars it takes. A task that was just
// bought has a tick in the button's place.
class TaskWindowItemView : public Component
{
public:
    static void Describe(Fields<TaskWindowItemView>& fields);

    Event<TaskWindowItemView&> DoItButtonClicked;

    void Init(TaskConfigPtr task, bool isBought, float appearDelaySeconds);
    const TaskConfigPtr& Task() const { return _task; }
    Button& DoItButton() const { return *_doItButton; }
    // Where the stars fly to that pay for it.
    Vec2 StarPosition() const { return _starIcon->Position(); }

    void Blink()
    {
        if (!_blinkEffect->IsPlaying())
            _blinkEffect->Play();
    }
    engine::Task<> ButtonDisappearAsync() { return _buttonDisappearEffect->PlayAsync(Token()); }
    // The tick comes; a moment later the task leaves the list.
    engine::Task<> CompleteAsync();
    // To where the list has put it, from where it was before.
    engine::Task<> MoveFromAsync(Vec2 localPosition);

protected:
    void Start() override;

private:
    TaskConfigPtr _task;
    float _appearDelaySeconds = 0;

    Ref<Image> _icon;
    Ref<Label> _title;
    Ref<Label> _price;
    Ref<Button> _doItButton;
    Ref<SceneObject> _starIcon;
    Ref<SceneObject> _burst;
    Ref<Effect> _appearEffect;
    Ref<Effect> _disappearEffect;
    Ref<Effect> _buttonDisappearEffect;
    Ref<Effect> _blinkEffect;
    Ref<Effect> _completeEffect;
    Ref<MoveEffect> _moveUpEffect;
};
}
