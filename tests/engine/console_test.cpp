/*
 * Plays a user of the console: events go through the application's filter, frames are stepped, and
 * the test looks at what changed in a page's fields. The fixture puts a Larder and the console
 * into state that the whole program shares, and takes out again what it added. Clicks are given in
 * pixels, so the positions in the tests hang on the order and height of the rows. The steps of the
 * long test build on each other, since each value and the place of the writing come from the step
 * before.
 */
#include "engine/console/console.h"
#include "engine/drawing/screen.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/test_window.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
// A page as a feature would have one.
struct Larder : IConsolePage
{
    std::int64_t coins = 100;
    bool isOpen = false;
    std::string owner = "Ada";
    std::int64_t mood = 1;
    int pressed = 0;

    // Covers each kind of option: a number with limits, a switch, a text, a choice, a value
    // without a setter, and two buttons, one of which fails. The orders differ from the order of
    // the list, so Open comes before Coins.
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        return {
            {.category = "Larder",
             .name = "Coins",
             .order = 2,
             .get = [this] { return coins; },
             .set = [this](auto& value) { coins = std::get<std::int64_t>(value); },
             .min = 0,
             .max = 105,
             .step = 10},
            {.category = "Larder",
             .name = "Open",
             .order = 1,
             .get = [this] { return isOpen; },
             .set = [this](auto& value) { isOpen = std::get<bool>(value); }},
            {.category = "Larder",
             .name = "Owner",
             .order = 3,
             .get = [this] { return owner; },
             .set = [this](auto& value) { owner = std::get<std::string>(value); }},
            {.category = "Larder",
             .name = "Mood",
             .order = 4,
             .get = [this] { return mood; },
             .set = [this](auto& value) { mood = std::get<std::int64_t>(value); },
             .choices = {{0, "Glad"}, {1, "Hungry"}}},
            {.category = "Larder", .name = "Days left", .order = 5, .get = [] { return 2.5; }},
            {.category = "Larder", .name = "Eat", .order = 6, .press = [this] { pressed++; }},
            {.category = "Larder", .name = "Burn", .order = 7, .press = [] { throw std::runtime_error("no matches"); }},
        };
    }
};

class Consoles : public testing::Test
{
protected:
    Consoles()
    {
        Console::AddPage(larder);
        Vec2 size = Screen::Size;
        console.emplace(GameWindow());
        // Making the console changes this shared size, so it is put back to what it was before.
        Screen::Size = size; // the other tests' window
        FrameLoop::Drawing.Add(this, [] { DrawScenes(GamePainter()); });
    }
    // The page and the drawing handler refer to this fixture, which is about to end, so both must
    // go before its members do.
    ~Consoles() override
    {
        FrameLoop::Drawing.Remove(this);
        Console::RemovePage(larder);
        Console::TellsErrors = false;
    }

    // Tells whether the filter took the event from the game. The frame after it lets the console
    // act on the event before the test goes on.
    static bool Send(SDL_Event event)
    {
        bool isTaken = Application::Filter(event);
        FrameLoop::Step();
        return isTaken;
    }
    static bool PressKey(SDL_Scancode code, Uint16 with = KMOD_NONE)
    {
        bool isTaken = Send({.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = code, .mod = with}}});
        Send({.key = {.type = SDL_KEYUP, .keysym = {.scancode = code}}});
        return isTaken;
    }
    // Pixels from the upper left.
    static bool Click(int x, int y)
    {
        // The pointer has to be there before the button goes down. The release is expected to
        // reach the game even when the press was taken, so that no button seems held for ever.
        Send({.motion = {.type = SDL_MOUSEMOTION, .x = x, .y = y}});
        bool isTaken = Send({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = x, .y = y}});
        EXPECT_FALSE(Send({.button = {.type = SDL_MOUSEBUTTONUP, .button = SDL_BUTTON_LEFT, .x = x, .y = y}}));
        FrameLoop::Step();
        return isTaken;
    }
    static void Keep(const std::string& name)
    {
        GameWindow().SaveScreenshot(std::filesystem::path(VELMORA_TESTS).parent_path() / "build" / (name + ".png"));
    }

    // Declared before the console and so destroyed after it.
    Larder larder;
    std::optional<Console> console;
};

