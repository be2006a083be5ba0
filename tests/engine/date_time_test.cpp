/*
 * Checks time spans, dates, their texts and the clocks against fixed values, mostly by writing a
 * value, reading it back and listing texts that must be refused. Malformed text gives an empty
 * result, whereas values and sums out of range throw. Only two tests touch state that others
 * share, the time zone of the process and the time of the frames, and both undo their change.
 */
#include "engine/data/json.h"
#include "engine/tasks/time.h"
#include "engine/time/clock.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <ctime>

using namespace engine;

namespace
{
constexpr std::int64_t Second = TimeSpan::TicksPerSecond;

// Sets the zone of the whole process for as long as it lives. tzset is needed after each change,
// because the C library may otherwise go on with the zone it read before.
struct TimeZone
{
    explicit TimeZone(const char* name)
    {
        setenv("TZ", name, 1);
        tzset();
    }
    ~TimeZone()
    {
        unsetenv("TZ");
        tzset();
    }
};

TEST(TimeSpan, HasATextThatReadsBack)
{
    // Each pair is checked in both directions, so the text must be exact and not merely readable.
    struct
    {
        std::int64_t ticks;
        const char* text;
    } cases[] = {
        {0, "00:00:00"},
        {(((1 * 24 + 2) * 60 + 3) * 60 + 4) * Second, "1.02:03:04"},
        {90 * 60 * Second, "01:30:00"},
        {Second / 2, "00:00:00.5000000"},
        {-(25 * 3600 * Second + 1), "-1.01:00:00.0000001"},
        {INT64_MAX, "10675199.02:48:05.4775807"},
    };
    for (auto& [ticks, text] : cases)
    {
        EXPECT_EQ(TimeSpan::FromTicks(ticks).ToText(), text);
        EXPECT_EQ(TimeSpan::Parse(text), TimeSpan::FromTicks(ticks)) << text;
    }
    // A number alone means days, two parts mean hours and minutes, and only a third brings
    // seconds.
    EXPECT_EQ(TimeSpan::Parse(" 2 "), TimeSpan::FromDays(2));
    EXPECT_EQ(TimeSpan::Parse("00:30"), TimeSpan::FromMinutes(30));
    EXPECT_EQ(TimeSpan::Parse("0:0:1.25"), TimeSpan::FromSeconds(1.25));
    // Hours end at 23 and minutes and seconds at 59, since anything more belongs to the part
    // before. An eighth decimal would be finer than a tick, and the last text is one tick longer
    // than the longest span.
    for (auto text : {"", "-", "1.", "24:00", "1:60", "1:00:60", "1:2:3.12345678", "1:2:3.", "1:2:3x", "1.5", "1 2",
                      "--1", "99999999", "10675199.02:48:05.4775808"})
        EXPECT_FALSE(TimeSpan::Parse(text)) << text;
}

TEST(TimeSpan, TooLongIsAnError)
{
    auto longest = TimeSpan::FromTicks(INT64_MAX);
    EXPECT_THROW(longest + TimeSpan::FromTicks(1), std::overflow_error);
    EXPECT_THROW(longest * 2, std::overflow_error);
    // The smallest number has no positive counterpart, so turning its sign overflows.
    EXPECT_THROW(-TimeSpan::FromTicks(INT64_MIN), std::overflow_error);
    EXPECT_THROW(TimeSpan::FromDays(1e9), std::overflow_error);
    // Not a number compares false with any limit, so a plain check for too large would let it
    // through.
    EXPECT_THROW(TimeSpan::FromSeconds(std::nan("")), std::overflow_error);
}

TEST(DateTime, KnowsTheCalendar)
{
    // 738945 days since the first of January of year 1, times 864000000000 ticks a day.
    EXPECT_EQ(DateTime(2024, 3, 1).Ticks(), 638448480000000000);
    // Dividing and multiplying again cuts the fraction off the last moment, as the constructor is
    // given whole seconds.
    EXPECT_EQ(DateTime(9999, 12, 31, 23, 59, 59).Ticks(), DateTime::MaxTicks / Second * Second);
    EXPECT_EQ(DateTime(2024, 2, 28) + TimeSpan::FromDays(2), DateTime(2024, 3, 1));
    auto time = DateTime(2000, 2, 29, 13, 5, 9);
    EXPECT_EQ(time.Date(), DateTime(2000, 2, 29));
    EXPECT_EQ(time.Format("yyyy-MM-dd HH:mm"), "2000-02-29 13:05");
    EXPECT_EQ(time.Format("dd/MM/yyyy hh:mm:ss tt"), "29/02/2000 01:05:09 PM");
    EXPECT_EQ(DateTime(2000, 1, 1).Format("h tt"), "12 AM");
    EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
    // A DateTime without arguments is the earliest there is, so one tick less is out of range.
    EXPECT_THROW(DateTime() - TimeSpan::FromTicks(1), std::out_of_range);
    EXPECT_THROW(DateTime::FromTicks(DateTime::MaxTicks + 1), std::out_of_range);
}

TEST(DateTime, ReadsExactlyThePattern)
{
    EXPECT_EQ(DateTime::Parse("2024-03-01 10:00", "yyyy-MM-dd HH:mm"), DateTime(2024, 3, 1, 10));
    // Neither leftovers, spaces, missing zeros nor impossible dates are let pass; years begin at
    // 1.
    for (auto text : {"2024-03-01", "2024-03-01 10:00:00", " 2024-03-01 10:00", "2024-3-01 10:00", "2024-02-30 10:00",
                      "2024-03-01 24:00", "2024-03-01 1-:00", "0000-03-01 10:00", ""})
        EXPECT_FALSE(DateTime::Parse(text, "yyyy-MM-dd HH:mm")) << text;
}

TEST(DateTime, TurnsBetweenTheClocks)
{
    // In this notation the sign is reversed: -1 means one hour ahead of UTC. Summer time runs from
    // the last Sunday of March to the last Sunday of October.
    TimeZone zone("CET-1CEST,M3.5.0,M10.5.0/3");
    DateTime winter(2024, 1, 15, 12, 0, 0, DateTimeKind::Utc), summer(2024, 7, 15, 23, 30, 0, DateTimeKind::Utc);
    // The expected date carries no kind, so comparing looks at the time alone. That is why the
    // kind is checked separately below.
    EXPECT_EQ(winter.ToLocal(), DateTime(2024, 1, 15, 13));
    EXPECT_EQ(summer.ToLocal(), DateTime(2024, 7, 16, 1, 30));
    EXPECT_EQ(summer.ToLocal().Kind(), DateTimeKind::Local);
    EXPECT_EQ(summer.ToLocal().ToUtc(), summer);
    EXPECT_EQ(summer.ToLocal().ToIso(), "2024-07-16T01:30:00+02:00");
    // Taken as local time, the earliest date would fall an hour before year 1. It stays where it
    // is instead of throwing.
    EXPECT_EQ(DateTime().ToUtc(), DateTime());
    // 19:30 at four hours behind is 23:30 UTC, the moment of summer, and reads as 01:30 of the
    // next day here.
    EXPECT_EQ(DateTime::ParseIso("2024-07-15T19:30:00.000-04:00"), summer.ToLocal());
}

TEST(DateTime, HasAnIsoText)
{
    auto time = DateTime(2024, 3, 1, 10) + TimeSpan::FromMilliseconds(120);
    EXPECT_EQ(Json::Parse(Json(time).Write()).As<DateTime>(), time);
    // Zeros at the end of the fraction are dropped, so 120 milliseconds become .12. A time without
    // a kind gets neither Z nor an offset.
    EXPECT_EQ(time.ToIso(), "2024-03-01T10:00:00.12");
    EXPECT_EQ(time.WithKind(DateTimeKind::Utc).ToIso(), "2024-03-01T10:00:00.12Z");
    EXPECT_EQ(DateTime::ParseIso("2024-03-01T10:00:00Z")->Kind(), DateTimeKind::Utc);
    // The last text is well formed, but five hours ahead of UTC its moment lies before year 1.
    for (auto text : {"", "2024-03-01", "2024-03-01T10:00:00.", "2024-03-01T10:00:00:00", "2024-03-01T10:00:00+2",
                      "2024-03-01T10:00:00Zulu", "0001-01-01T00:00:00+05:00"})
        EXPECT_FALSE(DateTime::ParseIso(text)) << text;
}

TEST(Clock, FollowsTheMachineOrTheFrames)
{
    auto now = Clock::Instance->UtcNow();
    EXPECT_GT(now, DateTime(2024, 1, 1));
    EXPECT_EQ(now.Kind(), DateTimeKind::Utc);
    EXPECT_EQ(Clock::Instance->Now().Kind(), DateTimeKind::Local);

    FrameClock clock(DateTime(2024, 1, 1));
    // The clock counts from the frame time at which it was made, so 90 seconds more must show as
    // 00:01:30. The shared time is put back afterwards for the other tests.
    double before = std::exchange(Time::RealNow, Time::RealNow + 90);
    EXPECT_EQ(clock.UtcNow(), DateTime(2024, 1, 1, 0, 1, 30));
    Time::RealNow = before;
}
}
