#pragma once

#include "actions/bubble_actions_executor.h"
#include "engine/base/assets.h"
#include "engine/loop/frame_loop.h"
#include "engine/tasks/time.h"
#include "grid/views/bubble_spawner.h"
#include "grid/views/bubble_views_repository.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
// A level in which the test hangs what it wants, and sees what a shot does to it. Only the verdict never comes, since
// nobody fires: a shot is put where it arrives.
class PlayField : public testing::Test
{
protected:
    explicit PlayField(const std::filesystem::path& levelFile = AssetPath("levels/gallery.json"));
    ~PlayField() override;

    template <class T>
    T& Get()
    {
        return player.Get<T>();
    }
    // As a picture, see tests/grid/picture.h. The level begins with the first.
    void Hang(std::string_view picture);
    void Clear();
    // A shot arrives in a free cell. What still plays of the one before ends.
    Task<> Shoot(Vec2Int cell, GridItemType type);
    IBubbleView& At(int x, int y) { return *Get<BubbleViewsRepository>().GetTop({x, y}); }
    int CountBubbles() { return player.CountBubbles(); }
    int ArrivedAtGoal();

    // Plays until the player could go on, and tells how long that took.
    double Wait(const Task<>& run, double longest = 20);

    Player player;
    CancellationSource shot;
    std::vector<std::string>& errors = player.errors;

private:
    std::string _initialGrid;
};
}
