#pragma once

#include "animation/effect.h"
#include "engine/scene/template.h"
#include "engine/tasks/task.h"
#include "engine/tweens/tween.h"
#include "engine/widgets/scroll_view.h"
#include "live_events/rivals/player_row.h"

namespace velmora
{
// The rows of a board, and its great moment: the rivals slide in, the list runs down to the player's place, and the
// player's row climbs past the last of those it has beaten while its place and its points count up. From then on that
// row stays in sight, at the edge of the list when this is scrolled on.
class LeaderboardRows : public Component
{
public:
    static void Describe(Fields<LeaderboardRows>& fields);

    // In the order of their places.
    PlayerRow& AddRow(bool isPlayer);
    // The player's place and points as they are counted.
    Event<int, int> PlayerCounted;

    // Where what the player has won is shown, in the world.
    Vec2 PlayersPrize() const { return _player->GetInChildren<Button>(true)->Object().Position(); }

    // The rows come in. Ends when the player's row has its place.
    Task<> ShowAsync(int playerPlace, int playerScore);

protected:
    void LateUpdate() override { PlacePlayer(); }

private:
    float RowStep() const;
    int VisibleRows() const;
    void SlideIn();
    Task<> ScrollToPlayerPlace(int playerPlace);
    Task<> ClimbAsync(int playerPlace, int rowsBelow);
    void PlacePlayer();

    Ref<ScrollView> _list;
    Template<PlayerRow> _row{"PlayerRow"};
    Template<PlayerRow> _playerRow{"MyPlayerRow"};
    Ref<Effect> _landingEffect;

    std::vector<Ref<SceneObject>> _rows; // the player's is an empty place, over which their row stands
    Ref<SceneObject> _playersPlace;
    Ref<SceneObject> _player;
    float _rowsToClimb = 0;
};
}
