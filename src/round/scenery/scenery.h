#pragma once

#include "account/user_model.h"
#include "engine/scene/component_type.h"

#include <string>
#include <vector>

namespace velmora
{
// What lies behind the levels. Every few levels it is another hour or another season there: the same pictures in other
// colours, and what belongs to that time, as stars or snow.
//
// Each time is a file in assets/palettes. Sprites below this object that name theirs ("level/bay:day") are shown in the
// current one's. Of the objects under `onlyThen` there is the one with its name.
class Scenery : public Component
{
public:
    static void Describe(Fields<Scenery>& fields);
    void Construct(const IUserModel* user) { _level = user ? user->UserLevel() : 1; }

    void Show(const std::string& time);

protected:
    void Awake() override;

private:
    std::vector<std::string> _times;
    int _levelsEach = 10;
    Ref<SceneObject> _onlyThen;
    int _level = 1;
};
}
