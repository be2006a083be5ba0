/*
 * Finds the picture for a face id and sees that the player's saved id is one from the list.
 * GetAvatarOrRandom goes through the strict GetAvatar twice, first for the wanted id and then for
 * a drawn one. AvatarInitializer checks the id alone, so a face whose picture is gone keeps its
 * saved id.
 */
#include "live_events/rivals/avatar_settings.h"

#include "engine/base/log.h"
#include "foundation/random/visual_random.h"

#include <algorithm>

namespace velmora
{
void AvatarSettings::Avatar::Describe(Fields<Avatar>& fields)
{
    fields("guid", &Avatar::Guid)("sprite", &Avatar::Sprite);
}

std::string AvatarSettings::GetRandomAvatarGuid() const
{
    return Avatars.at(VisualRandomInt(0, static_cast<int>(Avatars.size()))).Guid;
}

std::optional<engine::Sprite> AvatarSettings::GetAvatar(const std::string& guid) const
{
    auto avatar = std::ranges::find(Avatars, guid, &Avatar::Guid);
    if (avatar == Avatars.end() || !engine::Sprite::Exists(avatar->Sprite))
        return {};
    return engine::Sprite(avatar->Sprite);
}

std::optional<engine::Sprite> AvatarSettings::GetAvatarOrRandom(const std::string& guid) const
{
    if (auto avatar = GetAvatar(guid))
        return avatar;
    LogError("Cannot find sprite for avatar, spriteGuid=\"{}\"", guid);
    // Faces without a picture are left out before the draw: with three faces and one picture
    // missing, the draw is between two.
    std::vector<std::string> others;
    for (auto& avatar : Avatars)
        if (engine::Sprite::Exists(avatar.Sprite))
            others.push_back(avatar.Guid);
    if (!others.empty())
        return GetAvatar(others[VisualRandomInt(0, static_cast<int>(others.size()))]);
    LogError("Avatars count is zero");
    return {};
}

void AvatarInitializer::Initialize()
{
    auto known = [&](auto& guid)
    { return std::ranges::find(_avatars.Avatars, guid, &AvatarSettings::Avatar::Guid) != _avatars.Avatars.end(); };
    if (auto guid = _user.UserAvatarGuid(); !guid || !known(*guid))
        _user.SetUserAvatarGuid(_avatars.GetRandomAvatarGuid());
}
}
