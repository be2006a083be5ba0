/*
 * Lays out texts and checks the lines, sizes, colours and positions of their letters. A helper
 * rebuilds the lines from the letters' pens, so wrapping is tested as a reader would see it.
 * Heights grow upwards: a lower line has a smaller y.
 */
#include "engine/drawing/text.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
constexpr Rect Box{0, 0, 400, 300};

// The lines as they are read, without their trailing blanks.
std::vector<std::string> Lines(const TextLayout& text)
{
    std::vector<std::string> lines;
    // Higher than any line, so the first letter opens the first one.
    float y = 1e9f;
    for (const auto& letter : text.Letters())
    {
        // A pen more than 1 lower starts a new line; smaller differences count as the same one.
        if (letter.pen.y < y - 1)
            lines.emplace_back();
        y = letter.pen.y;
        // The cast keeps plain ASCII as it is, which is what these tests pass in.
        if (letter.character != '\n')
            lines.back() += static_cast<char>(letter.character);
    }
    for (auto& line : lines)
        while (line.ends_with(' '))
            line.pop_back();
    return lines;
}

TEST(Text, WrapsBetweenWords)
{
    TextStyle style{.size = 60, .horizontal = HorizontalAlign::Left};
    EXPECT_THAT(Lines(TextLayout("Tap anywhere to go on", style, Box)),
                testing::ElementsAre("Tap", "anywhere to", "go on"));
    EXPECT_THAT(Lines(TextLayout("one\ntwo<br>three", style, Box)), testing::ElementsAre("one", "two", "three"));
    EXPECT_THAT(Lines(TextLayout("Incomprehensibilities", style, Box)), testing::SizeIs(2)) << "too long for any line";
    style.wrap = false;
    EXPECT_THAT(Lines(TextLayout("Tap anywhere to go on", style, Box)), testing::SizeIs(1));
}

TEST(Text, LeavesNoLastWordAloneBelowCentredLines)
{
    auto lines = [](const char* text) { return Lines(TextLayout(text, {.size = 40}, Box)); };
    EXPECT_THAT(lines("What shall others call you?"), testing::ElementsAre("What shall", "others call you?"));
    EXPECT_THAT(lines("Hello!\nWhat shall others call you?"),
                testing::ElementsAre("Hello!", "What shall", "others call you?"));
    EXPECT_THAT(lines("Extraordinarily for us"), testing::ElementsAre("Extraordinarily", "for us")) << "no broken word";
}

TEST(Text, CentresLinesWithoutTheBlanksAtTheirEnds)
{
    TextLayout text("go on\n  go on\ngo on  ", {.size = 40}, Box);
    std::vector<float> starts;
    for (auto& letter : text.Letters())
        if (letter.character == 'g')
            starts.push_back(letter.pen.x);
    // The first is compared with itself: it's there to demand exactly three starts.
    EXPECT_THAT(starts, testing::ElementsAre(starts[0], testing::FloatNear(starts[0], 0.01f),
                                             testing::FloatNear(starts[0], 0.01f)));
}

TEST(Text, ShrinksIntoItsBox)
{
    TextStyle style{.size = 100, .minSize = 10};
    TextLayout text("Complete levels to move the otter along the river", style, Box);
    EXPECT_LE(text.Size().x, Box.width);
    EXPECT_LE(text.Size().y, Box.height);
    EXPECT_GT(text.Letters()[0].size, 40) << "no smaller than needed";
    EXPECT_FLOAT_EQ(TextLayout("Yes", style, Box).Letters()[0].size, 100);
}

TEST(Text, TagsChangeLetters)
{
    TextStyle style{.size = 50, .color = {0, 0, 0, 1}};
    // Tags take no letters, so five remain. A size in percent is of the style's: 200% of 50 = 100.
    // Closing a tag brings back what was before it, 50 for d.
    TextLayout text("a<color=#ff8000>b<size=20>c</size></color>d<size=200%>e", style, Box);
    const auto& letters = text.Letters();
    ASSERT_EQ(letters.size(), 5u);
    EXPECT_EQ(letters[0].color, (Color{0, 0, 0, 1}));
    // 80 in hex is 128, and 128 / 255 = 0.502.
    EXPECT_NEAR(letters[1].color.g, 0.5f, 0.01f);
    EXPECT_EQ(letters[2].color, letters[1].color);
    EXPECT_EQ(letters[2].size, 20);
    EXPECT_EQ(letters[3].size, 50);
    EXPECT_EQ(letters[3].color, letters[0].color);
    EXPECT_EQ(letters[4].size, 100);
    // What isn't a known tag stays as text, and so does a closing one that closes nothing.
    EXPECT_EQ(Lines(TextLayout("1 < 2 <3 <zap> </size>", style, {}))[0], "1 < 2 <3 <zap> </size>");
}

TEST(Text, DigitsOfOneWidthStandStill)
{
    TextStyle style{.size = 100, .horizontal = HorizontalAlign::Left};
    TextLayout one("<mspace=.5em>11</mspace>h", style, Box), eight("<mspace=.5em>88</mspace>h", style, Box);
    // Half an em at size 100 is 50, so two digits of whatever shape put the h at 100.
    EXPECT_NEAR(one.Letters()[2].pen.x, 100, 0.01f);
    EXPECT_NEAR(eight.Letters()[2].pen.x, 100, 0.01f);
}

TEST(Text, LinksAreFoundUnderAPoint)
{
    TextStyle style{.size = 50, .horizontal = HorizontalAlign::Left, .vertical = VerticalAlign::Top};
    TextLayout text("Read <link=\"terms\">the terms</link>", style, Box);
    // "Read " takes the letters 0 to 4, so 6 is the h of "the", inside the link.
    const auto& letter = text.Letters()[6];
    EXPECT_EQ(text.LinkAt(letter.pen + Vec2{3, 10}), "terms");
    EXPECT_EQ(text.LinkAt({3, letter.pen.y + 10}), std::nullopt);
    EXPECT_EQ(text.LinkAt(letter.pen - Vec2{0, 100}), std::nullopt);
}

TEST(Text, BrokenCharactersAreMarked)
{
    EXPECT_EQ(Characters("a\xC3\xA9\xE2\x82\xAC\xF0\x9F\x8E\x88"), U"a\u00E9\u20AC\U0001F388");
    // Split in two, because the hex escape would otherwise take the a as a further digit. The lone
    // \xC3 at the end lacks its second byte and becomes one mark.
    EXPECT_EQ(Characters("\xFF"
                         "a\xC3"),
              U"\uFFFDa\uFFFD");
}
}
}
