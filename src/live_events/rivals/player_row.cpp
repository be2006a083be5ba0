/*
 * Fills one row of a rivals list with what its owner sets, and turns a press on the reward into a
 * world position for a tooltip. The look can be set again, since each call also switches the crown
 * on or off.
 */
#include "live_events/rivals/player_row.h"

#include "engine/scene/component_type.h"

namespace velmora
{
namespace
{
const RegisterComponent<PlayerRow> PlayerRowRegistered;
}

std::string NameInList(const std::optional<std::string>& name)
{
    return name && !name->empty() ? *name : "Me";
}

void PlayerRowLook::Describe(Fields<PlayerRowLook>& fields)
{
    fields("ribbon", &PlayerRowLook::Ribbon)("iconBase", &PlayerRowLook::IconBase)("crown", &PlayerRowLook::Crown);
}

void PlayerRow::Describe(Fields<PlayerRow>& fields)
{
    fields("place", &PlayerRow::_place)("ribbon", &PlayerRow::_ribbon);
    fields("iconBase", &PlayerRow::_iconBase)("face", &PlayerRow::_face)("crown", &PlayerRow::_crown);
    fields("name", &PlayerRow::_name)("score", &PlayerRow::_score)("reward", &PlayerRow::_reward);
}

void PlayerRow::SetLook(const PlayerRowLook& look)
{
    _ribbon->SetSprite(Sprite(look.Ribbon));
    _iconBase->SetSprite(Sprite(look.IconBase));
    if (!look.Crown.empty())
        _crown->SetSprite(Sprite(look.Crown));
    _crown->Object().SetActive(!look.Crown.empty());
}

void PlayerRow::SetReward(SceneObject* reward)
{
    // The new reward may already be a child here, so it is spared while the old ones are
    // destroyed.
    for (auto* old : _reward->Object().Children())
        if (old != reward)
            old->Destroy();
    _reward->Object().SetActive(reward);
    if (!reward)
        return;
    reward->SetParent(&_reward->Object(), false);
    reward->SetPlacement({.anchorMin = {0, 0}, .anchorMax = {1, 1}, .size = {0, 0}});
}

void PlayerRow::OnRewardClicked()
{
    auto& box = _reward->Object();
    // The point is the middle of the box's left edge: a local rect from x -40 to 40 and y -30 to
    // 30 gives (-40, 0).
    RewardClicked(box.ToWorld({box.LocalRect().x, box.LocalRect().Center().y}));
}
}
