/*
 * Checks that a wait wrapped in EndInTimeAsync ends successfully within 21 seconds of play, while
 * a single frame of 3600 seconds doesn't use that time up.
 */
#include "rooms/view/room_presenter.h"

#include "engine/loop/frame_loop.h"
#include "engine/tasks/waits.h"

#include <gtest/gtest.h>

namespace velmora
{
namespace
{
TEST(RoomShows, AreGivenUpWhenTheyHangButNotWhileTheWindowIsMinimised)
{
    auto show = RoomPresenter::EndInTimeAsync(Delay(1e6));
    FrameLoop::Step();
    FrameLoop::Step(3600);
    FrameLoop::Step();
    EXPECT_FALSE(show.IsDone());
    FrameLoop::Play(21);
    EXPECT_TRUE(show.IsSuccessful());
    Waits::CancelAll();
}
}
}
