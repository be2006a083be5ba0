#pragma once

#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"
#include "game.h"

#include <optional>
#include <string>

namespace velmora
{
// What makes the best rows of a board shine. Names of sprites; without a crown there is none.
struct PlayerRowLook
{
    std::string Ribbon;
    std::string IconBase;
    std::string Crown;

    static void Describe(Fields<PlayerRowLook>& fields);
};

// Rivals always have a name. A player without one is "Me".
std::string NameInList(const std::optional<std::string>& name);

// One player or rival in a list: place, face, name, score and what the place wins.
//
//     auto& row = Template<PlayerRow>("PlayerRow").Create(&rows);
//     row.SetPlace(IntExtensions::ToOrdinal(place));
//     row.SetName(user.UserName());
class PlayerRow : public Component
{
public:
    static void Describe(Fields<PlayerRow>& fields);

    // With the point in the world that a tooltip about the reward points at.
    Event<Vec2> RewardClicked;

    void SetPlace(std::string text) { _place->SetText(std::move(text)); }
    void SetLook(const PlayerRowLook& look);
    void SetFace(const Sprite& face) { _face->SetSprite(face); }
    void SetName(const std::optional<std::string>& name) { _name->SetText(NameInList(name)); }
    void SetScore(std::string text) { _score->SetText(std::move(text)); }
    // It fills the place for it. Null: this place wins nothing.
    void SetReward(SceneObject* reward);

protected:
    void Awake() override { _reward->Clicked.Add(this, &PlayerRow::OnRewardClicked); }

private:
    void OnRewardClicked();

    Ref<Label> _place;
    Ref<Image> _ribbon;
    Ref<Image> _iconBase;
    Ref<Image> _face;
    Ref<Image> _crown;
    Ref<Label> _name;
    Ref<Label> _score;
    Ref<Button> _reward;
};
}
