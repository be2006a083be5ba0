/*
 * Draws small scenes into a test window and compares single pixels, then checks the arithmetic of
 * text layout, window size and camera views. The fixture opens a black frame before each drawing
 * test; the test draws, calls End and only then reads colours. Tests that need several frames or
 * another target close that first frame themselves. Positions are world units with y pointing up,
 * and scenes in one frame stand four units apart so that they don't touch.
 */
#include "engine/base/log.h"
#include "engine/drawing/font.h"
#include "engine/drawing/render_texture.h"
#include "tests/engine/test_window.h"

#include <SDL.h>
#include <gmock/gmock.h>

namespace engine
{
namespace
{
constexpr Color Black{0, 0, 0}, Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};
constexpr Rect Square{-1, -1, 2, 2};

// Adds up the differences of red, green and blue, so small rounding passes. Alpha isn't compared.
MATCHER_P(Looks, color, "")
{
    *result_listener << "which is " << arg.r << " " << arg.g << " " << arg.b;
    return std::abs(arg.r - color.r) + std::abs(arg.g - color.g) + std::abs(arg.b - color.b) < 0.05f;
}

class Drawing : public testing::Test
{
protected:
    void SetUp() override { painter.Begin({}, Black); }

    // Covers one unit to each side of the point: a box at {4, 0} reaches from 3 to 5.
    void Box(Vec2 at, Paint paint, float angle = 0)
    {
        painter.DrawRectangle(Matrix::Place(at, angle, {1, 1}), Square, paint);
    }

