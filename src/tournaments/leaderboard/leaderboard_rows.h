#pragma once

#include "animation/effect.h"
#include "engine/scene/template.h"
#include "engine/tasks/task.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/scroll_view.h"
#include "live_events/rivals/player_row.h"

namespace velmora
{
// The rows of a board, and its great moment: the last rivals slide in, and from behind them the player's row climbs to
// its place, past all whom it has beaten, while its points count up. From then on that row stays in sight, at the edge
// of the list when this is scrolled on.
class LeaderboardRows : public Component
{
public:
    static void Describe(Fields<LeaderboardRows>& fields);

    // In the order of their places.
    PlayerRow& AddRow(bool isPlayer);
    // When all are there: a duel takes less room than a race of fifty.
    void FitRows();
    // The player's place and points as they are counted.
    Event<int, int> PlayerCounted;

    // Where what the player has won is shown, in the world.
    Vec2 PlayersPrize() const { return _player->GetInChildren<Button>(true)->Object().Position(); }

    // Nothing is seen before. Ends when the player's row has its place.
    Task<> ShowAsync(int playerPlace, int playerScore);

protected:
    void LateUpdate() override { PlacePlayer(); }

private:
    float RowStep() const;
    int VisibleRows() const;
    // How far the list is scrolled when the player's place is the last in sight, or the list's top is.
    float ScrollFor(int playerPlace) const;
    void SlideIn();
    Task<> ClimbAsync(int playerPlace, int playerScore);
    void MoveBeaten(int playerPlace);
    void PlacePlayer();

    Ref<ScrollView> _list;
    Template<PlayerRow> _row{"PlayerRow"};
    Template<PlayerRow> _playerRow{"MyPlayerRow"};
    Ref<CanvasGroup> _group;

    struct Row
    {
        Ref<SceneObject> object; // the player's is an empty place, over which their row stands
        float y = 0;             // in the end
    };
    std::vector<Row> _rows;
    Ref<SceneObject> _playersPlace;
    Ref<SceneObject> _player;
    float _rowsToClimb = 0;
};
}
