#pragma once

#include "engine/events/message_dispatcher.h"
#include "engine/scene/component_type.h"
#include "game.h"

namespace velmora
{
// The shooter's eyes. They follow the aim, and close in joy over a good shot and a won level, or in sorrow over a loss.
class ShooterFace : public Component
{
public:
    static void Describe(Fields<ShooterFace>& fields);

    void BeGlad() { Feel("Glad"); }
    void BeSorry() { Feel("Sorry"); }
    // From now on.
    void Cheer() { Feel("Cheer"); }

protected:
    void Awake() override;
    void Update() override;

private:
    void OnAimingPositionChanged(const Message& message);
    void Feel(const char* mood);

    std::vector<Ref<SceneObject>> _pupils; // each in the middle of its eye
    Vec2 _watched;                         // from the object, when nobody aims
    Vec2 _aim;
    double _aimedUntil = 0;
};
}
