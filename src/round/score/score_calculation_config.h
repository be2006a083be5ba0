#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "engine/base/ordered_map.h"

namespace velmora
{
// How many points there are for what.
struct ScoreCalculationConfig
{
    int BouncePoints = 25; // a shot by way of a wall, times how many there were
    int BubbleDropPoints = 50;
    int HelperDropPoints = 100;
    int BlockerDropPoints = 100;
    int BubbleLeftOnGridPoints = 50; // when the level is won
    int HelperLeftOnGridPoints = 100;
    int BlockerLeftOnGridPoints = 100;
    int BubblePopPoints = 10; // times how many shots in a row have popped something
    int HelperPopPoints = 10;
    int BlockerPopPoints = 10;
    int ShotLeftPoints = 1000; // the second shot that is left brings twice as much, and so on
    int BubblePopTriggeredByChargeableBoosterPoints = 250;
    int BubblePopTriggeredByBoosterPoints = 500;
    int LevelFinishedPoints = 1000;
    int TimeLeftPoints = 25; // a second
};

// One row of assets/config/points.csv: one of the values above by its name.
struct ScoreCalculationConfigEntry : AConfigPayload
{
    std::string Name;
    int Value = 0;

    static void Describe(Columns<ScoreCalculationConfigEntry>& columns);
};

class ScoreCalculationConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    ScoreCalculationConfigInitializer(RemoteConfigFiles& files, ScoreCalculationConfig& points)
        : BaseRemoteConfigInitializer(UrlPaths::PointsConfig, files)
        , _points(points)
    {
    }

    // What the entries don't name has its usual value.
    void SetConfig(const OrderedMap<std::string, int>& entries);

protected:
    void ParseConfig(const std::string& config) override;

private:
    ScoreCalculationConfig& _points;
};
}