TEST_F(Consoles, LieOverThePictureAndChangeValues)
{
    EXPECT_FALSE(Click(100, 78)) << "closed, it takes nothing from the game";
    EXPECT_TRUE(PressKey(SDL_SCANCODE_F1));
    EXPECT_TRUE(Console::IsVisible());
    FrameLoop::Play(0.1);
    EXPECT_TRUE(Click(100, 76)); // opens the category
    EXPECT_FALSE(Click(100, 800)) << "beside it lies the game";

    // The rows lie about 29 pixels apart: Open at 104, Coins at 133, Owner at 162, Mood at 191,
    // and further down Eat at 250 and Burn at 279.
    Click(22, 104);
    EXPECT_TRUE(larder.isOpen);
    // A step is 10, so 100 would become 110, but the maximum holds it at 105.
    Click(348, 133);
    EXPECT_EQ(larder.coins, 105) << "a step further, but no further than allowed";

    Click(340, 162);
    SDL_Event typed{.text = {.type = SDL_TEXTINPUT, .text = " L."}};
    EXPECT_TRUE(Send(typed));
    // Typed text stays with the console until the writing ends; only then is the setter called.
    EXPECT_EQ(larder.owner, "Ada");
    EXPECT_TRUE(PressKey(SDL_SCANCODE_S));
    EXPECT_FALSE(PressKey(SDL_SCANCODE_S, KMOD_CTRL)) << "Ctrl+S saves, whoever is writing";
    PressKey(SDL_SCANCODE_RETURN);
    EXPECT_EQ(larder.owner, "Ada L.");
    FrameLoop::Play(0.5); // no double click
    Click(340, 162);
    Send(typed);
    Click(180, 191);
    EXPECT_EQ(larder.owner, "Ada L. L.") << "the next click is as good as Enter";
    Keep("console");
    // The click before landed on Mood and opened its choices. This one, a row lower, picks the
    // first of them and so turns 1 into 0.
    Click(180, 220);
    EXPECT_EQ(larder.mood, 0);

    Click(180, 133);
    Click(180, 133); // both clicks choose the whole number
    for (char digit : {'4', '2'})
        Send({.text = {.type = SDL_TEXTINPUT, .text = {digit}}});
    EXPECT_EQ(larder.coins, 105) << "no digit counts alone";
    Click(340, 162);
    EXPECT_EQ(larder.coins, 42);

    // Replaces the whole number by one digit and leaves the writing open, so that what follows
    // decides whether the digit counts.
    auto writeCoins = [&](char digit)
    {
        Click(180, 133);
        Click(180, 133);
        Send({.text = {.type = SDL_TEXTINPUT, .text = {digit}}});
    };
    writeCoins('6');
    PressKey(SDL_SCANCODE_ESCAPE);
    Click(22, 104);
    EXPECT_EQ(larder.coins, 42) << "Escape takes it back";
    writeCoins('6');
    Click(22, 104);
    EXPECT_EQ(larder.coins, 6) << "what is clicked may also lie above";
    writeCoins('8');
    Click(20, 76);
    EXPECT_EQ(larder.coins, 8) << "or fold the category";
    Click(20, 76);
    writeCoins('5');
    // The written 5 is set first and the step comes on top: 5 + 10 = 15.
    Click(348, 133);
    EXPECT_EQ(larder.coins, 15) << "or go a step further from there";
    writeCoins('7');
    PressKey(SDL_SCANCODE_TAB);
    EXPECT_EQ(larder.coins, 7);
    // Tab has moved the writing from Coins to Owner. Without a step in between, the key and the
    // text after it must still be handled in the order they came, or "Bo" would not stand at the
    // front. Closing the console then ends the writing and keeps it.
    for (auto type : {SDL_KEYDOWN, SDL_KEYUP}) // all in one frame
        Application::Filter({.key = {.type = type, .keysym = {.scancode = SDL_SCANCODE_HOME}}});
    Application::Filter({.text = {.type = SDL_TEXTINPUT, .text = "Bo"}});
    PressKey(SDL_SCANCODE_F1);
    FrameLoop::Play(0.1);
    EXPECT_FALSE(Console::IsVisible());
    EXPECT_THAT(larder.owner, testing::StartsWith("Bo"));
    PressKey(SDL_SCANCODE_F1);

    std::string problems;
    auto listener = NoteLog(problems);
    Click(27, 250);
    EXPECT_EQ(larder.pressed, 1);
    // What a button throws must end up in the log with the option's name, not leave the frame
    // loop.
    Click(27, 279);
    EXPECT_EQ(problems, "The console's \"Burn\": no matches\n");
    Click(98, 46);
    Click(100, 102);
    FrameLoop::Play(0.1);
    Keep("console_log");
    Click(525, 12);
    EXPECT_FALSE(Console::IsVisible());
    EXPECT_FALSE(Click(100, 78)) << "closed again, the mouse is the game's";
}

// Whether anybody looks at them or not.
TEST_F(Consoles, ForgetAPageThatEnded)
{
    struct Cellar : IConsolePage
    {
        // The button's function holds a share of this, so the weak pointer below shows whether any
        // copy of the options outlives the page.
        std::shared_ptr<int> wine = std::make_shared<int>();
        std::vector<ConsoleOption> ConsoleOptions() override
        {
            return {{.category = "Cellar", .name = "Drink", .press = [wine = wine] { --*wine; }}};
        }
    };
    auto cellar = Make<Cellar>();
    std::weak_ptr wine = cellar->wine;
    Console::AddPage(*cellar);
    // The page ends without RemovePage, and no frame is stepped afterwards, so the forgetting
    // can't be left to the drawing.
    cellar.reset();
    Larder next;
    Console::AddPage(next);
    Console::RemovePage(next);
    EXPECT_TRUE(wine.expired());
}

TEST_F(Consoles, AMarkTellsOfErrorsWhileTheyAreClosed)
{
    // A warning must leave the corner to the game; an error puts a mark there that takes the click
    // and opens the console.
    Console::TellsErrors = true;
    LogWarning("Not yet");
    FrameLoop::Play(0.1);
    EXPECT_FALSE(Click(500, 20));
    LogError("Now");
    FrameLoop::Play(0.1);
    Keep("console_mark");
    EXPECT_TRUE(Click(500, 20));
    EXPECT_TRUE(Console::IsVisible());
}
}
}
