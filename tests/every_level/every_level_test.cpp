#include "account/user_model.h"
#include "config/tables/csv_parser.h"
#include "engine/base/assets.h"
#include "level/records/level_vo.h"
#include "level/session/bubble_level_model.h"
#include "tests/play/player.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

#include <algorithm>

namespace velmora
{
namespace
{
#if __has_feature(address_sanitizer)
constexpr int Step = 10; // the optimised build plays them all
#else
constexpr int Step = 1;
#endif

// Somebody who only looks for the biggest group needs a few tries at most.
class EveryLevel : public testing::TestWithParam<int>
{
public:
    static std::vector<int> Released()
    {
        SetAssetsFolder(VELMORA_ASSETS);
        std::vector<int> levels;
        for (auto& level : CSVParser::Parse<LevelVo>(ReadAsset("config/levels_order.csv").value(), "levels_order.csv"))
            if (level.Released)
                levels.push_back(level.ID);
        std::vector<int> some;
        for (std::size_t i = 0; i < levels.size(); i += Step)
            some.push_back(levels[i]);
        return some;
    }
};

TEST_P(EveryLevel, CanBeWon)
{
    int level = GetParam();
    bool isWon = false;
    for (unsigned attempt = 1; attempt <= 10 && !isWon; attempt++)
    {
        Player player(level, attempt);
        player.PlayUntilTheEnd([&] { player.ShootWell(); });
        isWon = player.Get<IUserModel>().UserLevel() > level;
        ASSERT_THAT(player.errors, testing::ElementsAre());
    }
    EXPECT_TRUE(isWon);
}

// For whoever makes a level. They give it about as many shots as are enough in four tries of ten, a hard one in three.
TEST_P(EveryLevel, DISABLED_TellsHowManyShotsItTakes)
{
    std::vector<int> tries;
    for (unsigned attempt = 1; attempt <= 20; attempt++)
    {
        Player player(GetParam(), attempt);
        player.WaitForTurn();
        player.Get<BubbleLevelModel>().AddMovesWithLock(70)->Dispose();
        int shots = 0;
        player.PlayUntilTheEnd([&] { player.ShootWell(), shots++; });
        tries.push_back(shots);
    }
    std::ranges::sort(tries);
    fmt::print("Level {}: {} shots are enough in three tries of ten, {} in four, {} in half of them; {}\n", GetParam(),
               tries[5], tries[7], tries[9], fmt::join(tries, " "));
}

INSTANTIATE_TEST_SUITE_P(Playing, EveryLevel, testing::ValuesIn(EveryLevel::Released()),
                         testing::PrintToStringParamName());
}
}
