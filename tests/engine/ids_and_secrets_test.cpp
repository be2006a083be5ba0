/*
 * Checks GUIDs, short ids and password digests. GUIDs must survive the way through text and JSON
 * and sort like their text. Random results are tested by what many of them have in common, digests
 * by what IsPassword accepts.
 */
#include "engine/outside/ids.h"
#include "engine/outside/secrets.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace engine
{
namespace
{
TEST(Ids, AGuidIsItsTextAndOrderedLikeIt)
{
    constexpr auto Text = "0f8fad5b-d9cb-469f-a165-70867728950e";
    EXPECT_EQ(Guid::Parse(Text)->ToText(), Text);
    EXPECT_EQ(Guid::Parse("0F8FAD5B-D9CB-469F-A165-70867728950E"), Guid::Parse(Text));
    EXPECT_EQ(Guid().ToText(), "00000000-0000-0000-0000-000000000000");
    EXPECT_FALSE(Guid());
    // Among the wrong ones are 32 digits without hyphens, padded to the full length of 36, a "g"
    // and a hyphen in a digit's place, and braces.
    for (auto text : {"", "0f8fad5b", "0f8fad5bd9cb469fa16570867728950e    ", "0f8fad5b-d9cb-469f-a165-70867728950g",
                      "0f8fad5b-d9cb-469f-a165-7086772895-1", "{0f8fad5b-d9cb-469f-a165-708677289}"})
        EXPECT_FALSE(Guid::Parse(text)) << text;

    std::vector<Guid> guids;
    for (int i = 0; i < 100; i++)
        guids.push_back(Guid::Random());
    std::ranges::sort(guids);
    EXPECT_TRUE(std::ranges::is_sorted(guids, {}, &Guid::ToText));
    // Equal values are neighbours after sorting, so this shows that all 100 differ.
    EXPECT_EQ(std::ranges::adjacent_find(guids), guids.end());
    EXPECT_EQ(Json(guids[0]).As<Guid>(), guids[0]);
    EXPECT_THROW(Json("no").As<Guid>(), JsonError);
}

TEST(Ids, AShortIdHasLettersAndDigits)
{
    std::set<char> seen;
    for (int i = 0; i < 500; i++)
    {
        auto id = NewShortId();
        EXPECT_EQ(id.size(), 8u);
        seen.insert(id.begin(), id.end());
    }
    // 26 small letters, 26 capitals and 10 digits. 500 ids give 4000 characters, about 64 for
    // each, so one is hardly ever missed by chance.
    EXPECT_EQ(seen.size(), 62u);
    EXPECT_TRUE(std::ranges::all_of(seen, [](unsigned char c) { return std::isalnum(c); }));
}

TEST(Secrets, APasswordIsKnownByItsDigestAlone)
{
    auto digest = DigestPassword("bubble");
    EXPECT_TRUE(IsPassword("bubble", digest));
    EXPECT_FALSE(IsPassword("Bubble", digest));
    EXPECT_FALSE(IsPassword("", digest));
    EXPECT_EQ(digest.find("bubble"), digest.npos);
    // The same password gives another digest each time, so digests are compared through IsPassword
    // and not with each other.
    EXPECT_NE(DigestPassword("bubble"), digest);
    // Malformed digests count as a wrong password and do not throw.
    for (auto wrong : {"", "$$", "bubble", "scrypt-15-8-1$salt$", "md5$salt$digest"})
        EXPECT_FALSE(IsPassword("bubble", wrong)) << wrong;
}
}
}
