/*
 * Picks the time that fits the player's level when the object awakes, then switches the sprites
 * and objects below it to match; Construct has to set the level before that.
 */
#include "round/scenery/scenery.h"

#include "engine/visuals/sprite_renderer.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<Scenery> SceneryRegistered;
}

void Scenery::Describe(Fields<Scenery>& fields)
{
    fields("times", &Scenery::_times)("levelsEach", &Scenery::_levelsEach);
    fields("onlyThen", &Scenery::_onlyThen);
}

void Scenery::Awake()
{
    // With 10 levels each and 3 times, level 10 still gives 0, level 11 gives 1, and level 31
    // gives 3, which wraps to the first time.
    auto past = static_cast<std::size_t>(std::max(_level - 1, 0) / std::max(_levelsEach, 1));
    if (!_times.empty())
        Show(_times[past % _times.size()]);
}

void Scenery::Show(const std::string& time)
{
    for (auto* picture : Object().GetAllInChildren<SpriteRenderer>(true))
    {
        auto& name = picture->GetSprite().Name();
        // For "night", "level/bay:day" becomes "level/bay:night"; a name without a colon keeps its
        // sprite.
        if (auto colon = name.find(':'); colon != name.npos)
            picture->SetSprite(Sprite(name.substr(0, colon + 1) + time));
    }
    if (_onlyThen)
        for (auto* object : _onlyThen->Children())
            object->SetActive(object->Name() == time);
}
}
