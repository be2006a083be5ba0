#pragma once

#include "engine/scene/component_type.h"
#include "engine/tweens/sequence.h"
#include "engine/tweens/tweens.h"

#include <optional>
#include <vector>

namespace engine
{
// One step of an authored sequence: some changes of one object, all at the same time.
struct TweenStep
{
    Ref<SceneObject> target;
    float seconds = 0.5f;
    float delay = 0;
    Ease ease = Ease::OutQuad;
    bool isJoined = false; // begins together with the step before
    std::optional<Vec2> move;
    Space space = Space::Local; // of the move
    std::optional<Vec2> scale;
    std::optional<float> rotate;
    std::optional<float> fade; // a sprite, a widget or a group of them
    std::optional<Color> tint;
    std::optional<bool> active; // as the step begins

    static void Describe(Fields<TweenStep>& fields);
};

// A sequence of tweens that a template holds ready:
//
//     "TweenSequencer": {"steps": [
//         {"target": "Star", "scale": [1.2, 1.2], "seconds": 0.2, "ease": "OutBack"},
//         {"target": "Star", "move": [0, 3], "fade": 0},
//         {"target": "Glow", "join": true, "active": true}
//     ]}
class TweenSequencer : public Component
{
public:
    static void Describe(Fields<TweenSequencer>& fields);

    // What is changed here counts from the next play on.
    std::vector<TweenStep>& Steps() { return _steps; }

    // From the beginning, also when it plays already. A step whose target is gone is left out.
    Tween Play();
    // What it plays, or played last.
    const Tween& Playing() const { return _playing; }

protected:
    void OnEnable() override;

private:
    std::vector<TweenStep> _steps;
    int _loops = 1;
    Loop _loop = Loop::Restart;
    bool _playOnAwake = false;
    Tween _playing;
};
}