    Painter& painter = TestPainter();
};

TEST_F(Drawing, LayersCoverByTheirOrder)
{
    // The layer goes before the order, so red wins over order 5 even though it is drawn first.
    Box({}, {.color = Red, .layer = 1});
    Box({}, {.color = Green, .order = 5});
    Box({4, 0}, {.color = Red, .order = 1});
    Box({4, 0}, {.color = Green, .order = -1});
    Box({0, 4}, {.color = Red});
    Box({0, 4}, {.color = Green});
    painter.End();
    EXPECT_THAT(ColorAt({0, 0}), Looks(Red));
    EXPECT_THAT(ColorAt({4, 0}), Looks(Red));
    EXPECT_THAT(ColorAt({0, 4}), Looks(Green)) << "what is drawn later covers";
}

TEST_F(Drawing, AGroupKeepsTogether)
{
    // The group as a whole has layer 0 and order 1. What its members say counts only among
    // themselves, so layer 9 doesn't lift red above order 2, and order -9 doesn't sink it below
    // order 0.
    painter.BeginGroup(0, 1);
    Box({}, {.color = Red, .layer = 9});
    Box({4, 0}, {.color = Red, .order = -9});
    painter.EndGroup();
    Box({}, {.color = Green, .order = 2});
    Box({4, 0}, {.color = Green, .order = 0});
    painter.End();
    EXPECT_THAT(ColorAt({0, 0}), Looks(Green));
    EXPECT_THAT(ColorAt({4, 0}), Looks(Red));
}

TEST_F(Drawing, ColoursBlend)
{
    Box({}, {.color = {1, 0.5f, 0}});
    // Added at half strength: {1, 0.5, 0} plus half of {0, 0.5, 1} gives {1, 0.75, 0.5}.
    Box({}, {.color = {0, 0.5f, 1, 0.5f}, .blend = Blend::Additive});
    Box({4, 0}, {.color = {1, 0.5f, 1}});
    Box({4, 0}, {.color = {0.5f, 0.5f, 0}, .blend = Blend::Multiply});
    Box({0, 4}, {.color = Red});
    // Ordinary blending takes a quarter of the blue and leaves three quarters of the red.
    Box({0, 4}, {.color = {0, 0, 1, 0.25f}});
    painter.End();
    EXPECT_THAT(ColorAt({0, 0}), Looks(Color{1, 0.75f, 0.5f}));
    EXPECT_THAT(ColorAt({4, 0}), Looks(Color{0.5f, 0.25f, 0}));
    EXPECT_THAT(ColorAt({0, 4}), Looks(Color{0.75f, 0, 0.25f}));
}

TEST_F(Drawing, MasksShowWhatIsInsideOrOutside)
{
    // A shape isn't painted itself; it only decides where others show. The boxes reach from 0 to 2
    // and the shapes to 1, so each box is cut at 1.
    Box({0, 0}, {.masking = Masking::Shape});
    Box({0, 4}, {.masking = Masking::Shape});
    Box({1, 0}, {.color = Red, .masking = Masking::VisibleInside});
    Box({1, 4}, {.color = Green, .masking = Masking::VisibleOutside});
    painter.End();
    EXPECT_THAT(ColorAt({0.5f, 0}), Looks(Red));
    EXPECT_THAT(ColorAt({1.5f, 0}), Looks(Black));
    EXPECT_THAT(ColorAt({0.5f, 4}), Looks(Black));
    EXPECT_THAT(ColorAt({1.5f, 4}), Looks(Green));
}

TEST_F(Drawing, MasksNest)
{
    // The fixture's frame has to be closed before the loop can begin its own.
    painter.End();
    // Turned by 90 degrees, a square covers the same place, so both ways of masking must give the
    // same picture: red only where the two shapes overlap, from 0 to 1.
    for (float angle : {0.0f, 90.0f}) // upright boxes are masked in a way of their own
    {
        SCOPED_TRACE(angle);
        painter.Begin({}, Black);
        painter.BeginMask();
        Box({0, 0}, {.masking = Masking::Shape}, angle);
        painter.BeginMask();
        Box({1, 1}, {.masking = Masking::Shape}, angle);
        painter.DrawRectangle({}, {-5, -5, 10, 10}, {.color = Red});
        painter.EndMask();
        painter.EndMask();
        painter.End();
        EXPECT_THAT(ColorAt({0.5f, 0.5f}), Looks(Red));
        EXPECT_THAT(ColorAt({-0.5f, 0.5f}), Looks(Black));
        EXPECT_THAT(ColorAt({1.5f, 0.5f}), Looks(Black));
    }
}

TEST_F(Drawing, ClipsNest)
{
    // The clips reach from 3 to 5 and from 4 to 6, which leaves 4 to 5. The two black points each
    // lie in just one of them.
    painter.BeginClip({}, {3, 3, 2, 2});
    painter.BeginClip({}, {4, 4, 2, 2});
    painter.DrawRectangle({}, {0, 0, 9, 9}, {.color = Green});
    painter.EndClip();
    painter.EndClip();
    painter.End();
    EXPECT_THAT(ColorAt({4.5f, 4.5f}), Looks(Green));
    EXPECT_THAT(ColorAt({3.5f, 4.5f}), Looks(Black));
    EXPECT_THAT(ColorAt({5.2f, 4.5f}), Looks(Black));
}

TEST_F(Drawing, ACameraDrawsIntoATextureThatSpritesShow)
{
    painter.End();
    auto texture = std::make_shared<RenderTexture>(Vec2Int{100, 100});
    // A size of 1 shows one unit to each side of the middle, the same as Square. So a point keeps
    // its place when the texture is drawn there, and a picture standing on its head would be
    // noticed.
    painter.Begin({.size = 1}, Color{0, 0, 0, 0}, texture.get());
    painter.DrawRectangle({}, {-1, 0, 1, 1}, {.color = Red}); // upper left
    painter.End();

    painter.Begin({}, Blue);
    painter.DrawSprite(Sprite(texture), {}, Square);
    painter.End();
    EXPECT_THAT(ColorAt({-0.5f, 0.5f}), Looks(Red));
    EXPECT_THAT(ColorAt({-0.5f, -0.5f}), Looks(Blue)) << "nothing was drawn there, so it is clear";
    EXPECT_THAT(ColorAt({0.5f, 0.5f}), Looks(Blue));
}

TEST_F(Drawing, ProgressBarsFill)
{
    Sprite missing("tests/no such picture"); // any picture without clear parts
    struct Case
    {
        // Sideways and upright bars start at the edge opposite their direction: a quarter to the
        // right covers -1 to -0.5. Round ones start at the top, so 0.6 counterclockwise passes the
        // left side and ends 36 degrees beyond the bottom.
        Fill fill;
        std::vector<Vec2> seen, unseen;
    };
    using enum Fill::Direction;
    const Case cases[] = {
        {{Right, 0.25f}, {{-0.9f, 0}}, {{-0.4f, 0}}},
        {{Left, 0.25f}, {{0.9f, 0}}, {{0.4f, 0}}},
        {{Up, 0.25f}, {{0, -0.9f}}, {{0, -0.4f}}},
        {{Down, 0.25f}, {{0, 0.9f}}, {{0, 0.4f}}},
        {{Clockwise, 0.25f}, {{0.9f, 0.9f}, {0.5f, 0.1f}}, {{0.5f, -0.1f}, {-0.5f, 0.5f}}},
        {{Counterclockwise, 0.6f}, {{-0.5f, 0.5f}, {-0.9f, -0.9f}, {0.1f, -0.9f}}, {{0.5f, 0.5f}, {0.9f, -0.5f}}},
        {{Clockwise, 0}, {}, {{0.1f, 0.9f}}},
    };
    painter.End();
    for (const Case& c : cases)
    {
        SCOPED_TRACE(testing::Message() << static_cast<int>(c.fill.direction) << " " << c.fill.amount);
        painter.Begin({}, Green);
        painter.DrawFilled(missing, {}, Square, c.fill);
        painter.End();
        // Only whether the green ground is covered matters, not the colours of the picture.
        for (Vec2 point : c.seen)
            EXPECT_THAT(ColorAt(point), testing::Not(Looks(Green)));
        for (Vec2 point : c.unseen)
            EXPECT_THAT(ColorAt(point), Looks(Green));
    }
}

TEST_F(Drawing, LinesBendWithoutHoles)
{
    const LinePoint line[] = {{{-3, 0}, 1, Red}, {{0, 3}, 1, Red}, {{3, 0}, 1, Red}};
    // Half transparent, so that a spot painted twice where the pieces meet would come out brighter
    // than 0.5.
    painter.DrawLine(line, {}, {.color = {1, 1, 1, 0.5f}});
    painter.End();
    // {0, 3.3} lies in the gap that two straight pieces would leave outside the bend, and {3.2,
    // -0.2} lies beyond the last point, where the end must still cover it.
    for (Vec2 inside : {Vec2{-3, 0}, Vec2{-1.5f, 1.5f}, Vec2{0, 3}, Vec2{0, 2.6f}, Vec2{0, 3.3f}, Vec2{3.2f, -0.2f}})
        EXPECT_THAT(ColorAt(inside), Looks(Color{0.5f, 0, 0})) << inside.x << " " << inside.y;
    EXPECT_THAT(ColorAt({0, 2}), Looks(Black));
    EXPECT_THAT(ColorAt({0, 3.7f}), Looks(Black));
}

TEST_F(Drawing, AMissingSpriteIsLoudAndLoggedOnce)
{
    std::vector<std::string> errors;
    LogListener listener([&](Severity, std::string_view line) { errors.emplace_back(line); });
    // A new Sprite each time, so the memory of what was already reported can't lie in the sprite.
    for (int i = 0; i < 3; i++)
        painter.DrawSprite(Sprite("tests/forgotten"), {}, Square);
    // Never drawn, yet it must report its name as well.
    Sprite("../palette");
    painter.End();
    EXPECT_THAT(errors,
                testing::ElementsAre("There is no sprite \"tests/forgotten\"", testing::HasSubstr("../palette")));
    EXPECT_THAT(ColorAt({-0.9f, -0.9f}), Looks(Color{1, 0, 1}));
}

TEST_F(Drawing, SpritesHaveTheirOwnSizeAndColours)
{
    Sprite bubble("bubbles/blue");
    EXPECT_EQ(bubble, Sprite("bubbles/blue"));
    EXPECT_EQ(bubble.Size(), (Vec2{1.2f, 1.2f}));
    painter.DrawSprite(bubble, {}, Rect::Around({}, {4, 4}));
    painter.End();
    Color middle = ColorAt({0, 0});
    EXPECT_GT(middle.b, 0.8f);
    EXPECT_LT(middle.r, 0.4f);
    EXPECT_THAT(ColorAt({1.95f, 1.95f}), Looks(Black)) << "a bubble is round";
}

// Reach is worked out from the text, style and box without laying out the letters. It may be too
// large, but a letter outside it would break whoever relies on it.
TEST(Text, NoLetterLeavesItsReach)
{
    TestWindow();
    constexpr std::array Texts{"",
                               "WWWWWWWW",
                               "one two three four five six seven eight nine ten",
                               "a\nb\nc",
                               "a<br>b<br>c",
                               "<size=300%>WW</size>",
                               "<color=#ffffff>W</color>W"};
    for (std::string_view text : Texts)
        for (float width : {0.f, 40.f, 300.f})
            for (bool wrap : {false, true})
                for (auto vertical : {VerticalAlign::Top, VerticalAlign::Bottom})
                {
                    TextStyle style{.horizontal = HorizontalAlign::Left, .vertical = vertical, .wrap = wrap};
                    Rect box{100, 50, width, 20};
                    Rect reach = TextLayout::Reach(text, style, box);
                    for (auto& letter : TextLayout(text, style, box).Letters())
                        EXPECT_TRUE(reach.Contains(letter.pen) && reach.Contains(letter.pen + Vec2{letter.width, 36}))
                            << text << ", " << width << ", " << wrap;
                }
}

TEST(Text, NoPixelOfALetterLeavesItsBounds)
{
    TestWindow();
    for (float outline : {0.f, 12.f})
        for (const char* text : {"j", "f", "W", "\xC3\x85", "Q,", "/", "_", "<size=300%>g</size>!"})
        {
            // The box is much smaller than the letters, so the bounds have to follow the letters
            // and not the box.
            TextLayout layout(text, {.size = 100, .outline = outline}, {40, 40, 10, 10});
            for (auto& letter : layout.Letters())
            {
                GlyphPlace around;
                Font::Rasterise({letter.character, 100, static_cast<int>(outline)}, around);
                // The glyph is measured at 100, while the layout may scale it: at 300% the
                // letter's size is 300, and its offsets and extent count threefold.
                float unit = letter.size / 100;
                Vec2 low = letter.pen + Vec2{around.x, around.y} * unit, high = low + around.Size() * unit;
                EXPECT_TRUE(layout.Bounds().Contains(low) && layout.Bounds().Contains(high)) << text;
            }
        }
}

TEST(Text, ShowsNamesInOtherAlphabets)
{
    // Letters that a font lacks are all the same box.
    EXPECT_NE(Font::Advance(U'Ж'), Font::Advance(U'г'));
    EXPECT_NE(Font::Advance(U'Ω'), Font::Advance(U'ι'));
}

TEST(View, AWindowFitsItsDisplay)
{
    constexpr Vec2Int Usual{540, 960};
    EXPECT_EQ(Window::FitInto({1920, 1040}, Usual), Usual);
    // 40 pixels of the height stay free: 728 - 40 = 688, and 688 * 540 / 960 = 387 keeps the
    // shape. In the next case the width is the limit, and 270 gives 480. A display without a size
    // changes nothing.
    EXPECT_EQ(Window::FitInto({1366, 728}, Usual), (Vec2Int{387, 688}));
    EXPECT_EQ(Window::FitInto({270, 2000}, Usual), (Vec2Int{270, 480}));
    EXPECT_EQ(Window::FitInto({0, 0}, Usual), Usual);
}

TEST(View, OtherShapesSeeMoreAndNeverLess)
{
    for (Vec2 pixels : {Vec2{540, 960}, Vec2{1920, 1080}, Vec2{300, 900}, Vec2{768, 1024}})
    {
        Vec2 seen = View{.pixels = pixels}.Extent();
        EXPECT_GE(seen.x, 10.79f);
        EXPECT_GE(seen.y, 19.19f);
        // One side fits 10.8 by 19.2 exactly and the other may only be larger: 1920 by 1080 sees
        // 19.2 units in height and about 34.1 in width.
        EXPECT_NEAR(std::min(seen.x / 10.8f, seen.y / 19.2f), 1, 1e-4);
    }
}

TEST(View, ScreenPointsAreWorldPoints)
{
    View view{.pixels = {540, 960}};
    // The middle of the screen is the camera's position, so the far corner is half the extent
    // away. Pixels count from the bottom here, so y is positive at the top.
    EXPECT_NEAR(view.ToWorld({540, 960}).x, 5.4f, 1e-4);
    EXPECT_NEAR(view.ToWorld({540, 960}).y, 9.6f, 1e-4);
    // Size 5 shows ten units on 1000 pixels, thus 100 pixels a unit. A point one unit above the
    // camera lands 100 pixels to the right of the middle, at 600.
    view = {.position = {3, -2}, .size = 5, .angle = 90, .pixels = {1000, 1000}};
    Vec2 up = view.ToScreen({3, -1}); // a camera turned to the left sees the world turned to the right
    EXPECT_NEAR(up.x, 600, 0.01f);
    EXPECT_NEAR(up.y, 500, 0.01f);
    EXPECT_NEAR(Distance(view.ToWorld(view.ToScreen({7, 8})), {7, 8}), 0, 1e-4);
}
}
}
