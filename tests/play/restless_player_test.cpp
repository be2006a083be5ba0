#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/visuals/camera.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/pointer.h"
#include "engine/widgets/slider.h"
#include "tests/engine/fake_program.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

#include <chrono>
#include <random>

namespace velmora
{
namespace
{
constexpr int Levels[]{0, 4, 12, 20, 35, 50, 65, 80, 95};
constexpr double SecondsOfPlay = 300;
constexpr double MostSecondsWithNothingToDo = 30;
using Clock = std::chrono::steady_clock;

// Presses whatever can be pressed, also while things come and go, shoots now and then, and pulls the plug. There must
// always be something to do next, and nothing may fail.
class Restless : public testing::TestWithParam<unsigned>
{
protected:
    void Play()
    {
        double idle = 0;
        for (_time = 0; _time < SecondsOfPlay && player.errors.empty();)
        {
            bool acts = Act();
            double pause = !acts ? 0.3 : Chance(0.3) ? 0.03 : Chance(0.5) ? 0.4 : 1.2;
            player.Wait(pause);
            _time += pause;
            idle = acts ? 0 : idle + pause;
            if (acts)
                _patience = InTenSeconds();
            if (idle > MostSecondsWithNothingToDo && Clock::now() > _patience)
                throw std::runtime_error("There is nothing to do");
            std::erase(player.errors, "This is no e-mail address"); // the player is told, too
        }
    }

    // The last things that were done.
    std::string Story() const
    {
        std::string story;
        for (std::size_t i = _story.size() - std::min<std::size_t>(_story.size(), 25); i < _story.size(); i++)
            story += _story[i] + "\n";
        return story;
    }

    std::mt19937 random{GetParam()};
    FakeProgram browser{"xdg-open"};
    Player player{Levels[GetParam() % std::size(Levels)], GetParam()};

private:
    struct Choice
    {
        std::string name;
        Vec2 place;
    };

    float Random(float from, float to) { return std::uniform_real_distribution<float>(from, to)(random); }
    bool Chance(float part) { return Random(0, 1) < part; }
    static Clock::time_point InTenSeconds() { return Clock::now() + std::chrono::seconds(10); }
    void Note(const std::string& action) { _story.push_back(fmt::format("{:.1f} {}", _time, action)); }

    bool Act()
    {
        if (Chance(0.003f))
        {
            Note("kills the game");
            player.KillAndRestartGame();
            return true;
        }
        if (Chance(0.05f))
            Pull();
        if (CanShoot() && Chance(0.8f))
            Shoot();
        else if (auto choices = Choices(); !choices.empty())
            Press(choices[std::uniform_int_distribution<std::size_t>(0, choices.size() - 1)(random)]);
        else
            return false;
        return true;
    }

    static bool CanBePulled(const Control& control)
    {
        auto* slider = dynamic_cast<const Slider*>(&control);
        return !slider || slider->TakesDrag({1, 0});
    }

    static std::vector<Choice> Choices()
    {
        std::vector<Choice> choices;
        for (auto* scene : Scene::All())
            for (auto* root : scene->Roots())
                for (auto* control : root->GetAllInChildren<Control>())
                {
                    auto& object = control->Object();
                    auto* canvas = Canvas::Of(object);
                    if (!canvas || !canvas->GetCamera() || !control->IsUsable() || !CanBePulled(*control))
                        continue;
                    Vec2 place = canvas->GetCamera()->WorldToScreen(object.ToWorld(object.LocalRect().Center()));
                    auto hits = Pointer::Hits(place);
                    if (!hits.empty() && hits.front().object->IsChildOf(object))
                        choices.push_back({object.Path(), place});
                }
        return choices;
    }

    void Press(const Choice& choice)
    {
        Note("presses " + choice.name);
        Input::Press(choice.place);
        FrameLoop::Step();
        Input::Release();
        FrameLoop::Step();
    }

    void Pull()
    {
        Vec2 size = Screen::Size;
        Vec2 from{Random(0, size.x), Random(0, size.y)}, to{Random(0, size.x), Random(0, size.y)};
        Note(fmt::format("pulls from {:.0f} {:.0f} to {:.0f} {:.0f}", from.x, from.y, to.x, to.y));
        Input::Press(from);
        for (int step = 0; step <= 5; step++)
        {
            FrameLoop::Step();
            Input::Move(from + (to - from) * (static_cast<float>(step) / 5));
        }
        Input::Release();
        FrameLoop::Step();
    }

    bool CanShoot()
    {
        auto hits = Pointer::Hits(Screen::Size / 2);
        return player.IsTurn() && (hits.empty() || !hits.front().isWidget);
    }

    void Shoot()
    {
        Note("shoots");
        auto* scene = &Scene::Newest();
        try
        {
            if (Chance(0.8f))
                player.ShootWell();
            else
                player.Shoot({Random(-5, 5), Random(-8, 8)});
        }
        catch (const std::exception&)
        {
            if (scene == &Scene::Newest())
                throw;
            Input::Release(); // the player had left the level, and it went away under the finger
        }
    }

    double _time = 0;
    Clock::time_point _patience = InTenSeconds();
    std::vector<std::string> _story;
};

TEST_P(Restless, AlwaysFindSomethingToDo)
{
    try
    {
        Play();
    }
    catch (const std::exception& error)
    {
        ADD_FAILURE() << error.what();
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
    if (HasFailure())
    {
        player.KeepPicture(fmt::format("restless_{}", GetParam()));
        fmt::print("{}\n", Story());
    }
}
INSTANTIATE_TEST_SUITE_P(Players, Restless, testing::Range(1u, 4u));
// play_tests --gtest_also_run_disabled_tests --gtest_filter='*ManyPlayers*'
INSTANTIATE_TEST_SUITE_P(DISABLED_ManyPlayers, Restless, testing::Range(4u, 200u));
}
}
