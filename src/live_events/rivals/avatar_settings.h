#pragma once

#include "account/user_model.h"
#include "engine/container/lifecycle.h"
#include "engine/drawing/sprite.h"
#include "engine/scene/fields.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// assets/settings/avatars.json: the faces of players and rivals. Saved boards and players name them by their ids, so an
// id stays with its face.
struct AvatarSettings
{
    struct Avatar
    {
        std::string Guid;
        std::string Sprite;

        static void Describe(Fields<Avatar>& fields);
    };
    std::vector<Avatar> Avatars;

    static void Describe(Fields<AvatarSettings>& fields) { fields("avatars", &AvatarSettings::Avatars); }

    // An error when there are none.
    std::string GetRandomAvatarGuid() const;
    // Nothing when there is no such face, or no picture of it.
    std::optional<engine::Sprite> GetAvatar(const std::string& guid) const;
    // Any other face for one that is missing; nothing when all are.
    std::optional<engine::Sprite> GetAvatarOrRandom(const std::string& guid) const;
};

// Gives a face to who has none, or one that is no more.
class AvatarInitializer : public IInitializable
{
public:
    AvatarInitializer(IUserModel& user, const AvatarSettings& avatars)
        : _user(user)
        , _avatars(avatars)
    {
    }
    void Initialize() override;

private:
    IUserModel& _user;
    const AvatarSettings& _avatars;
};
}
