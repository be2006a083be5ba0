#pragma once

#include "actions/bubble_actions_executor.h"
#include "engine/drawing/window.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "grid/views/bubble_spawner.h"
#include "grid/views/bubble_views_repository.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

namespace velmora
{
// A grid on screen that plays what a shot does to it, with everything that a level has for that.
class PlayField : public testing::Test
{
protected:
    PlayField();
    ~PlayField() override;

    template <class T>
    T& Get()
    {
        return Scene::Newest().GetContainer()->Resolve<T>();
    }
    // As a picture, see tests/grid/picture.h.
    void Hang(std::string_view picture);
    void Clear();
    // A shot arrives in a free cell. What still plays of the one before ends.
    Task<> Shoot(Vec2Int cell, GridItemType type);
    IBubbleView& At(int x, int y) { return *Get<BubbleViewsRepository>().GetTop({x, y}); }
    // How many hang on the grid.
    int CountBubbles();
    int ArrivedAtGoal();

    // Plays until the player could go on, and tells how long that took.
    double Wait(const Task<>& run, double longest = 20);

    CancellationSource shot;
    std::vector<std::string> errors;
    LogListener listener = NoteLog(errors, Severity::Error);

private:
    bool _isBegun = false;
};
}
